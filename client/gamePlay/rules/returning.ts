// What players who have been away are welcomed with: the columns of its table, which the client's row class is made of and the
// server reads it by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";
import { selectedTab } from "./activityTables";

export const returningPages = {
  /** Gifts for each day. */
  LOGIN: 1,
  /** A pack that is sold once. */
  GIFT: 2,
  /** Chests for activity points. */
  HUOYUE: 3,
  /** Packs for money. */
  SHOP: 4,
  /** A pass. */
  ZL: 5,
} as const;

export const returningRow = {
  index: int("序号"),
  /** Its page; the first row of each page also says what its tab looks like and how long it is there. */
  type: int("类型"),
  name: text("名称"),
  btnRes: text("页签图标"),
  btnRes2: selectedTab("页签图标"),
  picRes: text("背景图"),
  /** In days. */
  stayTime: int("持续时间"),
  rwd: text("奖励"),
  /** The day, or the points, that it asks for; what points of the pass cost in ingots. */
  param1: int("领奖条件"),
  /** The recharge row that buys it; 0 for what is free. */
  recId: text("充值编号"),
  /** How often it can be had, 0 for as often as one likes, and whether that begins anew each day. */
  limitCnt: int("领取次数"),
  reset: int("是否每日重置"),
  /** What the chests show, or the packs of the shop. */
  desc: text("文本1"),
  bgRes: text("文本2"),
  /** Its place on the page; of the daily gifts, those after the seventh are bought. */
  subID: int("排序"),
};
export type ReturningRow = RowFrom<typeof returningRow>;
