import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { randomShop } from "#client/gamePlay/rules/randomShops";

/** A shop whose goods are drawn for each player. */
export class RandShopTpl extends rowsOf(randomShop) {}

export type RandShopRow = RowOf<RandShopTpl>;

declare global {
  interface TplRows {
    mydb_suijishangdian_tbl: RandShopRow;
  }
}
