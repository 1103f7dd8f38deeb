import { type RowOf, rowsBy } from "#client/game/resource/pattern/resource/templates/columns";
import { treasureLevel } from "#client/gamePlay/rules/treasures";

/** The levels of each treasure. */
export class JewelIntenTpl extends rowsBy("level", treasureLevel) {}

declare global {
  interface TplRows {
    mydb_yibaoqianghua_tbl_utf8: RowOf<JewelIntenTpl>;
  }
}
