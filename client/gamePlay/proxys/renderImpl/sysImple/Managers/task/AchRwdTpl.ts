import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { achievementChest } from "#client/gamePlay/rules/taskTables";

export class AchRwdTpl extends rowsOf(achievementChest) {}

declare global {
  interface TplRows {
    mydb_chengjiumubiao_tbl: RowOf<AchRwdTpl>;
  }
}
