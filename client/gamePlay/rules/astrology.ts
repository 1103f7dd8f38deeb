// The columns of the star wheel's tables, which the client's row classes are made of and the server reads them by.
import { column, int, type RowFrom, text } from "#client/game/resource/format/columns";

/** Rows of the table of constants: the item that pays for a draw, and within how many draws a rare prize comes for sure. */
export const starConstants = { token: 673, promise: 676 } as const;

/** A prize, and in how many of ten thousand draws it comes. */
export interface StarPrize {
  readonly type: number;
  readonly value: number;
  readonly weight: number;
}

/** The prizes of a ring, for players up to a level. */
export const starRing = {
  index: int("序号"),
  lev: int("等级限制"),
  rwdType: int("类型"),
  /** What each of its prizes brings besides. */
  rwd: text("占星奖励"),
  showRwd: column("预览奖励", (cell): StarPrize[] =>
    cell.split("|").map(entry => {
      const [type, value, weight] = entry.split("_").map(Number);
      return { type, value, weight };
    }),
  ),
};
export type StarRing = RowFrom<typeof starRing>;

/** The rings: that of the rare prizes is inside. */
export const rings = { INNER: 1, OUTER: 2 } as const;

/** The ring of a kind for a player's level; nothing above the highest. */
export const ringFor = (rows: readonly StarRing[], ring: number, level: number): StarRing | undefined =>
  rows.find(({ rwdType, lev }) => rwdType === ring && lev >= level);

/** Something to do every day of the event, or once in its course. */
export const starTask = {
  index: int("序号"),
  /** 1 for a day, 2 for the week. */
  taskType: int("任务类型"),
  taskCondition: int("任务条件"),
  rwd: text("奖励"),
  /** The action that leads to where it is done. */
  doAction: int("跳转id"),
  taskStr: text("任务说明"),
  /** What is counted. */
  goal: int("目标类型"),
};
export type StarTask = RowFrom<typeof starTask>;

/** A day of the week card. */
export const starDay = {
  index: int("序号"),
  days: int("天数"),
  rwd: text("奖励"),
  desc: text("文本"),
};
export type StarDay = RowFrom<typeof starDay>;

/** Whether a day's bit is set among those that were claimed. */
export const isDayClaimed = (log: number, { days }: StarDay): boolean => ((log >> (days - 1)) & 1) === 1;
