import { mkdirSync, readdirSync, readFileSync, renameSync, statSync, writeFileSync } from "node:fs";
import { dirname, join, relative, resolve } from "node:path";
import { fileURLToPath } from "node:url";

/** The project's folder. */
export const root = resolve(dirname(fileURLToPath(import.meta.url)), "..");

/** Where everything generated goes: `ui`, `messages` and `types` are read by the compiler, `res` by the client, `server` by the local world, `web` is the page. */
export const out = {
  ui: join(root, "build/ui"),
  messages: join(root, "build/messages"),
  types: join(root, "build/types"),
  res: join(root, "build/res"),
  server: join(root, "build/server"),
  web: join(root, "build/web"),
};

/** Writes a file in one move, so that nobody reads half of it, and leaves one alone that already says the same. */
export function writeFile(path: string, data: string | Uint8Array): boolean {
  const bytes = typeof data === "string" ? Buffer.from(data) : Buffer.from(data.buffer, data.byteOffset, data.length);
  try {
    if (readFileSync(path).equals(bytes)) return false;
  } catch {
    mkdirSync(dirname(path), { recursive: true });
  }
  const part = `${path}.${process.pid}.part`;
  writeFileSync(part, bytes);
  renameSync(part, path);
  return true;
}

/** All files below a folder (or the file itself), in a fixed order. */
export function listFiles(path: string): string[] {
  const full = resolve(root, path);
  const found = statSync(full, { throwIfNoEntry: false });
  if (!found) return [];
  if (found.isFile()) return [full];
  return readdirSync(full, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => join(entry.parentPath ?? entry.path, entry.name))
    .sort();
}

/** A text that changes when any of these files or folders changes; tests build nothing. */
export function stampOf(paths: string[]): string {
  return paths
    .flatMap(listFiles)
    .filter(file => !/\.test\.tsx?$/.test(file))
    .map(file => {
      const { mtimeMs, size } = statSync(file);
      return `${relative(root, file)}:${mtimeMs}:${size}`;
    })
    .join("\n");
}
