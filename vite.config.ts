import { readFileSync } from "node:fs";
import { basename, relative } from "node:path";
import { defineConfig, type Plugin } from "vite";
import { listFiles, root } from "./builder/files";

/**
 * "classes:folder" holds the classes below a folder that are named like their files, as `registerModules` takes them. Whole
 * modules would bring a name for each thing that they export.
 */
const classesOf: Plugin = {
  name: "classes-of",
  resolveId: id => (id.startsWith("classes:") ? `\0${id}` : undefined),
  load(id) {
    if (!id.startsWith("\0classes:")) return undefined;
    const files = listFiles(id.slice("\0classes:".length)).filter(file => {
      const named = new RegExp(`^export (abstract )?(class|const) ${basename(file, ".ts")}\\b`, "m");
      return file.endsWith(".ts") && !file.endsWith(".test.ts") && named.test(readFileSync(file, "utf8"));
    });
    const imports = files.map(
      (file, at) => `import { ${basename(file, ".ts")} as c${at} } from ${JSON.stringify(file)};`,
    );
    const entries = files.map(
      (file, at) => `${JSON.stringify(`./${relative(`${root}/client`, file)}`)}: { ${basename(file, ".ts")}: c${at} },`,
    );
    return [...imports, "export default {", ...entries, "};"].join("\n");
  },
};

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
  plugins: [classesOf, fetchGameEarly],
  build: {
    outDir: "../build/web",
    // the build itself takes away what is old
    emptyOutDir: false,
    target: "es2022",
    chunkSizeWarningLimit: 8000,
    rollupOptions: { input: { index: "client/index.html", sheet: "client/sheet.html" } },
  },
});
