import { defineConfig } from "vite";

export default defineConfig({
  root: "client",
  base: "./",
  publicDir: false,
  build: {
    outDir: "../build/web",
    // the build itself takes away what is old
    emptyOutDir: false,
    target: "es2022",
    chunkSizeWarningLimit: 8000,
    rollupOptions: { input: { index: "client/index.html", sheet: "client/sheet.html" } },
  },
});
