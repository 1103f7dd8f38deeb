// The columns of the month funds, which the client's row class is made of and the server reads them by.
import { int, type RowFrom, text } from "#client/game/resource/format/columns";

/** A day of a fund; its first row says what holds for the whole fund. */
export const monthFund = {
  id: int("序号"),
  type: int("类型"),
  /** The period for which it is meant, from 1; later ones are like the last. */
  round: int("轮数"),
  /** The day, from 1. */
  sort: int("奖励排序"),
  reward: text("可领奖励"),
  discount: int("是否存在折扣"),
  /** On so many days from the server's first it costs less. */
  disTime: int("折扣持续时间天"),
  /** The rows of the recharge table that buy it for less, 0 for none, and for its usual price. */
  disStep: int("折扣档位"),
  chargeStep: int("常规充值档位"),
  imgDis: text("折扣气泡图"),
  chargeActive: text("充值激活奖励"),
  pageImg: text("页签图"),
  imgBack: text("背景资源图"),
  text1: text("显示宣传字1"),
  total: int("总价值"),
  /** Ingots that it brings at once. */
  immediately: int("立即获得元宝数量"),
};
export type MonthFundDay = RowFrom<typeof monthFund>;
