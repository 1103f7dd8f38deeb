import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { timedPassTask } from "#client/gamePlay/rules/passTasks";

export class TimeZLTpl extends rowsOf(timedPassTask) {}

declare global {
  interface TplRows {
    mydb_xianshizhanlingrenwu_tbl: RowOf<TimeZLTpl>;
  }
}
