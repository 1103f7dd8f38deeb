// Draws one address after the other, on the order of the studio, and says when each is done.
import { existsSync, readdirSync, rmSync, statSync } from "node:fs";
import { join } from "node:path";
import { writeFile } from "#builder/files";
import { tableSources } from "#builder/tables/sources";
import { contentOf } from "#builder/Workshop";
import { root } from "../settings";
import { type Drawn, drawnFile } from "./Studio";

/** All that drawings depend on. Each state of it has a folder of its own. */
const sources = ["builder/art", "builder/models", "builder/fonts.ts", "content/art", "content/models", ...tableSources];
const all = join(root, "build/drawn");
const folder = join(all, contentOf(sources));
/** Made-up addresses must not fill the disk. */
const mostKept = 5000;
/** Folders of other states are kept for so long, in milliseconds. */
const patience = 24 * 3600_000;

for (const name of existsSync(all) ? readdirSync(all) : []) {
  const other = join(all, name);
  if (other !== folder && Date.now() - statSync(other).mtimeMs > patience) rmSync(other, { recursive: true });
}

async function draw(address: string): Promise<[file: string, data: Buffer][]> {
  const { drawModel } = await import("#builder/models/draw");
  const model = drawModel(address);
  if (model) return Array.from(model, ([name, data]) => [drawnFile(folder, name), data]);
  if (!/\.(png|jpg)$/.test(address)) return [];
  const { encodePicture } = await import("#builder/art/draw");
  const { withWebp } = await import("#builder/art/webp");
  return withWebp(drawnFile(folder, address), encodePicture(address));
}

process.on("message", async (address: string) => {
  if (!existsSync(drawnFile(folder, address))) {
    if (existsSync(folder) && readdirSync(folder).length >= mostKept) rmSync(folder, { recursive: true });
    for (const [file, data] of await draw(address)) writeFile(file, data);
  }
  process.send!({ folder } satisfies Drawn);
});
