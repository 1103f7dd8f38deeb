import type { Cells } from "../heroes/tableText";

const gold = 1;
/** The pill that the crystal makes of experience which heroes don't need. */
const pill = 702_006;

/** Levels up to this one come from heroes. */
const brokenThrough = 240;
const lastLevel = 360;

export const crystalLevelRows = (): Cells[] =>
  Array.from({ length: lastLevel - brokenThrough }, (_, index) => ({
    等级: brokenThrough + index + 1,
    消耗道具: `${pill}_${300 + 5 * index}`,
    消耗资源: `${gold}_${300_000 + 5000 * index}`,
  }));

const lastBonus = 50;
/** Attack, defence and life with each level of the bonus. */
const gains = [
  [2, 40],
  [3, 20],
  [1, 480],
] as const;
/** The first pills take ten minutes, the last ones a third of that. */
const seconds = (level: number): number => 600 - 8 * level;

/** The bonus for all heroes. Without it there are pills already. */
export const bonusRows = (): Cells[] =>
  Array.from({ length: lastBonus + 1 }, (_, level) => ({
    等级: level,
    属性: level ? gains.map(([type, value]) => `${type}_${value * level}`).join("|") : 0,
    升级消耗道具: `${pill}_${level ? 5 + 3 * level : 0}`,
    升级消耗资源: `${gold}_${20_000 * level}`,
    炼制时间: seconds(level),
    单次炼制上限: 60 + 4 * level,
  }));

/** Six heroes with all their stars. */
const mostStars = 6 * 17;
const firstStars = 60;

/** Every star above the first sixty raises the bonus by a hundredth. */
export const starRows = (): Cells[] =>
  Array.from({ length: mostStars + 1 }, (_, stars) => ({
    星数: stars,
    加成比例: 100 * Math.max(0, stars - firstStars),
  }));
