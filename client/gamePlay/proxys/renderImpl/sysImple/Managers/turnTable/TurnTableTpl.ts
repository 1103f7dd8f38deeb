import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { luckRow, slotOdds, wheelRow } from "#client/gamePlay/rules/wheelTables";

export class TurnTableTpl extends rowsOf(wheelRow) {}
export class TurnTableRwdTpl extends rowsOf(luckRow) {}
export class TurnTablePreTpl extends rowsOf(slotOdds) {}

declare global {
  interface TplRows {
    mydb_zhuanpanwupin_tbl: RowOf<TurnTableTpl>;
    mydb_zhuanpanjifen_tbl: RowOf<TurnTableRwdTpl>;
    mydb_zhuanpanjiangliyulan_tbl: RowOf<TurnTablePreTpl>;
  }
}
