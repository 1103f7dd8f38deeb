import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What may come of a wish. */
export class WishPrevTpl extends rowsOf({
  id: int("索引"),
  cardid: int("道具ID"),
  camp: int("阵营"),
  num: int("道具数量"),
  star: int("星级"),
  /** In hundredths of a percent. */
  oppo: int("概率"),
  name: text("商品名称"),
}) {}
