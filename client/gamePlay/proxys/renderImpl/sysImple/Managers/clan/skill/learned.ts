import { world } from "#client/game/acg/logic/world";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import {
  BATTLE_SKILLS,
  type GuildSkill,
  JOBS,
  levelKey,
  lowestTalent,
  opensStep,
  othersSuffice,
  stepKey,
  suffices,
  TALENTS,
} from "#client/gamePlay/rules/guildSkills";
import { CoinType } from "../../shop/CoinType";

/** What the player has learned, each list by the jobs. */
export interface Learned {
  steps: readonly number[];
  /** Levels of the talents, and then of the battle skills. */
  levels: readonly (readonly number[])[];
  stepResets: readonly number[];
  levelResets: readonly number[];
}

const none = JOBS.map(() => 0);

export const nothing: Learned = { steps: none, levels: none.map(() => []), stepResets: none, levelResets: none };

export function readLearned(info: netData.stSyncClanGuildskill): Learned {
  const levels = JOBS.map(() => new Array<number>(TALENTS + BATTLE_SKILLS).fill(0));
  for (const { jobtype, skillid, level } of info.pvpskillinfos)
    if (levels[jobtype]) levels[jobtype][skillid - 1] = level;
  // a list ends where only zeros follow
  const fill = (list: readonly number[]): number[] => JOBS.map((_, job) => list[job] ?? 0);
  return {
    steps: fill(info.normalskillorders),
    levels,
    stepResets: fill(info.normalskillresetcount),
    levelResets: fill(info.pvpskillresetcount),
  };
}

// ---- rows

export const stepRow = (job: number, step: number): GuildSkill | undefined =>
  QueryTools.findTpl(stepKey(job, step), "mydb_guildskill_tbl");

/** A level of a talent or battle skill, by its order. */
export const levelRow = (job: number, order: number, level: number): GuildSkill | undefined =>
  QueryTools.findTpl(levelKey(job, order, level), "mydb_guildskill_tbl");

/** What all heroes of a job have at a step. */
export const attributesAt = (job: number, step = 0): readonly Pair[] => stepRow(job, step)?.attrs ?? [];

export const ordersOf = { talents: [1, 2, 3, 4], battle: [5, 6] } as const;

// ---- what can be learned now

const owned = ({ type }: Pair): number =>
  type < 100 ? CoinType.getCoinNum(type) : world.data.bag.getItemCountByBaseId(type);

const isCovered = (costs: readonly Pair[]): boolean => costs.every(cost => owned(cost) >= cost.value);

/** The gates that the server keeps; on the screen they only light the red dots. */
const tplCanUp = (row: GuildSkill, { steps }: Learned): boolean => opensStep(row, steps);

function tpl2CanUp(row: GuildSkill | undefined, { levels }: Learned): boolean {
  const lowest = levels.map(lowestTalent);
  return row !== undefined && suffices(row, lowest) && othersSuffice(row, lowest);
}

export function canLearnStep(job: number, learned: Learned): boolean {
  const next = stepRow(job, learned.steps[job] + 1);
  return next !== undefined && tplCanUp(next, learned) && isCovered(next.cost1);
}

export function canLearnLevel(job: number, order: number, learned: Learned): boolean {
  const next = levelRow(job, order, learned.levels[job][order - 1] + 1);
  return next !== undefined && tpl2CanUp(next, learned) && isCovered([...next.cost1, ...next.cost2]);
}
