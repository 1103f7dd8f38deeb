import { join } from "node:path";
import { root } from "../files";
import { readEntries } from "../heroes/Entry";
import type { Skill } from "../heroes/skills";
import { percentages } from "../heroes/words";
import type { ContentError } from "../Step";

export const sheets = "content/stones";
export const skillLevels = 5;

/** A skill that a stone can hold. */
export interface StoneSkill {
  skill: Skill;
  quality: number;
  /** Players can choose it. */
  isChoice: boolean;
}

export const readStoneSkills = (errors: ContentError[]): StoneSkill[] =>
  readEntries(join(root, sheets, "skills.csv"), errors).map(entry => ({
    skill: {
      id: 109_300 + entry.number("id"),
      name: entry.text("name"),
      kind: "art",
      wait: 0,
      firstWait: 0,
      damage: 0,
      heal: 0,
      shield: 0,
      drain: 0,
      blows: 1,
      changes: entry.pairs("attributes", percentages),
      icon: entry.text("icon"),
      note: entry.text("note"),
    },
    quality: entry.number("quality"),
    isChoice: entry.number("choice") === 1,
  }));
