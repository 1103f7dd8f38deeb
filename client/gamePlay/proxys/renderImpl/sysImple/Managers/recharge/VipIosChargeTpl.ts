import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A pack on platforms that offer little else. */
export class VipIosChargeTpl extends rowsOf({
  index: int("序号"),
  item: text("奖励道具"),
  giftName: text("礼包名称"),
  /** Its row in the recharge table. */
  recId: int("充值档位"),
}) {}
