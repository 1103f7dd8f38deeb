// The red packets of the spring festival: the client shows what tasks pay, the server pays it. Money is counted in fen.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** The type of the tasks that belong to the event. */
export const FESTIVAL = 2;

/** The global constant with the least balance that can be withdrawn. */
export const LEAST_BALANCE = 681;

/** The most that one withdrawal pays. */
export const MOST_AT_ONCE = 20_000;

/** Something to do that pays cash. */
export const redPacketTask = {
  id: int("序号"),
  type: int("活动类型"),
  name: text("任务名称"),
  desc: text("任务描述"),
  /** Things that come with the cash; the client doesn't show them. */
  rwdItem: text("任务奖励"),
  /** What is counted, and how much of it is needed. */
  goal: int("目标类型"),
  reqNum: int("额外参数"),
  rwdRMB: int("任务返钱"),
};
export type RedPacketTask = RowFrom<typeof redPacketTask>;
