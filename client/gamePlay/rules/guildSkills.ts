// What members learn in a guild for the heroes of a job: an ordinary skill, step by step, and from a step of it on talents
// and battle skills, which count only against other players.
import { amounts, int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";

/** A step of an ordinary skill, or a level of a talent or battle skill. */
export const guildSkill = {
  id: int("索引"),
  /** The job. */
  type: int("职业"),
  /** 0 for ordinary skills, 1 for all others. */
  acton: int("类型"),
  lev: int("等级"),
  /** The step, or which of the talents and battle skills. */
  order: int("顺序"),
  desc: text("前端显示"),
  pic: text("技能图片"),
  /** All that it gives at this step, not only what the step adds. */
  attrs: pairs("技能效果"),
  attrDic: amounts("技能效果"),
  cost1: pairs("消耗资源"),
  cost2: pairs("消耗道具"),
  resetCost: pairs("重置消耗资源"),
  resetBack: text("重置返还道具"),
  /** The battle skill with its level. */
  skillEn: pairs("可使用技能"),
  /** The step that all jobs must have reached. */
  needFloor: int("点亮需要层数"),
  /** What the lowest talents must have reached: those of this job, and of two others. */
  needJob: int("升级需要本职业属性等级"),
  needAll: int("升级需要三职业属性等级"),
};
export type GuildSkill = RowFrom<typeof guildSkill>;

export const JOBS = [0, 1, 2, 3] as const;
/** The first ones are talents, the rest battle skills. */
export const TALENTS = 4;
export const BATTLE_SKILLS = 2;

/** Whether the steps that the jobs have reached open another one. */
export const opensStep = ({ needFloor }: GuildSkill, steps: readonly number[]): boolean =>
  steps.every(step => step >= needFloor);

/** The same for a level of a talent or battle skill, by the lowest talent of each job. */
export const suffices = ({ type, needJob }: GuildSkill, lowest: readonly number[]): boolean => lowest[type] >= needJob;
export const othersSuffice = ({ type, needAll }: GuildSkill, lowest: readonly number[]): boolean =>
  lowest.filter((level, job) => job !== type && level >= needAll).length >= 2;

/** The lowest talent of a job, whose levels stand in their order. One that was never learned has level 0. */
export const lowestTalent = (levels: readonly (number | undefined)[]): number =>
  Math.min(...Array.from({ length: TALENTS }, (_, index) => levels[index] ?? 0));

/** The keys of the rows: a step of a job's ordinary skill, and a level of one of its talents or battle skills. */
export const stepKey = (job: number, step: number): number => 1000 * job + step;
export const levelKey = (job: number, order: number, level: number): number =>
  10_000 + 1000 * job + 100 * order + level;

/** What it costs to give up talents and battle skills once more, by the rows of all that were learned. */
export const resetPrice = (learned: readonly GuildSkill[], least: number): number =>
  Math.max(
    least,
    learned.reduce((sum, { resetCost: [cost] }) => sum + (cost?.value ?? 0), 0),
  );
