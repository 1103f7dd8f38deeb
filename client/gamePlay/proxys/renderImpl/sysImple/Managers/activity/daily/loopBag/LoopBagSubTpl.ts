import { int, rowsBy, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The packs of an offer, by their numbers. */
export class LoopBagSubTpl extends rowsBy("subID", {
  mainID: int("主条目"),
  subID: int("子条目"),
  chargeId: int("对应recharge表id"),
  price: int("礼包价格"),
  rwds: text("奖励物品"),
  limitCnt: int("次数限制"),
  desc: text("礼包名称"),
}) {}
