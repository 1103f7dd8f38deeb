import { type RowOf, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";
import { relicRefinement } from "#client/gamePlay/rules/relics";

/** How far each relic can be refined. */
export class RelicRefineTpl extends rowsOf(relicRefinement) {}

declare global {
  interface TplRows {
    mydb_shenqijinglian_tbl: RowOf<RelicRefineTpl>;
  }
}
