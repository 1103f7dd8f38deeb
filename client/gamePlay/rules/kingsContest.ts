// The contest of kings, in which all fight with standard heroes: what a tier makes of them, and which of their skills one
// chooses.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

export const contestTier = {
  index: int("索引"),
  /** 1 is the lowest. */
  rankId: int("段位ID"),
  rankName: text("段位名称"),
  rankIcon: text("段位ICON"),
  isScroll: int("是否滑动展示"),
  rankIslandPic: text("段位岛屿图片"),
  /** From so many points on. */
  rankPoints: int("段位积分"),
  teamNumber: int("队伍数量"),
  // what every hero has in this tier
  heroStar: int("英雄星级"),
  heroLev: int("英雄等级"),
  heroUpScale: int("英雄阶级"),
  /** The levels of his treasure and his fairy artifact, 0 for none. */
  jewelLev: int("异宝等级"),
  fairyLev: int("仙器等级"),
  guildCGSkillLev: int("家族常规技能等级"),
  guildDZSkill1Lev: int("家族对战技能1等级"),
  guildDZSkill2Lev: int("家族对战技能2等级"),
  // the grades of the slots for skills, 0 for closed ones
  godStoneSkill1Lev: int("神石技能1等级"),
  godStoneSkill2Lev: int("神石技能2等级"),
  godStoneSkill3Lev: int("神石技能3等级"),
  godStoneSkill4Lev: int("神石技能4等级"),
  juexueSkill1Lev: int("绝学技能1等级"),
  juexueSkill2Lev: int("绝学技能2等级"),
  juexueSkill3Lev: int("绝学技能3等级"),
  fuwenSkillLev: int("铭文技能等级"),
  firstRwd: text("首达奖励"),
  winItem: text("获胜奖励"),
  loseItem: text("失败奖励"),
  rankNamePic: text("段位美术字"),
};
export type ContestTier = RowFrom<typeof contestTier>;

/** The slots of a hero for skills, in their order. */
export const skillSlots = [
  "godStoneSkill1Lev",
  "godStoneSkill2Lev",
  "godStoneSkill3Lev",
  "godStoneSkill4Lev",
  "juexueSkill1Lev",
  "juexueSkill2Lev",
  "juexueSkill3Lev",
  "fuwenSkillLev",
] as const satisfies readonly (keyof ContestTier)[];

/** The grade of each slot: the quality of the stone skills that it takes, and the level of whatever is in it. 0 is closed. */
export const gradesOf = (tier: ContestTier): number[] => skillSlots.map(slot => tier[slot]);

/** The tier that so many points reach. */
export const tierWith = (tiers: readonly ContestTier[], points: number): ContestTier | undefined =>
  tiers.findLast(({ rankPoints }) => rankPoints <= points);

export const contestTask = {
  /** Its bit among those that were claimed today. */
  index: int("索引"),
  /** 0 counts all matches of the day, anything else those that were won. */
  taskType: int("任务类型"),
  taskCondition: int("任务条件"),
  taskRwd: text("奖励"),
  taskStr: text("任务说明"),
};
export type ContestTask = RowFrom<typeof contestTask>;

/** The same hero at another star: his templates follow each other. */
export const atStar = ({ id, star }: { id: number; star: number }, wanted: number): number => id + wanted - star;
