import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The reward of a day of the month on which the player was there. */
export class SignTpl extends rowsOf({
  index: int("累计登陆天数"),
  /** In odd months, and in even ones. */
  rwd1: text("可领取奖励(单)"),
  rwd2: text("可领取奖励(双)"),
  /** Whoever recharges so many ingots on that day has it twice. */
  yb: int("保底充值金额(元宝)"),
}) {}
