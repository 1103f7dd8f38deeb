import { readFileSync } from "node:fs";
import { basename } from "node:path";
import { listFiles } from "../files";
import { bodyDigits, type Family, families, fontFile } from "../fonts";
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

/** What players meet up to the login: its screens, and the programs that speak until then. */
const loginScenes = /<scene[^>]* (atLogin|inProgram)\b/;
const loginPrograms = [
  ...["client/index.html", "client/main.ts", "client/start", "client/pf", "client/game/acg/bootstrap"],
  ...["client/game/acg/login", "client/game/resource/loader", "client/gamePlay/proxys/telmaro"],
  ...["server/http", "server/accounts"],
];

/** All characters in these files that the game shows, in their order. */
function charactersOf(files: readonly string[]): string {
  const texts = files.filter(file => !unseen.test(basename(file))).map(file => readFileSync(file, "utf8"));
  return [...new Set([signs, ...texts].join(""))].sort().join("");
}

/** From the parts behind the first one the page takes Chinese characters only. */
const withoutHan = (characters: string): string => characters.replace(/[\u3400-\u9fff]/g, "");

/** The characters that each part of a font brings; each part stands behind those before it. */
function characters(): Record<Family, Record<string, string>> {
  const tables = tableSources.flatMap(listFiles);
  const onScenes = scenes.flatMap(listFiles);
  const onLogin = onScenes.filter(file => loginScenes.test(readFileSync(file, "utf8")));
  const said = programs.flatMap(listFiles);
  const More = charactersOf([...onScenes, ...said, ...tables]);
  return {
    Title: { "": charactersOf(onLogin) + withoutHan(More), Screens: charactersOf(onScenes), More },
    Body: {
      "": charactersOf([...onLogin, ...loginPrograms.flatMap(listFiles)]) + withoutHan(More),
      Screens: charactersOf([...onScenes, ...said, ...tables.filter(file => screenTables.test(basename(file)))]),
      More,
    },
  };
}

/**
 * The fonts, each in four files: one with the characters of the login, for which every player waits, one with those of the
 * screens, one with those that heroes, items and stories add, and the whole one for names and chat.
 */
export const textStep: Step = {
  name: "text",
  reads: [tools, "builder/fonts.ts", ...scenes, ...programs, ...tableSources],
  async run() {
    const workshop = new Workshop("text");
    const code = contentOf([tools]);
    const parts = characters();
    for (const family of families) {
      const source = fontFile(family);
      const make = (part: string, recipe: string, write: (font: Buffer) => Buffer) => {
        const address = `font/${family.toLowerCase()}${part}.woff2`;
        return workshop.make(address, source + recipe, () => [[address, write(readFileSync(source))]]);
      };
      const known = new Set(family === "Title" ? bodyDigits : "");
      for (const [part, all] of Object.entries(parts[family])) {
        const own = Array.from(all)
          .filter(character => !known.has(character))
          .join("");
        for (const character of own) known.add(character);
        await make(part, code + own, font => cutFont(font, own));
      }
      await make("Whole", "", font => font);
    }
    await workshop.close();
  },
};
