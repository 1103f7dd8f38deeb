import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { targetChest } from "#client/gamePlay/rules/taskTables";

export class TaskRwdTpl extends rowsOf(targetChest) {}

declare global {
  interface TplRows {
    mydb_meirijiangli_tbl: RowOf<TaskRwdTpl>;
  }
}
