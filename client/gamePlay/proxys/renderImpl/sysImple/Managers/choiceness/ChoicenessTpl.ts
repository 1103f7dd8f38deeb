import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A pack of the daily selection, which is bought for money. */
export class ChoicenessTpl extends rowsOf({
  index: int("序号"),
  /** From how old servers on it is offered; 3 for the privileges. */
  type: int("类型"),
  /** The day on which it is offered; for privileges how many days they last, 0 for ever. */
  day: int("天数"),
  reqVip: int("需求vip"),
  /** Its row in the recharge table. */
  rechargeid: int("充值档位"),
  limit: int("限购次数"),
  name: text("礼包名称"),
  rwd: text("礼包奖励"),
  rwd2: text("额外礼包"),
  desc: text("礼包描述"),
  tabRes: text("页签图"),
  /** "0" for single packs; else the picture of the button that buys all of a day. */
  prePrice: text("原价"),
  nowPrice: int("现价"),
}) {}
