import { int, ints, type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** Goods of the shop beside the daily selection. */
export class JingXuanShopTpl extends rowsOf({
  index: int("序号"),
  sort: int("排序"),
  /** The limit holds for 1 a day, 2 a week, 3 a month, 0 for ever. */
  type: int("重置类型"),
  itemId: int("商品道具id"),
  itemNum: int("商品数量"),
  /** The coin and how many. */
  rwd: ints("兑换所需道具及数量"),
  /** -1 for as often as he likes. */
  limitCnt: int("限购数量"),
}) {}

export type SelectedRow = RowOf<JingXuanShopTpl>;

declare global {
  interface TplRows {
    mydb_meirijingxuanshop_tbl: SelectedRow;
  }
}
