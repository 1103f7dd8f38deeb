import { defineConfig, type Plugin } from "vite";

/** The game itself is on its way while the browser still reads what starts it. */
const fetchGameEarly: Plugin = {
  name: "fetch-game-early",
  transformIndexHtml: {
    order: "post",
    handler(_page, { bundle = {}, filename }) {
      const game = Object.values(bundle).find(({ name }) => name === "gamePlayClasses");
      if (!game || !filename.endsWith("index.html")) return [];
      return [{ tag: "link", attrs: { rel: "modulepreload", crossorigin: true, href: `./${game.fileName}` } }];
    },
  },
};

export default defineConfig({
  root: "client",
  base: "./",
  publicDir: false,
  plugins: [fetchGameEarly],
  build: {
    outDir: "../build/web",
    // the build itself takes away what is old
    emptyOutDir: false,
    target: "es2022",
    chunkSizeWarningLimit: 8000,
    rollupOptions: { input: { index: "client/index.html", sheet: "client/sheet.html" } },
  },
});
