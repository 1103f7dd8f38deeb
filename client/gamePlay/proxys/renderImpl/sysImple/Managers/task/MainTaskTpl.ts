import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { questTask } from "#client/gamePlay/rules/taskTables";

export class MainTaskTpl extends rowsOf(questTask) {}

declare global {
  interface TplRows {
    mydb_task_tbl: RowOf<MainTaskTpl>;
  }
}
