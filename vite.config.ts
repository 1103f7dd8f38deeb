import { defineConfig, type Plugin } from "vite";
import { isOfGame, twoParts } from "./builder/client/twoParts";

/** The game itself is on its way while the browser still reads what starts it. */
const fetchGameEarly: Plugin = {
  name: "fetch-game-early",
  transformIndexHtml: {
    order: "post",
    handler(page, { bundle = {}, filename }) {
      const game = Object.values(bundle).find(
        file => "facadeModuleId" in file && file.facadeModuleId === "\0game:first",
      );
      if (!game || !("imports" in game) || !filename.endsWith("index.html")) return [];
      return [game.fileName, ...game.imports]
        .filter(file => !page.includes(file))
        .map(file => ({ tag: "link", attrs: { rel: "modulepreload", crossorigin: true, href: `./${file}` } }));
    },
  },
};

export default defineConfig({
  root: "client",
  base: "./",
  publicDir: false,
  plugins: [twoParts(), fetchGameEarly],
  build: {
    outDir: "../build/web",
    // the build itself takes away what is old
    emptyOutDir: false,
    target: "es2022",
    chunkSizeWarningLimit: 8000,
    rollupOptions: {
      input: { index: "client/index.html", sheet: "client/sheet.html" },
      output: {
        chunkFileNames: ({ moduleIds }) => `assets/${moduleIds.some(isOfGame) ? "game" : "[name]"}-[hash].js`,
      },
    },
  },
});
