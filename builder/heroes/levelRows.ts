import { materials } from "./materials";
import type { Cells } from "./tableText";

/** A rank opens twenty levels, and so does a star once there are no more ranks. */
const levelsAtOnce = 20;
const lastRank = 6;
/** One star more than heroes have: its levels are opened by the last layers of the last realm. */
const lastStar = 18;
/** From this star on, levels are opened by the tasks that lead there. */
const firstTaskStar = 10;

const [gold, experience] = [1, 8];

/** Two digits that count, so that prices read well. */
function roundly(value: number): number {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(value)) - 1);
  return Math.round(value / unit) * unit;
}

/** The first levels are quick, the last take weeks. */
const experienceFor = (level: number): number => roundly(30 * level ** 1.2 * 1.013 ** level);
const goldFor = (level: number): number => roundly(experienceFor(level) * 0.8);

const starFor = (level: number): number => Math.max(1, Math.ceil(level / levelsAtOnce) - 1);
const rankFor = (level: number): number => Math.min(lastRank, Math.ceil(level / levelsAtOnce) - 1);

/** What each level takes, and what all up to it have taken. */
export function levelRows(): Cells[] {
  const [spentGold, spentExperience] = [{ sum: 0 }, { sum: 0 }];
  return Array.from({ length: levelsAtOnce * (lastStar + 1) }, (_, index) => index + 1).map(level => {
    const [money, lessons] = level > 1 ? [goldFor(level), experienceFor(level)] : [0, 0];
    spentGold.sum += money;
    spentExperience.sum += lessons;
    return {
      英雄等级: level,
      升级所需阶数: rankFor(level),
      升级所需星级: starFor(level),
      升级消耗资源: `${gold}_${money}|${experience}_${lessons}`,
      是否挂接任务: Number(starFor(level) >= firstTaskStar),
      消耗总计: `${gold}_${spentGold.sum}|${experience}_${spentExperience.sum}`,
    };
  });
}

/** Gold and pills for each rank. */
const ranks = [
  [2000, 5],
  [10_000, 15],
  [40_000, 40],
  [120_000, 90],
  [300_000, 180],
  [700_000, 350],
] as const;

export function rankRows(): Cells[] {
  let [spentGold, spentPills] = [0, 0];
  return ranks.map(([money, pills], index) => {
    spentGold += money;
    spentPills += pills;
    return {
      英雄阶数: index + 1,
      进阶所需等级: (index + 1) * levelsAtOnce,
      进阶所需星数: index + 1,
      升级消耗阅历: `${gold}_${money}`,
      升级消耗进阶丹: `${materials.pill}_${pills}`,
      消耗阅历总计: `${gold}_${spentGold}`,
      消耗进阶丹总计: `${materials.pill}_${spentPills}`,
    };
  });
}

const purchases = 40;
const cellsAtOnce = 5;
const dearest = 500;

/** More room for heroes; every purchase costs a little more. */
export const roomRows = (): Cells[] =>
  Array.from({ length: purchases }, (_, index) => ({
    元宝开启次数: index + 1,
    开启格子: cellsAtOnce,
    元宝消耗: Math.min(dearest, 20 * (index + 1)),
  }));
