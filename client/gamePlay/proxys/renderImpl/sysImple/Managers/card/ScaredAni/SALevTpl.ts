import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { beastLevel } from "#client/gamePlay/rules/companionTables";

/** The levels of sacred beasts. */
export class SALevTpl extends rowsOf(beastLevel) {}

declare global {
  interface TplRows {
    mydb_shengshou_tbl: RowOf<SALevTpl>;
  }
}
