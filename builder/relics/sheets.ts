/*
 * Reads the two sheets of the relics, one with their gains and one with their skills, into the
 * shapes from which the tables are built. Skills and relics are joined by number alone: skillOf
 * gives the id both when a skill is read and when a relic's row refers to it. Errors in the
 * entries are gathered in the list that the caller passes in.
 */
import { join } from "node:path";
import type { Pair } from "#client/game/resource/format/lists";
import { root } from "../files";
import { type Entry, readEntries } from "../heroes/Entry";
import { attributeNames, inTables } from "../heroes/passive";
import { type Aim, aims, type Skill } from "../heroes/skills";
import type { Status } from "../heroes/statuses";
import { type CampWord, camps } from "../heroes/words";
import type { ContentError } from "../Step";

export const sheets = "content/relics";

/** What a skill of a relic can do; its power is how much of that. */
const deeds = { damage: "damage", heal: "heal", shield: "shield" } as const;
/**
 * The last digit of a skill's id.
 */
const placesOfSkills = { main: 1, sub: 2 } as const;
const firstSkill = 109_800;
/** Rounds between two casts, and before the first: the same for all, as the client counts them. */
const pauses = { wait: 4, firstWait: 3 };

/** What a relic casts by itself, or when it is fused into another. */
export interface RelicSkill {
  relic: number;
  campWord: CampWord;
  does: keyof typeof deeds;
  /**
   * A percentage of the attack, as the texts of the skills put it; this is the value at level 1.
   */
  power: number;
  skill: Skill & { aim: Aim };
}

export interface Relic {
  id: number;
  name: string;
  /** The gains at the last level. */
  gains: readonly Pair[];
  note: string;
}

/**
 * The sub skill of relic 3 is 109800 + 30 + 2 = 109832. Steps of ten keep the skills of different
 * relics apart.
 */
export const skillOf = (relic: number, place: keyof typeof placesOfSkills): number =>
  firstSkill + relic * 10 + placesOfSkills[place];

export const readRelics = (errors: ContentError[]): Relic[] =>
  readEntries(join(root, sheets, "relics.csv"), errors).map(entry => ({
    id: entry.number("id"),
    name: entry.text("name"),
    gains: entry
      .pairs("gains", attributeNames)
      .map(({ meaning, value }) => ({ type: meaning, value: inTables(meaning, value) })),
    note: entry.text("note"),
  }));

export const readRelicSkills = (statuses: readonly Status[], errors: ContentError[]): RelicSkill[] => {
  // Statuses are looked up by the name that the sheet uses; if two share a name, the later one
  // wins.
  const byName = Object.fromEntries(statuses.map(status => [status.name, status]));
  return readEntries(join(root, sheets, "skills.csv"), errors).map(entry => readSkill(entry, byName));
};

function readSkill(entry: Entry, statuses: Readonly<Record<string, Status>>): RelicSkill {
  const relic = entry.number("relic");
  const does = entry.word("does", deeds);
  const power = entry.number("power");
  // Only the first status counts. With none, the gift is undefined and so is the status of the
  // skill.
  const [gift] = entry.pairs("status", statuses);
  // The results of these two calls are not used: the id and the camp below need the words
  // themselves, not what they stand for.
  entry.word("place", placesOfSkills);
  entry.word("camp", camps);
  // The zeros for damage, heal and shield have to come before the computed key, which then
  // overrides one of them: "heal" with a power of 120 leaves heal at 120 and the other two at 0.
  return {
    relic,
    campWord: entry.text("camp") as CampWord,
    does,
    power,
    skill: {
      id: skillOf(relic, entry.text("place") as keyof typeof placesOfSkills),
      name: entry.text("name"),
      kind: "main",
      ...pauses,
      aim: entry.word<Aim>("target", aims),
      damage: 0,
      heal: 0,
      shield: 0,
      [does]: power,
      drain: 0,
      blows: 1,
      status: gift && { status: gift.meaning, chance: gift.value },
      changes: [],
      icon: entry.icon,
      note: entry.text("note"),
    },
  };
}
