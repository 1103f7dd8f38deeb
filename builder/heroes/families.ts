import { join } from "node:path";
import type { Look } from "../art/heroes/Look";
import { lookWords } from "../art/heroes/lookWords";
import { root } from "../files";
import type { ContentError } from "../Step";
import { type Entry, readEntries } from "./Entry";
import { type CampWord, camps, jobs } from "./words";

export const sheets = "content/heroes";

/** A hero in all forms that he can reach. */
export interface Family {
  /** The number that all his forms share. */
  id: number;
  name: string;
  title: string;
  campWord: CampWord;
  camp: number;
  job: number;
  /** The way he fights, in a word. */
  role: string;
  /** The stars that he is found with, and the most that he can have. */
  first: number;
  last: number;
  /** The hero's attributes, in percent of what his job has. */
  strengths: { attack: number; defence: number; life: number; speed: number };
  voice: string;
  look: Partial<Look>;
  story: string;
}

/** Pictures and models of a hero go by this number. */
export const pictureOf = (family: Pick<Family, "id">): number => 20_000 + family.id;

/** Whom players meet in their first minutes. What they look like is built, all others are drawn when somebody asks for them. */
export const firstHeroes = [102, 103, 104, 203, 206, 304, 406, 501, 603].map(id => ({ id }));

/** A form of a hero: its row in the table of heroes. */
export const formOf = (family: Pick<Family, "id">, star: number): number => family.id * 100 + star;

/** Only they can be raised beyond five stars. */
export const isStrong = ({ last }: Pick<Family, "last">): boolean => last > 5;

/** All stars that a hero can have. */
export const starsOf = ({ first, last }: Family): number[] =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

/** Words that stand alone in the column of looks. */
const traits: Readonly<Record<string, Partial<Look>>> = {
  woman: { woman: true },
  old: { old: true },
  beast: { kind: "beast" },
  demon: { kind: "demon" },
};

/** Whose lines are in content/sounds/heroes.score. */
const voices = { boy: "boy", girl: "girl", lady: "lady", man: "man", old: "old", beast: "beast" };

/** What the sheet doesn't tell of a look. */
const plain: Partial<Look> = {
  kind: "human",
  woman: false,
  old: false,
  hat: "none",
  beard: "none",
  mark: "none",
  back: "short",
};

/** What a cell tells of a look, on top of what is known already. */
export function readLook(entry: Entry, known: Partial<Look>): Partial<Look> {
  const look: Record<string, unknown> = { ...known };
  const isOneOf = (words: readonly string[], word: string): boolean => {
    const isKnown = words.includes(word);
    if (!isKnown) entry.wrong("look", `nobody knows "${word}"; there are ${words.join(", ")}`);
    return isKnown;
  };
  for (const { word, value } of entry.parts("look"))
    if (value === undefined) Object.assign(look, isOneOf(Object.keys(traits), word) && traits[word]);
    else if (value.startsWith("#") || (isOneOf(Object.keys(lookWords), word) && isOneOf(lookWords[word], value)))
      look[word] = value;
  return look;
}

function readFamily(entry: Entry): Family {
  const [first, last] = entry.text("stars").split("-").map(Number);
  return {
    id: entry.number("id"),
    name: entry.text("name"),
    title: entry.text("title"),
    campWord: entry.text("camp") as CampWord,
    camp: entry.word("camp", camps),
    job: entry.word("job", jobs),
    role: entry.text("role"),
    first,
    last,
    strengths: {
      attack: entry.number("attack"),
      defence: entry.number("defence"),
      life: entry.number("life"),
      speed: entry.number("speed"),
    },
    voice: entry.word("voice", voices),
    look: readLook(entry, { ...plain, weapon: entry.thing("weapon") }),
    story: entry.text("story"),
  };
}

export const readFamilies = (errors: ContentError[]): Family[] =>
  readEntries(join(root, sheets, "families.csv"), errors).map(readFamily);
