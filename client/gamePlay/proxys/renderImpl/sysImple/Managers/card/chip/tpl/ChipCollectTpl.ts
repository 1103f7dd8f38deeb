import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { curioSlot } from "#client/gamePlay/rules/curios";

/** The places of a cabinet. */
export class ChipCollectTpl extends rowsOf(curioSlot) {}

declare global {
  interface TplRows {
    mydb_gudongshoucang_tbl: RowOf<ChipCollectTpl>;
  }
}
