// The columns of the mirages that the dragon breathes, which the client's row class is made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

export const mirage = {
  index: int("序号"),
  /** The day of the event, and the floor on which it stands then, both from 1. */
  day: int("天数"),
  floor: int("层数"),
  /** The second of the day until which it can be fought. */
  time: int("持续时间"),
  killRwds: text("击杀奖励"),
  /** What the floor's pack brings, which is sold when the mirage is gone. */
  addRwds: text("追加奖励"),
  rechargeId: int("充值id"),
  insId: int("副本id"),
  /** The hero whom it resembles. */
  modelId: text("展示模型"),
  fightNum: int("战斗力"),
};
export type Mirage = RowFrom<typeof mirage>;

/** What is known of a floor, as bits of its `itemcount`. */
export const mirageBits = { killed: 0b10, bought: 0b100 } as const;
