import { defineConfig } from "vite";
import { nameOfFile, twoParts } from "./builder/client/twoParts";

export default defineConfig({
  root: "client",
  base: "./",
  publicDir: false,
  plugins: [twoParts()],
  build: {
    outDir: "../build/web",
    // the build itself takes away what is old
    emptyOutDir: false,
    target: "es2022",
    chunkSizeWarningLimit: 8000,
    rollupOptions: {
      input: { index: "client/index.html", sheet: "client/sheet.html" },
      output: {
        chunkFileNames: ({ moduleIds }) => `assets/${nameOfFile(moduleIds) ?? "[name]"}-[hash].js`,
      },
    },
  },
});
