import { createHash } from "node:crypto";
import { existsSync, readFileSync, rmSync } from "node:fs";
import { dirname, join } from "node:path";
import { listFiles, out, root, writeFile } from "./files";

const hash = (text: string): string => createHash("sha1").update(text).digest("hex");

/** Lines that are nothing but a comment make no difference. */
const commentLine = /^\s*(?:\/\/|\/?\*).*\n/gm;

/** A text that changes with what is written in these files or folders. */
export const contentOf = (paths: string[]): string =>
  hash(
    paths
      .flatMap(listFiles)
      .map(file => readFileSync(file, "utf8").replace(commentLine, ""))
      .join("\0"),
  );

const importLine = /^(?:import|export) (?!type )(?:[^"';]*? from )?"([^"]+)";/gm;

/** A file of code and all those of the project that it needs, but for `except` and what only that needs. */
export function sourcesOf(file: string, except: readonly string[] = []): string[] {
  const found = new Set<string>();
  const visit = (path: string): void => {
    if (found.has(path) || except.includes(path)) return;
    found.add(path);
    for (const [, target] of readFileSync(join(root, path), "utf8").matchAll(importLine)) {
      const named = target.startsWith(".")
        ? join(dirname(path), target)
        : target.replace(/^#(client|builder)\//, "$1/");
      const next = [`${named}.ts`, `${named}.tsx`].find(name => existsSync(join(root, name)));
      if (next) visit(next);
    }
  };
  visit(file);
  return [...found].sort();
}

/** How many resources are made side by side; encoding has threads of its own. */
const lanes = 8;

/** Files by their addresses. */
type Files = Iterable<readonly [address: string, data: string | Uint8Array]>;

/** Remembers from what each resource was made, and makes only those anew whose making has changed. */
export class Workshop {
  private readonly _file: string;
  private readonly _before: Record<string, string>;
  private readonly _now: Record<string, string> = {};
  private readonly _running = new Set<Promise<void>>();

  constructor(name: string) {
    this._file = join(root, "build/cache", name, "made.json");
    this._before = existsSync(this._file) ? JSON.parse(readFileSync(this._file, "utf8")) : {};
  }

  /** `make` gives all files that come with this one. Resolves when there is room for more work. */
  async make(address: string, recipe: string, make: () => Files | Promise<Files>): Promise<void> {
    const mark = hash(recipe);
    this._now[address] = mark;
    if (this._before[address] === mark && existsSync(join(out.res, address))) return;
    const work = this.write(make).finally(() => this._running.delete(work));
    this._running.add(work);
    if (this._running.size >= lanes) await Promise.race(this._running);
  }

  private async write(make: () => Files | Promise<Files>): Promise<void> {
    for (const [address, data] of await make()) writeFile(join(out.res, address), data);
  }

  /** Waits for all that is being made, and takes away what is made no longer. */
  async close(): Promise<void> {
    await Promise.all(this._running);
    for (const address of Object.keys(this._before))
      if (!(address in this._now)) rmSync(join(out.res, address), { force: true });
    writeFile(this._file, JSON.stringify(this._now));
  }
}
