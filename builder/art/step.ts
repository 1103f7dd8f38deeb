import { readFileSync } from "node:fs";
import { basename, join } from "node:path";
import { listFiles, root, writeFile } from "../files";
import type { Step } from "../Step";
import { contentOf, sourcesOf, Workshop } from "../Workshop";
import { firstPictures, namedPictures } from "./addresses";
import { type AtlasPlan, packAtlas } from "./atlas";
import { captionOf } from "./captions";
import { encodePicture, fileOf, kitPicture, pictureSize } from "./draw";
import { barSigns, entranceSigns } from "./entrances";
import { subjects } from "./icons/subjects";
import { drawFont, faces } from "./letters";
import { withWebp } from "./webp";

const tools = ["builder/art", "builder/fonts.ts"];
/** Lists of what pictures say and how large they are: a new line redraws no other picture. */
const lists = ["captions", "entrances", "names"].map(name => `builder/art/${name}.ts`);
const handmade = "content/art";
/** Larger pictures lie alone, since a page that shows one rarely needs its neighbours. */
const largestInAtlas = 400 * 400;
/** Every player waits for the atlas of this folder, so that it has only small ones. */
const base = "baseUI";
const largestInBase = 140 * 140;
/** The entrances of the home screen, of which a player sees a few. */
const entrances = /^ui\/zhujieperson\/rk_/;
/** The login, the story, the home screen and the messages that may lie on them. */
const firstScenes = /^(denglu\d|juqing\d?|zhujiemian\w+|chilunjiazai|tongyong\w+|tishi\d?|gongxihuode)\.json$/;

const signs = new Map<string, unknown>([
  ...Object.entries(entranceSigns).map(([name, sign]) => [`rk_${name}`, sign] as const),
  ...Object.entries(barSigns).map(([name, sign]) => [`dh_${name}`, sign] as const),
]);

/** What the lists say about a picture. */
function linesOf(address: string): string {
  const name = fileOf(address).replace(/\.\w+$/, "");
  return JSON.stringify([kitPicture(name), captionOf(name), signs.get(name)]);
}

/** Which pictures share an atlas: those of one folder below "ui", but for the large ones and those that come before it. */
function sortOut(named: ReturnType<typeof namedPictures>): { atlases: Map<string, string[]>; alone: string[] } {
  const atlases = new Map<string, string[]>(named.atlases.map(name => [name, []]));
  const alone = new Set(firstPictures);
  for (const address of named.pictures) {
    const folder = address.match(/^ui\/(\w+)\/[^/]+\.png$/)?.[1];
    const { width, height } = pictureSize(address);
    if (!folder || width * height > largestInAtlas || entrances.test(address)) alone.add(address);
    else if (!alone.has(address)) atlases.set(folder, [...(atlases.get(folder) ?? []), address]);
  }
  return { atlases, alone: [...alone] };
}

/** The pictures of the base folder in two atlases, what the first screens show and behind it all others, and large ones. */
function sortBase(pictures: readonly string[]): { atlases: AtlasPlan[]; alone: string[] } {
  const files = listFiles("build/cache/scenes").filter(file => firstScenes.test(basename(file)));
  const scenes = files.map(file => readFileSync(file, "utf8")).join();
  // a bar comes with the frame in which it runs
  const isFirst = (address: string): boolean => scenes.includes(`${address.replace(/(\$\w+)?\.png$/, "")}.png`);
  const isLarge = (address: string): boolean => {
    const { width, height } = pictureSize(address);
    return width * height > largestInBase;
  };
  const others = pictures.filter(address => !isFirst(address));
  const later = { name: "baseMore", folder: base, pictures: others.filter(address => !isLarge(address)) };
  const more = { atlas: `${later.name}.json`, frames: later.pictures.map(fileOf) };
  return { atlases: [{ name: base, pictures: pictures.filter(isFirst), more }, later], alone: others.filter(isLarge) };
}

/** Atlases, loose pictures, picture fonts, and the list of all addresses that are in use. */
export const artStep: Step = {
  name: "art",
  reads: [...tools, handmade, "content/tables", "content/scenes", "client", "build/res/uiCfg"],
  async run() {
    const workshop = new Workshop("art");
    const code = contentOf(sourcesOf("builder/art/step.ts", lists));
    const art = code + contentOf([handmade]);
    const things = subjects();
    const named = namedPictures();
    writeFile(join(root, "build/art/addresses.json"), JSON.stringify(named.pictures, null, 1));

    const { atlases, alone } = sortOut(named);
    const inBase = sortBase(atlases.get(base) ?? []);
    atlases.delete(base);
    for (const atlas of [...Array.from(atlases, ([name, pictures]) => ({ name, pictures })), ...inBase.atlases]) {
      const address = (file: string): string => `res/atlas/ui/${file}`;
      await workshop.make(
        address(`${atlas.name}.json`),
        art + JSON.stringify([atlas, atlas.pictures.map(linesOf)]),
        async () => {
          const { description, pages } = await packAtlas(atlas);
          const files = await Promise.all(Array.from(pages, ([file, page]) => withWebp(address(file), page)));
          return [...files.flat(), [address(`${atlas.name}.json`), description]];
        },
      );
    }
    for (const address of [...alone, ...inBase.alone]) {
      const subject = JSON.stringify(things.get(address.replace(/^icon\/|\.png$/g, "")));
      await workshop.make(address, art + linesOf(address) + subject, () => withWebp(address, encodePicture(address)));
    }
    for (const name of Object.keys(faces))
      await workshop.make(`bitmapFont/${name}.fnt`, code, async () => {
        const { description, page } = drawFont(name);
        return [...(await withWebp(`bitmapFont/${name}.png`, page)), [`bitmapFont/${name}.fnt`, description]];
      });
    await workshop.close();
  },
};
