import { defineConfig } from "vite";

export default defineConfig({
  root: "client",
  base: "./",
  publicDir: false,
  build: {
    outDir: "../build/web",
    emptyOutDir: true,
    target: "es2022",
    chunkSizeWarningLimit: 8000,
    rollupOptions: { input: { index: "client/index.html", sheet: "client/sheet.html" } },
  },
});
