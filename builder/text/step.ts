import { readFileSync } from "node:fs";
import { basename } from "node:path";
import { listFiles } from "../files";
import { type Family, families, fontFile } from "../fonts";
import type { Step } from "../Step";
import { tableSources } from "../tables/sources";
import { contentOf, Workshop } from "../Workshop";
import { cutFont } from "./cut";

const tools = "builder/text";
/** What stands on the screens themselves; titles and buttons say little else. */
const scenes = ["content/scenes", "builder/scenes"];
/** What the program puts on them, the names that players are offered, and the story that they see first. */
const programs = ["client", "server"];
const screenTables = /^mydb_(String|tishipiaozi|playername|jiazhandou)_/;
/** The game never shows these. */
const unseen = /\.test\.|^bannedWords/;
/** What people add to any text: letters, digits and the signs of both scripts. */
const signs = [
  [0x20, 0x7e],
  [0xa0, 0xff],
  [0x2010, 0x2026],
  [0x3001, 0x3011],
  [0xff01, 0xff5e],
]
  .map(([first, last]) => String.fromCharCode(...Array.from({ length: last - first + 1 }, (_, i) => first + i)))
  .join("");

/** All characters in these files that the game shows, in their order. */
function charactersOf(files: readonly string[]): string {
  const texts = files.filter(file => !unseen.test(basename(file))).map(file => readFileSync(file, "utf8"));
  return [...new Set([signs, ...texts].join(""))].sort().join("");
}

/** The characters that each font brings first. */
function firstCharacters(): Record<Family, string> {
  const tables = tableSources.flatMap(listFiles).filter(file => screenTables.test(basename(file)));
  const onScenes = scenes.flatMap(listFiles);
  return {
    Title: charactersOf(onScenes),
    Body: charactersOf([...onScenes, ...programs.flatMap(listFiles), ...tables]),
  };
}

/**
 * The fonts, each in three files: one with the characters of the screens, which every player loads, one with those that heroes,
 * items and stories add, and the whole one for names and chat.
 */
export const textStep: Step = {
  name: "text",
  reads: [tools, "builder/fonts.ts", ...scenes, ...programs, ...tableSources],
  async run() {
    const workshop = new Workshop("text");
    const all = charactersOf([...scenes, ...programs, ...tableSources].flatMap(listFiles));
    const firstOf = firstCharacters();
    const code = contentOf([tools]);
    for (const family of families) {
      const source = fontFile(family);
      const make = (part: string, recipe: string, write: (font: Buffer) => Buffer) => {
        const address = `font/${family.toLowerCase()}${part}.woff2`;
        return workshop.make(address, source + recipe, () => [[address, write(readFileSync(source))]]);
      };
      const first = firstOf[family];
      const known = new Set(first);
      const more = Array.from(all)
        .filter(character => !known.has(character))
        .join("");
      await make("", code + first, font => cutFont(font, first));
      await make("More", code + more, font => cutFont(font, more));
      await make("Whole", "", font => font);
    }
    await workshop.close();
  },
};
