import { int, ints, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The goods that are offered for a job. Each has a price, and a lower one for those with the privilege. */
export class WorshipTpl extends rowsOf({
  index: int("主键"),
  job: int("职业"),
  goldGood: text("金币商品"),
  goldPrice: ints("金币价格", "_"),
  goldPro: int("金币进度"),
  goldCount: int("金币折扣"),
  ybGood: text("元宝商品"),
  ybPrice: ints("元宝价格", "_"),
  ybPro: int("元宝进度"),
  ybCount: int("元宝折扣"),
}) {}

/** A level of a job's offerings. */
export class WorshipAttrTpl extends rowsOf({
  index: int("主键"),
  job: int("职业"),
  lev: int("等级"),
  /** The progress that leads to the next level. */
  prog: int("升级所需进度"),
  attr: text("属性"),
}) {}

export type WorshipLevel = RowOf<WorshipAttrTpl>;
