// The columns of the wheels' tables, which the client's row classes are made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** A wheel for players up to a level. */
export const wheelRow = {
  index: int("索引"),
  /** The highest level for which this row holds. */
  lev: int("等级"),
  /** 0 normal, 1 high, 2 stones. */
  type: int("类型"),
  /** What may lie in its slots, and in which of them: two lists of one length. */
  items: text("道具"),
  pos: text("位置"),
  /** What other things cost in ingots. */
  cost: int("刷新消耗元宝"),
  src1: text("单次消耗"),
  src10: text("多次消耗"),
  vip: int("多抽vip限制"),
};
export type WheelRow = RowFrom<typeof wheelRow>;

/** A reward for luck. */
export const luckRow = {
  parm: int("前端索引"),
  /** Its bit among those that were claimed. */
  index: int("索引"),
  type: int("类型"),
  rwd: text("道具"),
  luck: int("幸运值"),
};

/** How often the pointer stops at a slot; a wheel's rows stand in the order of its slots. */
export const slotOdds = {
  index: int("索引"),
  type: int("类型"),
  /** In hundredths of a percent. */
  probability: int("概率"),
  name: text("物品名称"),
};
