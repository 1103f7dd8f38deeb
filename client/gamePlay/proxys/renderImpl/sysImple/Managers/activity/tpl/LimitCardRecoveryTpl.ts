import type { RowOf } from "#client/game/resource/pattern/resource/templates/columns";
import { limitedRollBack } from "#client/gamePlay/rules/heroTables";
import { rowsForCamps } from "../../palace/rowsForCamps";

/** What heroes of a star give back when they begin anew during an activity. */
export class LimitCardRecoveryTpl extends rowsForCamps(limitedRollBack) {}

declare global {
  interface TplRows {
    mydb_xianshihuitui_tbl: RowOf<LimitCardRecoveryTpl>;
  }
}
