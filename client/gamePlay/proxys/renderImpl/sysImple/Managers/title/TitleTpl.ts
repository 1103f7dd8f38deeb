import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { titleColumns } from "#client/gamePlay/rules/looks";

export class TitleTpl extends rowsOf(titleColumns) {}

declare global {
  interface TplRows {
    mydb_title_tbl: RowOf<TitleTpl>;
  }
}
