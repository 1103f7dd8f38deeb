import { rmSync, statSync } from "node:fs";
import { join } from "node:path";
import { build } from "vite";
import { listFiles, out, root } from "../files";
import type { Step } from "../Step";

/** For so long, in milliseconds, an open page finds the files of an earlier build that it still needs. */
const patience = 3600_000;

/** The page and its program. */
export const clientStep: Step = {
  name: "client",
  reads: ["builder/client", "engine", "client", "build/ui", "build/messages", "package.json", "vite.config.ts"],
  async run() {
    const start = Date.now();
    await build({ configFile: join(root, "vite.config.ts"), logLevel: "error" });
    for (const file of listFiles(out.web)) if (start - statSync(file).mtimeMs > patience) rmSync(file);
  },
};
