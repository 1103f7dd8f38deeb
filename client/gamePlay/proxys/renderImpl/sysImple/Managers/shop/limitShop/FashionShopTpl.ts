import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { costumePack } from "#client/gamePlay/rules/costumeShop";

/** The costumes that are sold for money. */
export class FashionShopTpl extends rowsOf(costumePack) {}

declare global {
  interface TplRows {
    mydb_shizhuangShop_tbl: RowOf<FashionShopTpl>;
  }
}
