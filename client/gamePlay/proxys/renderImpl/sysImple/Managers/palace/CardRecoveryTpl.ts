import type { RowOf } from "#client/game/resource/pattern/resource/templates/columns";
import { rollBack } from "#client/gamePlay/rules/heroTables";
import { rowsForCamps } from "./rowsForCamps";

/** What heroes of a star give when they are turned back. */
export class CardRecoveryTpl extends rowsForCamps(rollBack) {}

declare global {
  interface TplRows {
    mydb_yingxionghuitui_tbl: RowOf<CardRecoveryTpl>;
  }
}
