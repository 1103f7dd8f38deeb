import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { target } from "#client/gamePlay/rules/taskTables";

export class DailyTaskTpl extends rowsOf(target) {}

declare global {
  interface TplRows {
    mydb_meirimubiao_tbl: RowOf<DailyTaskTpl>;
  }
}
