import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { heroLevel } from "#client/gamePlay/rules/heroTables";

/** The levels of heroes. */
export class CardLevTpl extends rowsOf(heroLevel) {}

declare global {
  interface TplRows {
    mydb_yingxiongshengji_tbl: RowOf<CardLevTpl>;
  }
}
