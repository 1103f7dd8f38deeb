import { int, type RowOf, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What the player can choose from a box. */
export class SelectBoxTpl extends rowsOf({
  /** The box's item. */
  id: int("宝箱ID"),
  items: text("道具奖励"),
}) {}

declare global {
  interface TplRows {
    mydb_OptionsBox_tbl: RowOf<SelectBoxTpl>;
  }
}
