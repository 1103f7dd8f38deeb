import { readFileSync } from "node:fs";
import { basename } from "node:path";
import { listFiles } from "../files";
import { families, fontFile } from "../fonts";
import type { Step } from "../Step";
import { tableSources } from "../tables/sources";
import { contentOf, Workshop } from "../Workshop";
import { cutFont } from "./cut";

const tools = "builder/text";
/** Wherever the game's own texts stand. */
const texts = [...tableSources, "content/scenes", "builder/scenes", "client", "server"];
/** The game never shows these. */
const unseen = /\.test\.|^bannedWords/;
/** What people add to any text: letters, digits and the signs of both scripts. */
const common: [first: number, last: number][] = [
  [0x20, 0x7e],
  [0xa0, 0xff],
  [0x2010, 0x2026],
  [0x3001, 0x3011],
  [0xff01, 0xff5e],
];

/** All characters of the game's own texts, in their order. */
function gameCharacters(): string {
  const found = new Set(
    common.flatMap(([first, last]) =>
      Array.from({ length: last - first + 1 }, (_, i) => String.fromCharCode(first + i)),
    ),
  );
  for (const file of texts.flatMap(listFiles))
    if (!unseen.test(basename(file))) for (const character of readFileSync(file, "utf8")) found.add(character);
  return [...found].sort().join("");
}

/**
 * The fonts, each in two files: a small one with the characters of the game's texts, which every player loads, and the
 * whole one behind it for names and chat.
 */
export const textStep: Step = {
  name: "text",
  reads: [tools, "builder/fonts.ts", ...texts],
  async run() {
    const workshop = new Workshop("text");
    const characters = gameCharacters();
    const code = contentOf([tools]);
    for (const family of families) {
      const source = fontFile(family);
      const name = `font/${family.toLowerCase()}`;
      await workshop.make(`${name}.woff2`, source + code + characters, () => [
        [`${name}.woff2`, cutFont(readFileSync(source), characters)],
      ]);
      await workshop.make(`${name}Whole.woff2`, source, () => [[`${name}Whole.woff2`, readFileSync(source)]]);
    }
    await workshop.close();
  },
};
