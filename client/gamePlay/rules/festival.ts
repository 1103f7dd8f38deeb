// The columns of the festivals' tables, which the client's row classes are made of and the server reads them by.
import { int, pairs, type RowFrom, text } from "#client/game/resource/format/columns";

/** Something to spend so much of during a festival. */
export const spendingTask = {
  /** The ids have no gaps: they are also the tasks' places. */
  id: int("序号"),
  type: int("任务类型"),
  condition: int("任务条件"),
  /** What is spent: an item, or the one that stands for a currency. */
  cost: int("消耗道具id"),
  /** The action that leads to where it is spent. */
  clip: int("跳转id"),
  rwd: text("奖励"),
  desc: text("任务说明"),
  icon: text("任务标签"),
  /** The tab that shows it, from 1. */
  page: int("显示分组"),
};
export type SpendingTask = RowFrom<typeof spendingTask>;

/** Something to do every day of a festival, or once in its course. */
export const adventureTask = {
  index: int("序号"),
  /** 1 for a day, 2 for the week. */
  type: int("任务类型"),
  con: int("任务条件"),
  desc: text("任务说明"),
  rwd: text("奖励"),
  /** The action that leads to where it is done. */
  actionID: int("跳转id"),
  /** What is counted. */
  goal: int("目标类型"),
};
export type AdventureTask = RowFrom<typeof adventureTask>;

/** A tier of the wheel's prizes: the grand prizes come first. */
export const wheelTier = {
  id: int("序号"),
  /** The prizes; none of them, with its count, stands in two tiers. */
  item: pairs("奖池"),
  type: int("奖池类型"),
  /** How many prizes of the pool players choose. */
  itemNum: int("可选奖励数量"),
};
export type WheelTier = RowFrom<typeof wheelTier>;

/** The tier of the grand prize, of which there is one on the wheel. */
export const GRAND = 1;
