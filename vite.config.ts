import { readFileSync } from "node:fs";
import { defineConfig, type Plugin } from "vite";
import { nameOfFile, twoParts } from "./builder/client/twoParts";

/** Lets older browsers play: what those from before 2023 lack lies in a file of its own, for which the page asks only there. */
const olderBrowsers: Plugin = {
  name: "older browsers",
  generateBundle(_options, bundle) {
    for (const file of Object.values(bundle)) {
      const [block] = (file.type === "chunk" && file.code.match(/\bstatic\s*\{.{0,80}/)) || [];
      if (block) this.error(`older browsers can't read a class with a static block: ${block}`);
    }
    const source = readFileSync("node_modules/core-js-bundle/minified.js");
    this.emitFile({ type: "asset", fileName: "older.js", source });
  },
};

export default defineConfig({
  root: "client",
  base: "./",
  publicDir: false,
  plugins: [twoParts(), olderBrowsers],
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
