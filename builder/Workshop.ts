import { createHash } from "node:crypto";
import { existsSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { listFiles, out, root, writeFile } from "./files";

const hash = (text: string): string => createHash("sha1").update(text).digest("hex");

/** A text that changes with what is written in these files or folders. */
export const contentOf = (paths: string[]): string =>
  hash(
    paths
      .flatMap(listFiles)
      .map(file => readFileSync(file, "utf8"))
      .join("\0"),
  );

/** Remembers from what each resource was made, and makes only those anew whose making has changed. */
export class Workshop {
  private readonly _file: string;
  private readonly _before: Record<string, string>;
  private readonly _now: Record<string, string> = {};

  constructor(name: string) {
    this._file = join(root, "build/cache", name, "made.json");
    this._before = existsSync(this._file) ? JSON.parse(readFileSync(this._file, "utf8")) : {};
  }

  /** `make` gives all files that come with this one, by their addresses. */
  make(address: string, recipe: string, make: () => ReadonlyMap<string, string | Uint8Array>): void {
    const mark = hash(recipe);
    this._now[address] = mark;
    if (this._before[address] === mark && existsSync(join(out.res, address))) return;
    for (const [path, data] of make()) writeFile(join(out.res, path), data);
  }

  /** Takes away what is made no longer. */
  close(): void {
    for (const address of Object.keys(this._before))
      if (!(address in this._now)) rmSync(join(out.res, address), { force: true });
    writeFile(this._file, JSON.stringify(this._now));
  }
}
