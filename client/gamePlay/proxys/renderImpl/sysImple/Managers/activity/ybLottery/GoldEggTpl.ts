import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What lies in golden eggs: "723105_1_25" is one of the item with a chance of 0.25 percent. */
export class GoldEggTpl extends rowsOf({
  id: int("排序"),
  /** The eggs that hold it. */
  type: int("类型"),
  item: text("抽奖物品"),
}) {}
