/*
 * Writes one attribute from a bare pair, where a missing type or type 0 means an empty place.
 */
import type { Pair } from "#client/game/resource/format/lists";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { fadeEmpty } from "./AttrEntry";
import { AttrType } from "./AttrType";

/** An attribute, or the place of one that is still missing. */
export class AttrCellMM extends ListCell<Partial<Pair>, { labName: Label; labAttr: Label }> {
  protected override render({ type, value }: Partial<Pair>): void {
    const { labName, labAttr } = this.parts;
    labName.text = type ? AttrType.toName(type, false) : "无属性";
    // A type without a value keeps its name and full opacity, and only the value becomes "?".
    labAttr.text = type && value !== undefined ? AttrType.toStr(type, value) : "?";
    fadeEmpty(this, !type);
  }
}
