// The peach garden: its trees with their peaches, and what cleared trees bring.
import { int, text } from "#client/game/resource/format/columns";

export const peach = {
  index: int("索引"),
  rwd: text("奖励"),
  treeIndex: int("桃树索引"),
  lev: int("等级"),
  /** Its number on the tree. */
  order: int("桃子"),
  insId: int("副本ID"),
};

/** A reward for having cleared a tree. */
export const peachStep = {
  index: int("索引ID"),
  rwd: text("奖励物品"),
  treeIndex: int("桃树索引"),
};
