import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { drawOdds } from "#client/gamePlay/rules/drawTables";

export class SummonProTpl extends rowsOf(drawOdds) {}

declare global {
  interface TplRows {
    mydb_zhjiangliyulan_tbl: RowOf<SummonProTpl>;
  }
}
