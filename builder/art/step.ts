import { createHash } from "node:crypto";
import { existsSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { listFiles, out, root, stampOf, writeFile } from "../files";
import { fontSources } from "../fonts";
import type { Step } from "../Step";
import { firstPictures, namedPictures } from "./addresses";
import { packAtlas } from "./atlas";
import { encodePicture, pictureSize } from "./draw";
import { subjects } from "./icons/subjects";
import { drawFont, faces } from "./letters";

const tools = ["builder/art", "builder/fonts.ts"];
const handmade = "content/art";
/** Larger pictures lie alone, since a page that shows one rarely needs its neighbours. */
const largestInAtlas = 400 * 400;

const hash = (text: string): string => createHash("sha1").update(text).digest("hex");

/** Remembers from what each file was made, and makes only those anew whose making has changed. */
class Workshop {
  private readonly _file = join(root, "build/cache/art/made.json");
  private readonly _before: Record<string, string> = existsSync(this._file)
    ? JSON.parse(readFileSync(this._file, "utf8"))
    : {};
  private readonly _now: Record<string, string> = {};

  async make(
    name: string,
    recipe: string,
    files: (write: (path: string, data: string | Uint8Array) => void) => void | Promise<void>,
  ): Promise<void> {
    const mark = hash(recipe);
    this._now[name] = mark;
    if (this._before[name] !== mark || !existsSync(join(out.res, name)))
      await files((path, data) => void writeFile(join(out.res, path), data));
  }

  /** Takes away what nothing names any longer. */
  close(): void {
    for (const name of Object.keys(this._before))
      if (!(name in this._now)) rmSync(join(out.res, name), { force: true });
    writeFile(this._file, JSON.stringify(this._now));
  }
}

/** Which pictures share an atlas: those of one folder below "ui", but for the large ones. */
function sortOut(named: ReturnType<typeof namedPictures>): { atlases: Map<string, string[]>; alone: string[] } {
  const atlases = new Map<string, string[]>(named.atlases.map(name => [name, []]));
  const alone = new Set(firstPictures);
  for (const address of named.pictures) {
    const folder = address.match(/^ui\/(\w+)\/[^/]+\.png$/)?.[1];
    const { width, height } = pictureSize(address);
    if (!folder || width * height > largestInAtlas) alone.add(address);
    else atlases.set(folder, [...(atlases.get(folder) ?? []), address]);
  }
  return { atlases, alone: [...alone] };
}

/** Atlases, loose pictures, picture fonts, and the list of all addresses that are in use. */
export const artStep: Step = {
  name: "art",
  reads: [...tools, handmade, "content/tables", "content/scenes", "client", "build/res/uiCfg/ui.json"],
  async run() {
    const workshop = new Workshop();
    const code = hash(
      tools
        .flatMap(listFiles)
        .map(file => readFileSync(file, "utf8"))
        .join("\0"),
    );
    const base = code + stampOf([handmade]);
    const things = subjects();
    const named = namedPictures();
    writeFile(join(root, "build/art/addresses.json"), JSON.stringify(named.pictures, null, 1));

    const { atlases, alone } = sortOut(named);
    for (const [folder, pictures] of atlases)
      await workshop.make(`res/atlas/ui/${folder}.json`, base + pictures.join(), async write => {
        const { description, pages } = await packAtlas(folder, pictures);
        for (const [name, page] of pages) write(`res/atlas/ui/${name}`, page);
        write(`res/atlas/ui/${folder}.json`, description);
      });
    for (const address of alone) {
      const subject = address.startsWith("icon/") ? JSON.stringify(things.get(address.slice(5, -4))) : "";
      await workshop.make(address, base + subject, write => write(address, encodePicture(address)));
    }
    for (const name of Object.keys(faces))
      await workshop.make(`bitmapFont/${name}.fnt`, code, write => {
        const { description, page } = drawFont(name);
        write(`bitmapFont/${name}.png`, page);
        write(`bitmapFont/${name}.fnt`, description);
      });
    for (const [family, file] of Object.entries(fontSources)) {
      const source = join(root, "node_modules/@fontsource", file);
      const name = `font/${family.toLowerCase()}.woff2`;
      await workshop.make(name, source, write => write(name, readFileSync(source)));
    }
    workshop.close();
  },
};
