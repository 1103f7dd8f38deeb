import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A gift for recharging on so many days. */
export class WealLeapTpl extends rowsOf({
  id: int("索引"),
  round: int("轮数"),
  days: int("累计充值天数"),
  name: text("奖励名称"),
  /** The least that makes a day count, in ingots. */
  yb: int("最少充值金额(元宝)"),
  rwd: text("对应奖励"),
}) {}
