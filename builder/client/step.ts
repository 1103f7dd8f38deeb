import { build } from "vite";
import { root } from "../files";
import type { Step } from "../Step";

/** The page and its program. */
export const clientStep: Step = {
  name: "client",
  reads: ["builder/client", "engine", "client", "build/ui", "package.json", "vite.config.ts"],
  async run() {
    await build({ configFile: `${root}/vite.config.ts`, logLevel: "error" });
  },
};
