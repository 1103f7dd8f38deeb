import { join } from "node:path";
import type { Pair } from "#client/game/resource/format/lists";
import type { GlyphName } from "../art/items/items";
import { root } from "../files";
import { type Entry, readEntries } from "../heroes/Entry";
import { attributeNames, inTables } from "../heroes/passive";
import type { ContentError } from "../Step";

export const sheets = "content/fates";

/** One fate, as it is at its last level. */
export interface Fate {
  id: number;
  name: string;
  /** A hero wears one of each type. */
  type: number;
  quality: number;
  isFairy: boolean;
  isPattern: boolean;
  attributes: readonly Pair[];
  /** What comes at the last level only. */
  awakens: readonly Pair[];
  sign: GlyphName;
  /** Plays in place of its picture; 0 for none. */
  effect: number;
  note: string;
}

/** A pattern, and the two fates that are fused into it. */
export interface Recipe {
  target: number;
  parts: readonly [number, number];
}

/** Fodder for other fates. */
export const experienceFate = 600_001;
const firstFate = 600_000;
const ORANGE = 3;
const RED = 4;

/** How bright a star shines in each quality: the word behind its name, and its share of the strongest. */
const brightness = [
  { word: "初现", share: 0.2 },
  { word: "明照", share: 0.4 },
  { word: "高照", share: 0.65 },
  { word: "当空", share: 1 },
] as const;
/** Two stars in one place leave each other a little less room. */
const inPattern = 0.85;

const idOf = (type: number, quality: number): number => firstFate + type * 10 + quality + 1;

const strengthen = (attributes: readonly Pair[], share: number): Pair[] =>
  attributes.map(({ type, value }) => ({ type, value: value * share }));

interface Star {
  name: string;
  type: number;
  strongest: Pair;
  isFairy: boolean;
  sign: GlyphName;
  effect: number;
  note: string;
}

function readStar(entry: Entry): Star {
  const attribute = entry.word("attribute", attributeNames);
  return {
    name: entry.text("name"),
    type: entry.number("type"),
    strongest: { type: attribute, value: inTables(attribute, entry.number("strongest")) },
    isFairy: entry.number("fairy") === 1,
    sign: entry.text("sign") as GlyphName,
    effect: entry.number("effect"),
    note: entry.text("note"),
  };
}

const fatesOf = ({ name, type, strongest, isFairy, sign, effect, note }: Star): Fate[] =>
  brightness.flatMap(({ word, share }, quality) =>
    isFairy && quality < ORANGE
      ? []
      : {
          id: idOf(type, quality),
          name: name + word,
          type,
          quality,
          isFairy,
          isPattern: false,
          attributes: strengthen([strongest], share),
          awakens: [],
          sign,
          effect,
          note,
        },
  );

/** Everything that the sheets tell: all fates, and how patterns come about. */
export function readFates(errors: ContentError[]): { fates: Fate[]; recipes: Recipe[] } {
  const stars = readEntries(join(root, sheets, "stars.csv"), errors).map(readStar);
  const byName = Object.fromEntries(stars.map(star => [star.name, star]));
  const fates = stars.flatMap(fatesOf);
  const recipes: Recipe[] = [];
  for (const entry of readEntries(join(root, sheets, "patterns.csv"), errors)) {
    const parts = entry.pairs("stars", byName).map(({ meaning }) => meaning);
    if (parts.length !== 2 || parts[0] === parts[1]) {
      entry.wrong("stars", "a pattern takes two different stars");
      continue;
    }
    const type = entry.number("type");
    const id = idOf(type, RED);
    const awakens = entry.pairs("awakens", attributeNames);
    fates.push({
      id,
      name: entry.text("name"),
      type,
      quality: RED,
      isFairy: false,
      isPattern: true,
      attributes: strengthen(
        parts.map(({ strongest }) => strongest),
        inPattern,
      ),
      awakens: awakens.map(({ meaning, value }) => ({ type: meaning, value: inTables(meaning, value) })),
      sign: entry.text("sign") as GlyphName,
      effect: entry.number("effect"),
      note: entry.text("note"),
    });
    recipes.push({ target: id, parts: [idOf(parts[0].type, ORANGE), idOf(parts[1].type, ORANGE)] });
  }
  return { fates, recipes };
}
