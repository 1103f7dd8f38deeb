import { rmSync, statSync } from "node:fs";
import { join } from "node:path";
import { build } from "vite";
import { listFiles, out, root } from "../files";
import type { Step } from "../Step";

/** For so long, in milliseconds, an open page finds the files that it still needs, whatever is built meanwhile. */
const patience = 3600_000;
/** A build writes its files within this time. */
const moment = 60_000;

/** Takes away the files of builds that had been replaced already when the oldest of these pages was opened. */
export function clearOld(folder: string, now: number): void {
  const old = listFiles(folder)
    .map(file => ({ file, written: statSync(file).mtimeMs }))
    .filter(({ written }) => written < now - patience);
  const last = Math.max(...old.map(({ written }) => written));
  for (const { file, written } of old) if (written < last - moment) rmSync(file);
}

/** The page and its program. */
export const clientStep: Step = {
  name: "client",
  reads: ["builder/client", "engine", "client", "build/ui", "build/messages", "package.json", "vite.config.ts"],
  async run() {
    const start = Date.now();
    await build({ configFile: join(root, "vite.config.ts"), logLevel: "error" });
    clearOld(out.web, start);
  },
};
