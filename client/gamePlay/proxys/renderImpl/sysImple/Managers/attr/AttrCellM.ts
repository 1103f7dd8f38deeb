/*
 * Writes one attribute, or dimmed placeholder texts when its entry is marked as empty.
 */
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { type AttrEntry, fadeEmpty, valueText } from "./AttrEntry";
import { AttrType } from "./AttrType";

/** An attribute, or the place of one that is missing. */
export class AttrCellM extends ListCell<AttrEntry, { labName?: Label; labAttr: Label }> {
  protected override render(entry: AttrEntry): void {
    const { labName, labAttr } = this.parts;
    // Some layouts of this cell have no label for the name; the value is shown all the same.
    if (labName) labName.text = entry.empty ? "无属性" : AttrType.toName(entry.type, false);
    labAttr.text = entry.empty ? "?" : valueText(entry);
    fadeEmpty(this, entry.empty === true);
  }
}
