// The columns of the tasks on the path of immortals, which the client's row class is made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

export const immortalTask = {
  id: int("序号"),
  /** The day of the event on which it is there. */
  days: int("天数"),
  /** What is counted, and how much of it is needed. */
  enum: int("任务枚举"),
  key: int("关键值"),
  /** The action that leads to where it is done. */
  clip: int("跳转行为"),
  rwd: text("奖励"),
  desc: text("说明"),
};
export type ImmortalTask = RowFrom<typeof immortalTask>;
