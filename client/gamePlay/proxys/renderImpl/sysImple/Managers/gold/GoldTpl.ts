import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A way to turn ingots into gold. */
export class GoldTpl extends rowsOf({
  id: int("ID"),
  type: int("类型"),
  /** What each use costs, one after the other; nothing for a free one. */
  cost: text("消耗资源"),
  /** The tier brings the gold of so many minutes of the hunt. */
  times: int("挂机时间"),
  buy: int("购买次数"),
  extraCount: int("活动额外次数"),
}) {}
