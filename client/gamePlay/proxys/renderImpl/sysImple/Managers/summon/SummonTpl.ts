import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { drawRow } from "#client/gamePlay/rules/drawTables";

export class SummonTpl extends rowsOf(drawRow) {}

declare global {
  interface TplRows {
    mydb_lotterycontrol_tbl: RowOf<SummonTpl>;
  }
}
