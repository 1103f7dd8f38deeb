/*
 * Writes an attribute's name and value into two labels and moves the second to the end of the
 * first.
 */
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { type AttrEntry, endOf, valueText } from "./AttrEntry";
import { AttrType } from "./AttrType";

/** An attribute's name with its value right behind it. */
export class AttrCellA extends ListCell<AttrEntry, { labName: Label; labAttr: Label }> {
  protected override render(entry: AttrEntry): void {
    const { labName, labAttr } = this.parts;
    labName.text = AttrType.toName(entry.type, false);
    labAttr.text = valueText(entry);
    // The name must be set first, as its text width decides where the value starts.
    labAttr.x = endOf(labName);
  }
}
