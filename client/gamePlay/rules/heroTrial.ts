import { column, int, type RowFrom, text } from "#client/game/resource/format/columns";
import { readInts } from "#client/game/resource/format/lists";

/** The trial of a new hero: its stages, and the heroes that they lend. */
export const trialStage = {
  /** Its number along the whole trial, from 1. */
  index: int("序号"),
  chapter: int("章节"),
  stage: int("关卡数"),
  txt: text("显示文字"),
  /** What the first victory brings. */
  rwd: text("首通奖励"),
  /** "template_rank_level_position_treasure_level". */
  preCard: text("预设上阵英雄"),
  /** The same without a position, with "|" between. */
  pCard: text("预设英雄池"),
  /** The way through the chapter is mirrored. */
  overturn: int("是否反转"),
  /** So many days after the trial has begun, the chapter opens. */
  openDay: int("章节开启时间"),
  // where it lies on the chapter's map
  x: column("位置坐标", cell => readInts(cell)[0]),
  y: column("位置坐标", cell => readInts(cell)[1]),
};
export type TrialStage = RowFrom<typeof trialStage>;

/** A hero whom a stage lends. */
export interface Lent {
  readonly template: number;
  readonly rank: number;
  readonly level: number;
  /** The row of his treasure and its level, 0 for none. */
  readonly treasure: number;
  readonly treasureLevel: number;
}

/** Reads one; where he has a position, this stands before his treasure. */
function readHero(record: string): Lent {
  const numbers = readInts(record);
  const [template, rank, level] = numbers;
  const [treasure = 0, treasureLevel = 0] = numbers.slice(numbers.length > 5 ? 4 : 3);
  return { template, rank, level, treasure, treasureLevel };
}

/** The hero who has to fight, his place, and those from whom the player chooses his companions. */
export const readLent = ({ preCard, pCard }: Pick<TrialStage, "preCard" | "pCard">) => ({
  preset: readHero(preCard),
  place: readInts(preCard)[3],
  pool: pCard.split("|").map(readHero),
});
