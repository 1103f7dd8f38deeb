import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { curioSuit } from "#client/gamePlay/rules/curios";

/** What so many curios of a suit bring. */
export class ChipSuitTpl extends rowsOf(curioSuit) {}

declare global {
  interface TplRows {
    mydb_gudongtaozhuang_tbl: RowOf<ChipSuitTpl>;
  }
}
