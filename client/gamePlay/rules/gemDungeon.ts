// The gem dungeon: its stages with their stars, and what these bring.
import { int, optionalInt, text } from "#client/game/resource/format/columns";

export const gemStage = {
  index: int("主键"),
  chapter: int("章节"),
  /** Its number within the chapter. */
  pass: text("关卡"),
  passName: text("关卡名称"),
  isBoss: text("是否BOSS"),
  achCon: text("成就限制"),
  insID: int("副本id"),
  firstRwd: text("首通奖励"),
  // what the second star asks for: its kind, how heroes are counted, and from which star or level on
  con1: int("条件1"),
  con1Type: int("条件1判断"),
  con1Parm: int("条件1参数"),
  con1Least: optionalInt("条件1下限"),
  // and the third
  con2: int("条件2"),
  con2Type: int("条件2判断"),
  con2Parm: int("条件2参数"),
  con2Least: optionalInt("条件2下限"),
  showCon1: text("展示条件1"),
  showCon2: text("展示条件2"),
  recCP: int("推荐战力"),
};

export const gemChapter = {
  chapter: int("章节数"),
  name: text("章节名称"),
  icon: text("章节图标"),
  bgRes: text("章节背景"),
  /** For three stars at each of its stages. */
  rwd: text("完美奖励"),
  showRwd: text("奖励展示"),
};

/** What so many stars bring, once and every day. */
export const gemStars = {
  index: int("星星数"),
  stageRwd: text("阶段奖励"),
  dailyRwd: text("每日奖励"),
  /** The rows that stand on the bar together. */
  lev: int("分组"),
  desc: text("描述"),
};

/** Bits of a cleared stage: its stars, and the reward for the first victory. */
export const STARS = 3;
export const starsOf = (done: number): number => (done & 1) + ((done >> 1) & 1) + ((done >> 2) & 1);

// ---- conditions

/** What a stage asks of a line-up for a star. */
export interface StageCondition {
  readonly kind: number;
  readonly judge: number;
  readonly count: number;
  /** The star or level from which heroes count, where the condition is about these. */
  readonly least?: number;
}

interface Fighter {
  readonly camp: number;
  readonly job: number;
  readonly star: number;
  readonly level: number;
}

const FIRST_JOB = 6;
const STAR = 13;
const LEVEL = 14;
/** Camps by the kind of condition: water and fire have changed places. */
const camps = [1, 0, 2, 3, 4, 5];
const judges: readonly ((count: number, wanted: number) => boolean)[] = [
  (count, wanted) => count === wanted,
  (count, wanted) => count <= wanted,
  (count, wanted) => count >= wanted,
];

function counts({ camp, job, star }: Fighter, kind: number, least: number): boolean {
  if (kind < camps.length) return camp === camps[kind];
  if (kind < FIRST_JOB + 4) return job === kind - FIRST_JOB;
  return kind === STAR && star >= least;
}

/** Whether a line-up would earn the star. */
export function isMet({ kind, judge, count, least = 0 }: StageCondition, heroes: readonly Fighter[]): boolean {
  if (kind === LEVEL) return heroes.every(({ level }) => level >= least);
  return judges[judge]?.(heroes.filter(hero => counts(hero, kind, least)).length, count) === true;
}

type Conditions = Record<`con${1 | 2}${"" | "Type" | "Parm" | "Least"}`, number>;

/** What a stage asks for its second and its third star. */
export const conditionsOf = (stage: Readonly<Conditions>): readonly [StageCondition, StageCondition] => [
  { kind: stage.con1, judge: stage.con1Type, count: stage.con1Parm, least: stage.con1Least },
  { kind: stage.con2, judge: stage.con2Type, count: stage.con2Parm, least: stage.con2Least },
];
