import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { milestone } from "#client/gamePlay/rules/rankTables";

export class RankAchTpl extends rowsOf(milestone) {}

declare global {
  interface TplRows {
    mydb_paihangbangchengjiu_tbl: RowOf<RankAchTpl>;
  }
}
