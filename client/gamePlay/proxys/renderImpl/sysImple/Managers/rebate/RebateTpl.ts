import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What comes back for recharging so many yuan. */
export class RebateTpl extends rowsOf({
  id: int("序号"),
  type: int("类型"),
  order: int("类型内排序"),
  reqMoney: int("返利金额需求"),
  rwd: text("返利奖励"),
  desc: text("文本"),
}) {}
