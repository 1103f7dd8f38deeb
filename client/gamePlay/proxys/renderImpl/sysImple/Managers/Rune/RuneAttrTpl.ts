import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { stoneKind } from "#client/gamePlay/rules/stones";

/** The kinds of divine stones. */
export class RuneAttrTpl extends rowsOf(stoneKind) {}

declare global {
  interface TplRows {
    mydb_fuwenshuxing_tbl: RowOf<RuneAttrTpl>;
  }
}
