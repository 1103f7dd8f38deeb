import type { Label } from "#engine/text/Label";
import { type AttrEntry, valueText } from "../../attr/AttrEntry";
import { AttrType } from "../../attr/AttrType";
import { ListCell } from "../ListCell";

/** An attribute's name with a colon, and its value, each where the scene puts it. */
export class AttrCellMH extends ListCell<AttrEntry, { labName?: Label; labAttr: Label }> {
  protected override render(entry: AttrEntry): void {
    const { labName, labAttr } = this.parts;
    if (labName) labName.text = `${AttrType.toName(entry.type, false)}:`;
    labAttr.text = valueText(entry);
  }
}
