import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { activityRow } from "#client/gamePlay/rules/activityTables";

export class ActivityMainTpl extends rowsOf(activityRow) {}

declare global {
  interface TplRows {
    mydb_huodongzhu_tbl_utf8: RowOf<ActivityMainTpl>;
  }
}
