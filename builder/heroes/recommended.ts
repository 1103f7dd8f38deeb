import { type Art, artsFor } from "./arts";
import type { Family } from "./families";

/** Skills of divine stones that suit a job, by their numbers in content/stones; from plain to precious. */
const stoneSkills: readonly (readonly number[])[] = [
  [1, 4, 7, 12, 14],
  [3, 2, 9, 11, 13],
  [3, 5, 9, 8, 16],
  [4, 2, 10, 12, 15],
];
const firstStoneSkill = 109_300;
/** The first slots of the contest of kings are for stones, then come arts, and the last is for a stone again. */
const firstArt = 4;
const artSlots = 3;

/** What a hero gets when nobody chooses for him: a skill for each slot, and behind them all other arts that suit him. */
export function recommendedFor(family: Family, arts: readonly Art[]): number[] {
  const stones = stoneSkills[family.job].map(skill => firstStoneSkill + skill);
  const own = artsFor(family, arts);
  return [...stones.slice(0, firstArt), ...own.slice(0, artSlots), ...stones.slice(firstArt), ...own.slice(artSlots)];
}
