import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Goods of the shops whose offers are drawn. */
export class MythShopTpl extends rowsOf({
  id: int("索引ID"),
  /** The kind of shop: 1 food rift, 2 mystery shop, 3 hero expedition, 5 dice board. */
  type: int("类型"),
  name: text("物品名称"),
  /** "item_count" */
  goodsInfo: text("物品和数量"),
  costType: int("货币类型"),
  costNum: int("货币数量"),
  /** "0" for none. */
  discount: text("商品折扣"),
  goodsType: int("一键购买类型"),
}) {}

export type GoodsRow = RowOf<MythShopTpl>;

declare global {
  interface TplRows {
    mydb_shenmishangdian_tbl: GoodsRow;
  }
}
