/*
 * Writes one attribute as its name and value, or says that there is none.
 */
import type { Pair } from "#client/game/resource/format/lists";
import type { Label } from "#engine/text/Label";
import { fadeEmpty } from "../../attr/AttrEntry";
import { AttrType } from "../../attr/AttrType";
import { ListCell } from "../../Others/ListCell";

/** What a deputy gives: "攻击:120". */
export class CardFukushoAttr extends ListCell<Partial<Pair>, { labAttr: Label }> {
  /**
   * Lists without attributes pass an empty object, so a missing `type` is an expected case and not
   * an error.
   */
  protected override render({ type, value = 0 }: Partial<Pair>): void {
    this.parts.labAttr.text = type ? `${AttrType.toName(type, false)}:${AttrType.toStr(type, value)}` : "无属性";
    fadeEmpty(this, !type);
  }
}
