import { int, ints, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** What a further match of the day costs, by how many were bought with it. */
export class KRBuyChlgTpl extends rowsOf({
  id: int("购买次数"),
  /** A currency and its amount. */
  cost: ints("消耗资源", "_"),
  /** The VIP level to which it belongs. */
  reqVIPLev: int("需要vip等级"),
}) {}
