// Treasures that heroes wear: their rows, and what each gives and takes at its level.
import { int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";

/** Whom a treasure is made for. */
export const treasureKinds = { general: 0, camp: 1, hero: 2 } as const;

export const treasure = {
  id: int("异宝ID"),
  name: text("异宝名称_su8"),
  /** One of `treasureKinds`; the higher ones are better. */
  type: int("异宝类型"),
  desc: text("类型描述_su8"),
  /** The camp whose heroes have all of what it gives. */
  camp: int("阵营绑定"),
  /** The family whose heroes wake its effects; 0 for none. */
  card: int("英雄绑定"),
  rank: int("评分"),
  quality: int("异宝品质"),
  /** What comes of it when it is broken up. */
  backItem: pairs("分解获得"),
};
export type TreasureRow = RowFrom<typeof treasure>;

export const treasureLevel = {
  id: int("异宝ID"),
  level: int("强化等级"),
  /** What it takes to reach this level; other treasures of the same kind may be among it. */
  cost: pairs("强化消耗"),
  attrs: pairs("基础属性"),
  /** What its own hero has by it in battles. */
  buff: pairs("强化效果"),
  /** The effect that this level wakes, "0" for none. */
  buffDesc: text("强化效果文本_su8"),
  buffDesc2: text("强化显示_su8"),
  /** All that was put into it up to this level. */
  backItem: pairs("返还材料"),
};
export type TreasureLevel = RowFrom<typeof treasureLevel>;
