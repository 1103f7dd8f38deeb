import { join } from "node:path";
import { root, stampOf, writeFile } from "../files";
import type { Step } from "../Step";
import { contentOf, Workshop } from "../Workshop";
import { firstPictures, namedPictures } from "./addresses";
import { packAtlas } from "./atlas";
import { encodePicture, pictureSize } from "./draw";
import { subjects } from "./icons/subjects";
import { drawFont, faces } from "./letters";
import { withWebp } from "./webp";

const tools = ["builder/art", "builder/fonts.ts"];
const handmade = "content/art";
/** Larger pictures lie alone, since a page that shows one rarely needs its neighbours. */
const largestInAtlas = 400 * 400;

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
    const workshop = new Workshop("art");
    const code = contentOf(tools);
    const base = code + stampOf([handmade]);
    const things = subjects();
    const named = namedPictures();
    writeFile(join(root, "build/art/addresses.json"), JSON.stringify(named.pictures, null, 1));

    const { atlases, alone } = sortOut(named);
    for (const [folder, pictures] of atlases)
      await workshop.make(`res/atlas/ui/${folder}.json`, base + pictures.join(), async () => {
        const { description, pages } = await packAtlas(folder, pictures);
        const files = await Promise.all(Array.from(pages, ([name, page]) => withWebp(`res/atlas/ui/${name}`, page)));
        return [...files.flat(), [`res/atlas/ui/${folder}.json`, description]];
      });
    for (const address of alone) {
      const subject = address.startsWith("icon/") ? JSON.stringify(things.get(address.slice(5, -4))) : "";
      await workshop.make(address, base + subject, () => withWebp(address, encodePicture(address)));
    }
    for (const name of Object.keys(faces))
      await workshop.make(`bitmapFont/${name}.fnt`, code, async () => {
        const { description, page } = drawFont(name);
        return [...(await withWebp(`bitmapFont/${name}.png`, page)), [`bitmapFont/${name}.fnt`, description]];
      });
    await workshop.close();
  },
};
