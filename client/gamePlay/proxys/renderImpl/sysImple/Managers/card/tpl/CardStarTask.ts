import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { starTask } from "#client/gamePlay/rules/heroTables";

/** The tasks that lead heroes to their next star. */
export class CardStarTask extends rowsOf(starTask) {}

declare global {
  interface TplRows {
    mydb_shengxingrenwu_tbl: RowOf<CardStarTask>;
  }
}
