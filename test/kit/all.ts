import { readdirSync } from "node:fs";
import { join } from "node:path";
import { Feature } from "#server/world/Feature";

const root = join(import.meta.dirname, "../..");

/** The files of a folder that are no tests, by their paths. */
export const filesOf = (folder: string): string[] =>
  (readdirSync(join(root, folder), { recursive: true }) as string[])
    .filter(file => file.endsWith(".ts") && !file.endsWith(".test.ts"))
    .map(file => `${folder}/${file}`);

/** All modules below a folder, by their paths. They are imported under the names by which others do it, so that none runs twice. */
export async function load(folder: string): Promise<Record<string, Record<string, unknown>>> {
  const read = (path: string) => import(path);
  return Object.fromEntries(await Promise.all(filesOf(folder).map(async file => [file, await read(`../../${file}`)])));
}

/** All that the server can do. */
export async function allFeatures(): Promise<Feature[]> {
  const parts = Object.values(await load("server/features")).flatMap(module => Object.values(module));
  return parts.filter(part => part instanceof Feature) as Feature[];
}
