/*
 * Turns each line of the realms sheet into a skill and the status it gives, with ids worked out
 * from the camp's number. The status is made first, because the skill holds it. All changes of
 * attributes lie in the status; the skill itself neither hurts nor heals.
 */
import { join } from "node:path";
import { root } from "../files";
import type { ThemeName } from "../models/effects/themes";
import type { ContentError } from "../Step";
import { readEntries } from "./Entry";
import { sheets } from "./families";
import { aims, type Skill } from "./skills";
import type { Status } from "./statuses";
import { type CampWord, camps, percentages, powers } from "./words";

/** The skill by which ascended heroes of a camp show their true form, and the status that it gives. */
export const realmSkillOf = (camp: number): number => 109_001 + camp;
/**
 * Camp 0 gets 700000 and camp 2 gets 720000.
 */
export const realmStatusOf = (camp: number): number => 700_000 + 10_000 * camp;

/** As many levels as there are realms. */
export const realmLevels = 5;

/** What ascended heroes of a camp become. */
export interface Realm {
  campWord: CampWord;
  skill: Skill;
  /**
   * The same object that the skill holds in its own effect, so a change to one shows in both.
   */
  status: Status;
}

/**
 * Realms keep the order of the sheet's lines, so a place in the result need not be the camp's
 * number.
 */
export const readRealms = (errors: ContentError[]): Realm[] =>
  readEntries(join(root, sheets, "realms.csv"), errors).map(entry => {
    // One cell is read twice: as the word that picks the theme, and below as the number that the
    // ids need. The cast itself checks nothing.
    const campWord = entry.text("camp") as CampWord;
    const camp = entry.word("camp", camps);
    const theme: ThemeName = powers[campWord];
    const status: Status = {
      id: realmStatusOf(camp),
      name: entry.text("status"),
      good: true,
      rounds: 3,
      changes: entry.pairs("attributes", percentages),
      damage: 0,
      heal: 0,
      guard: 0,
      thorns: 0,
      revival: 0,
      behaviour: 0,
      theme,
      text: "化身仙体，{属性}",
      icon: entry.icon,
      rising: true,
    };
    const skill: Skill = {
      id: realmSkillOf(camp),
      name: entry.text("skill"),
      kind: "realm",
      wait: 0,
      firstWait: 0,
      aim: aims.self,
      damage: 0,
      heal: 0,
      shield: 0,
      drain: 0,
      blows: 1,
      own: { status, chance: 100 },
      changes: [],
      icon: entry.icon,
      note: entry.text("note"),
    };
    return { campWord, skill, status };
  });
