import { join } from "node:path";
import { root } from "../files";
import { type Entry, readEntries } from "../heroes/Entry";
import { passiveSkill } from "../heroes/passive";
import type { Skill } from "../heroes/skills";
import { jobs } from "../heroes/words";
import type { ContentError } from "../Step";

export const sheets = "content/curios";
const firstSkill = 109_600;

/** The rooms that curios take, by their numbers in the tables. */
const shapes = { "1x1": 0, "1x2": 1, "2x1": 2, "2x2": 3 } as const;
/** The suits, by what their curios give to a camp. */
export const suits = { 逐鹿: 1, 延年: 2, 镇岳: 3 } as const;
const RED = 4;

/** A line of the sheet: one curio, or the red ones of all camps and jobs. */
export interface Thing {
  id: number;
  name: string;
  shape: number;
  size: readonly [width: number, height: number];
  quality: number;
  job: number;
  /** 0 for none. */
  suit: number;
  suitName: string;
  picture: string;
  note: string;
}

export const readThings = (errors: ContentError[]): Thing[] =>
  readEntries(join(root, sheets, "things.csv"), errors).map(entry => {
    const quality = entry.number("quality");
    const isRed = quality === RED;
    return {
      id: entry.number("id"),
      name: entry.text("name"),
      shape: entry.word("shape", shapes),
      size: sizeOf(entry),
      quality,
      job: isRed ? -1 : entry.word("job", jobs),
      suit: isRed ? entry.word("suit", suits) : 0,
      suitName: entry.text("suit"),
      picture: entry.text("picture"),
      note: entry.text("note"),
    };
  });

function sizeOf(entry: Entry): [number, number] {
  const [width, height] = entry.text("shape").split("x").map(Number);
  return [width, height];
}

/** What so many curios of a suit bring. */
export interface Tier {
  id: number;
  suit: number;
  count: number;
  skill: Skill;
}

export const readTiers = (errors: ContentError[]): Tier[] =>
  readEntries(join(root, sheets, "suits.csv"), errors).map(entry => {
    const id = entry.number("id");
    const skill = passiveSkill(entry, firstSkill + id, "suit", "attributes");
    const count = entry.number("count");
    return { id, suit: entry.word("suit", suits), count, skill: { ...skill, name: `${skill.name}·${count}件` } };
  });
