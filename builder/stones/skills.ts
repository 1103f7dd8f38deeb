/*
 * Reads one sheet of skills for stones and turns each entry into a passive skill with its quality
 * and a mark for choice.
 */
import { join } from "node:path";
import { root } from "../files";
import { readEntries } from "../heroes/Entry";
import { passiveSkill } from "../heroes/passive";
import type { Skill } from "../heroes/skills";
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

/**
 * The id in the sheet is an offset: 7 becomes skill 109307. A choice other than 1 counts as no.
 */
export const readStoneSkills = (errors: ContentError[]): StoneSkill[] =>
  readEntries(join(root, sheets, "skills.csv"), errors).map(entry => ({
    skill: passiveSkill(entry, 109_300 + entry.number("id"), "name", "attributes"),
    quality: entry.number("quality"),
    isChoice: entry.number("choice") === 1,
  }));
