import { int, pairs, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** The levels that all formation arrays share. */
export class ZhenFaUpTpl extends rowsOf({
  lev: int("等级"),
  /** What one step brings, and what the next level takes. */
  exp: int("单次获得经验"),
  reqExp: int("升级所需经验"),
  /** The price of a step: only the first of each counts. */
  itemCost: pairs("消耗道具"),
  srcCost: pairs("消耗资源"),
}) {}
