import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { shopPack } from "#client/gamePlay/rules/randomShops";

/** Goods of which shops draw some. */
export class RandShopPackTpl extends rowsOf(shopPack) {}

declare global {
  interface TplRows {
    mydb_shangdianpack_tbl: RowOf<RandShopPackTpl>;
  }
}
