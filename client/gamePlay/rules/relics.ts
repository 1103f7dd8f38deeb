// Relics: their rows, what each has at its level, and how strong their skills are.
import { int, ints, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import type { Pair } from "#client/game/resource/format/lists";
import { sumAttributes } from "./combatPower";

export const RELICS = 5;
/** A relic is unlocked when all its tasks are claimed. */
export const ALL_TASKS = 0b1111;

export const relic = {
  id: int("神器ID"),
  icon: text("神器图标"),
  eff: text("特效ID"),
  /** Its figure in battles. */
  sceneEff: text("战场待机资源"),
  portRes: text("神器大图"),
  name: text("神器名称"),
  nameRes: text("名称资源"),
  preID: int("前置神器ID"),
  /** The achievements that unlock it, by "|". */
  tasks: text("激活任务"),
  skill: int("技能"),
  /** The relic's skill when it is fused into another. */
  subskill: int("副神器技能"),
  /** Whether what it can do raises red dots. */
  tip: int("是否红点提示"),
};
export type RelicRow = RowFrom<typeof relic>;

/** What a step costs, an item and a currency, and the relic that must be unlocked for it. */
const step = (items: string, currency: string) => ({
  cost1: pairs(items),
  cost2: pairs(currency),
  actPrev: int("需求神器ID"),
});

export const relicLevel = {
  ...step("升级物品消耗", "升级资源消耗"),
  id: int("索引ID"),
  relicID: int("神器ID"),
  level: int("神器等级"),
  attrs: pairs("属性"),
  maxExp: int("升级所需经验"),
};
export type RelicLevel = RowFrom<typeof relicLevel>;

export const relicSkill = {
  ...step("升级物品消耗", "升级资源消耗"),
  id: int("索引"),
  relicID: int("神器ID"),
  skillID: int("技能ID"),
  name: text("技能名称"),
  level: int("技能等级"),
  relicLev: int("需要神器等级"),
  /** What this level brings, "0" for nothing to speak of. */
  desc: text("属性说明"),
};
export type RelicSkillRow = RowFrom<typeof relicSkill>;

export const relicRefinement = {
  ...step("消耗道具", "消耗资源"),
  id: int("索引"),
  relicID: int("神器ID"),
  name: text("神器名称"),
  level: int("精炼等级"),
  /** What is added to the number of the skill. */
  dmg: int("伤害加成"),
  relicLev: int("需要神器等级"),
};
export type RelicRefinement = RowFrom<typeof relicRefinement>;

export const relicEmblem = {
  id: int("索引"),
  relicID: int("神器ID"),
  name: text("神器名称"),
  attrs: pairs("属性"),
  level: int("圣印等级"),
  cost: pairs("消耗道具"),
  relicLev: int("需要神器等级"),
  actPrev: int("需求神器ID"),
};
export type RelicEmblem = RowFrom<typeof relicEmblem>;

export const relicSkin = {
  id: int("皮肤ID"),
  name: text("神器名称"),
  nameRes: text("神器名称资源"),
  pic: text("神器大图"),
  eff: text("特效ID"),
  sceneEff: text("战场待机资源"),
  getItemDesc: text("任务说明"),
  attrDesc: text("皮肤属性说明"),
  /** Not 0: an item activates it, not tasks. */
  actByItem: int("任务类型"),
  reqItem: ints("激活道具"),
  reqTask: ints("激活任务", "|"),
  /** So many seconds an item activates it for; 0 for good. */
  avT: int("激活时间"),
  attr: pairs("附加属性"),
  /** Stands before the number of a skill that looks otherwise with it. */
  skillIDOff: int("技能特效偏移"),
  skillID: int("附加技能"),
  rdTip: int("是否红点提示"),
  actID: int("行为id"),
};
export type RelicSkin = RowFrom<typeof relicSkin>;

/** How far a relic has come. */
export interface RelicState {
  lev: number;
  exp: number;
}

/** What a relic has at its level. Experience towards the next one counts already. */
export function levelAttributes({ exp }: RelicState, row?: RelicLevel, next?: RelicLevel): Pair[] {
  if (!row) return [];
  const valueIn = (list: readonly Pair[], wanted: number): number =>
    list.find(({ type }) => type === wanted)?.value ?? 0;
  const share = next && row.maxExp ? exp / row.maxExp : 0;
  return row.attrs.map(({ type, value }) => ({
    type,
    value: Math.round(value + (next ? (valueIn(next.attrs, type) - value) * share : 0)),
  }));
}

/** The same with its emblem. */
export const relicAttributes = (
  state: RelicState,
  row?: RelicLevel,
  next?: RelicLevel,
  emblem?: Pick<RelicEmblem, "attrs">,
): Pair[] =>
  sumAttributes(
    levelAttributes(state, row, next),
    (emblem?.attrs ?? []).filter(({ value }) => value > 0),
  );

/** Whether a skin has all that its tasks ask for. */
export const hasAllTasks = (bits: number, tasks: number): boolean => bits >= 2 ** tasks - 1;
