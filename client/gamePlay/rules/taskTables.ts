// The columns of the tables that give players something to do, which the client's row classes are made of and the server
// reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** Something to do today or this week. */
export const target = {
  index: int("Index"),
  /** What is counted, and how much of it is needed. */
  type: int("目标类型"),
  cnt4Cpl: int("完成次数"),
  name: text("目标名称"),
  rwd: text("奖励"),
  /** The activity points that it is worth. */
  liveless: int("活跃度"),
  /** The action that leads to where it is done. */
  gameactionID: int("面板行为"),
  /** Its page: 0 for today, 1 for this week; others belong to other features. */
  panelType: int("任务类型"),
};
export type Target = RowFrom<typeof target>;

/** A chest that activity points open. */
export const targetChest = {
  /** Also the bit that says that it was opened. */
  index: int("Index"),
  liveless: int("活跃值"),
  rwd: text("奖励道具"),
  /** What its preview shows. */
  showItem: text("奖励展示"),
  /** The page to which it belongs. */
  type: int("任务类型"),
};
export type TargetChest = RowFrom<typeof targetChest>;

/** Something to achieve in the course of the game. */
export const achievement = {
  index: int("索引"),
  /** Its group, and its place there from 1 on. */
  showType: int("显示类型"),
  order: int("顺序"),
  /** What is counted, and how much of it is needed. */
  type: int("目标类型"),
  cnt4Cpl: int("完成次数"),
  name: text("目标名称"),
  rwd: text("奖励"),
  /** The action that leads to where it is done. */
  gameactionID: int("面板行为"),
  /** The screen that lists it: 1 for that of the achievements. */
  panelType: int("任务类型"),
  /** The function that must be open; 0 for none. */
  funID: int("功能编号"),
};
export type Achievement = RowFrom<typeof achievement>;

/** A chest that achievement points open. */
export const achievementChest = {
  /** Also the bit that says that it was opened. */
  index: int("Index"),
  liveless: int("成就点"),
  rwd: text("奖励道具"),
  showItem: text("奖励展示"),
};

/** A task of the main quest. */
export const questTask = {
  id: int("任务id"),
  name: text("任务名称"),
  desc: text("任务描述"),
  src: text("奖励资源"),
  /** What is counted, and how much of it is needed. */
  type: int("任务类型"),
  condition: int("任务完成条件"),
  parm1: int("额外参数1"),
  parm2: int("额外参数2"),
  /** The tasks before and after it; 0 for none. */
  lastTask: int("前置任务"),
  nextTask: int("下个任务id"),
  rwd: text("奖励物品"),
  /** The action that leads to where it is done. */
  gameactionID: int("行为"),
  /** The guides that begin when it is given and when it is done; 0 for none. */
  guildStart: int("接取触发引导组"),
  guildEnd: int("完成触发引导组"),
};
export type QuestTask = RowFrom<typeof questTask>;
