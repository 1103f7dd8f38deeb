import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A pack that a VIP level may buy once, for ingots. */
export class VipGiftTpl extends rowsOf({
  /** Also its bit in the log of purchases. */
  id: int("编号"),
  name: text("礼包名称"),
  vip: int("需求VIP"),
  rwds: text("礼包奖励"),
  orig: int("原价"),
  money: int("现价"),
}) {}
