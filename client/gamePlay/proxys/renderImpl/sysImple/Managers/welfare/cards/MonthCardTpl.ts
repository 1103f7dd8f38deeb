import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What a month card brings when it is bought for the first time, the second time and so on. */
export class MonthCardTpl extends rowsOf({
  id: int("索引"),
  /** The type of payment that buys it. */
  type: int("类型"),
  times: int("累计激活次数"),
  name: text("对应名称"),
  /** Each day, and at once. */
  ybShow: text("展示元宝数量"),
  rwds: text("购买获得奖励"),
  ybTotal: text("总计可领取数量"),
  days: int("持续天数"),
  /** What is paid for it. */
  rechargeId: int("充值档位id"),
}) {}
