import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Something that is bought for money. */
export class ReChargeTpl extends rowsOf({
  id: int("编号|id"),
  /** Screens show it as the price. */
  name: text("名称"),
  needMoney: int("需要金额|needMoney"),
  /** The ingots that it gives. */
  yb: int("获得元宝"),
  resID: text("展示图片id"),
  /** The kind of goods: ingots, a month card, a gift pack. */
  chargeType: int("付费类型"),
  /** The ingot shop lists only those of the platform's kind. */
  channelType: int("渠道类型"),
  /** What the first purchase gives besides. */
  firstCharge: int("首充赠送元宝"),
  actID: int("对应活动id"),
  desc: text("备注"),
}) {}
