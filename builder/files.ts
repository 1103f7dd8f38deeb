import { mkdirSync, readdirSync, readFileSync, renameSync, statSync, writeFileSync } from "node:fs";
import { dirname, join, relative, resolve, sep } from "node:path";
import { fileURLToPath } from "node:url";

/** Paths are compared and searched with slashes, also on Windows. */
export const withSlashes = (path: string): string => path.replaceAll(sep, "/");

/** The project's folder. */
export const root = withSlashes(resolve(dirname(fileURLToPath(import.meta.url)), ".."));

/** Where everything generated goes: `ui`, `messages` and `types` are read by the compiler, `res` by the client, `server` by the local world, `web` is the page. */
export const out = {
  ui: `${root}/build/ui`,
  messages: `${root}/build/messages`,
  types: `${root}/build/types`,
  res: `${root}/build/res`,
  server: `${root}/build/server`,
  web: `${root}/build/web`,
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
  if (found.isFile()) return [withSlashes(full)];
  return readdirSync(full, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => withSlashes(join(entry.parentPath ?? entry.path, entry.name)))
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
