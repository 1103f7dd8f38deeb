// The columns of the passes' tasks, which the client's row classes are made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** How long tasks of a pass last. */
export const PassTaskType = { DAILY: 1, WEEKLY: 2 } as const;

const columns = {
  id: int("序号"),
  /** A `PassTaskType`. */
  type: int("任务分类"),
  /** The day or week on which it is there, from 1; after the last one comes the first again. */
  round: int("任务轮数"),
  /** Its bit among the claimed ones. */
  taskID: int("任务子id"),
  /** The points that it brings. */
  rwd: text("积分奖励"),
  name: text("任务名称"),
  desc: text("任务说明"),
  /** What is counted, and how much of it is needed. */
  reqType: int("枚举值"),
  value: int("关键值"),
  /** The action that leads to where it is done. */
  action: int("跳转行为"),
};

/** A task of the passes that are activities; `mainid` is the family that a pass has for its tasks. */
export const timedPassTask = { ...columns, mainid: int("活动mainid") };
/** A task of the hero passes; `mainid` is the pass. */
export const heroPassTask = { ...columns, mainid: int("战令类型") };

export type PassTask = RowFrom<typeof timedPassTask>;
