import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { activityLine } from "#client/gamePlay/rules/activityTables";

export class ActivitySubTpl extends rowsOf(activityLine) {}

declare global {
  interface TplRows {
    mydb_huodongzi_tbl: RowOf<ActivitySubTpl>;
  }
}
