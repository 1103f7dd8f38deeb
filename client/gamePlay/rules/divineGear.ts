// Divine gear: its rows, and what it gives to the hero who wears it.
import { int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "./attributes";
import { serves, sumAttributes } from "./combatPower";

/** The slots of a hero for it. */
export const divineSlots = [6, 7, 8, 9] as const;
export const isDivineSlot = (slot: number): boolean => divineSlots.some(one => one === slot);

export const divinePiece = {
  index: int("神装ID"),
  isRand: int("是否随机技能"),
  /** Codes of skills, and how often each comes. */
  randSkill: pairs("随机技能池"),
  randCostCoin: pairs("随机技能消耗资源"),
  randCostItem: pairs("随机技能消耗物品"),
  redoCostItem: pairs("装备重铸消耗道具"),
  redoCostCoin: pairs("装备重铸消耗资源"),
  /** The better piece that it can become. */
  riseItem: int("目标神装id"),
  riseEnable: int("能否突破"),
  riseCost: pairs("消耗道具"),
  riseNum: int("消耗神装数量"),
};
export type DivinePiece = RowFrom<typeof divinePiece>;

export const divineLevel = {
  id: int("神装ID"),
  lev: int("强化等级"),
  /** The chance to reach the next level, in hundredths of a percent. */
  oppo: int("成功率"),
  attr: pairs("属性"),
  costItem: pairs("消耗道具"),
  costCoin: pairs("消耗资源"),
  meltItem: pairs("分解获得道具"),
  meltCoin: pairs("分解获得资源"),
  /** "0" where it can't fail. */
  oppoDesc: text("概率展示"),
  /** What keeps the level when it fails. */
  intenDef: pairs("消耗保护符"),
};
export type DivineLevel = RowFrom<typeof divineLevel>;

export const divineSkill = { index: int("索引"), skillId: int("技能id"), skillLev: int("技能等级") };

/** What four pieces give together when all of them have a level. */
export const divineMaster = {
  index: int("索引"),
  type: int("类型"),
  lev: int("强化大师等级"),
  intenLev: int("全身强化等级需求"),
  attr: pairs("属性"),
};
export type DivineMaster = RowFrom<typeof divineMaster>;

/** The masters of divine gear; others may share the table. */
export const isDivineMaster = ({ type }: DivineMaster): boolean => type === 1;

/** Rolls a skill and its level into one number, and back. */
export const skillCode = (id: number, level: number): number => id * 100 + level;
export const readSkillCode = (code: number) => ({ id: Math.floor(code / 100), level: code % 100 });

/** A piece that a hero wears. */
export interface WornDivine {
  attributes: readonly Pair[];
  /** The combat power of its skill. */
  bonus: number;
  /** The highest level that it has had. */
  level: number;
}

/** The master whom pieces have reached of which the weakest has this level. */
function masterAt(masters: readonly DivineMaster[], lowest: number): DivineMaster | undefined {
  const next = masters.findIndex(({ intenLev }) => intenLev > lowest);
  return next < 0 ? masters.at(-1) : masters[Math.max(next - 1, 0)];
}

/** What the pieces of a hero of a camp give him. */
export function divineAttributes(
  pieces: readonly WornDivine[],
  masters: readonly DivineMaster[],
  camp: number,
): Pair[] {
  const isFull = pieces.length === divineSlots.length;
  const master = isFull && masterAt(masters, Math.min(...pieces.map(({ level }) => level)));
  const own = pieces.flatMap(({ attributes, bonus }) => [
    ...attributes,
    ...(bonus ? [{ type: attributeIds.BOUNS, value: bonus }] : []),
  ]);
  return sumAttributes(
    own.filter(({ type }) => serves(type, camp)),
    master ? master.attr : [],
  );
}
