// Fairy artifacts: what they have at their levels, and what they do in battles for the heroes they are made for.
import { int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";
import type { Pair } from "#client/game/resource/format/lists";
import { sumAttributes } from "./combatPower";

/** An artifact, and what comes of it when it is melted. */
export const artifact = {
  index: int("索引"),
  id: int("仙器ID"),
  type: text("类型描述"),
  name: text("仙器名称"),
  /** Shown while its effects sleep. */
  desc: text("强化效果激活文本"),
  meltItems: pairs("分解获得"),
};
export type Artifact = RowFrom<typeof artifact>;

/** An artifact at a level. */
export const artifactLevel = {
  index: int("索引"),
  id: int("仙器ID"),
  lev: int("强化等级"),
  type: text("类型描述"),
  /** The buff of the ascended heroes for whom its effects awake. */
  con: int("强化效果激活条件"),
  cp: int("评分"),
  name: text("仙器名称"),
  /** What this level does in battles, and what is told of it before; "0" for nothing. */
  desc: text("强化效果文本"),
  txt: text("强化显示"),
  intenResult: pairs("强化效果"),
  /** What leads to the next level. */
  intenCost: pairs("强化消耗"),
  attr: pairs("强化属性"),
  recastItems: pairs("重铸获得"),
  recastCost: pairs("重铸消耗"),
  /** 1 for those that heroes wear who are equal for all. */
  expd: int("远征佩戴"),
};
export type ArtifactLevel = RowFrom<typeof artifactLevel>;

/** So many can be melted at once. */
export const mostMelted = 20;

/** What an artifact does in battles for a hero with such a buff: all that its levels have brought. */
export function artifactEffects(levels: readonly ArtifactLevel[], level: number, buff: number | undefined): Pair[] {
  const reached = levels.filter(({ lev, con }) => lev <= level && con === buff);
  return sumAttributes(...reached.map(({ intenResult }) => intenResult));
}

/** What comes of artifacts that are melted, one entry an item in rising order. */
export function returnsOfMelting(melted: readonly { row: Artifact; level: ArtifactLevel | undefined }[]): Pair[] {
  const parts = melted.flatMap(({ row, level }) => [level?.recastItems ?? [], row.meltItems]);
  return sumAttributes(...parts).sort((a, b) => a.type - b.type);
}
