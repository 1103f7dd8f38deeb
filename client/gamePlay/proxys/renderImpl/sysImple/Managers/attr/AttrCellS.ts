import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { type AttrEntry, endOf, valueText } from "./AttrEntry";
import { AttrType } from "./AttrType";

const GAP = 10;

/** An attribute's name with a colon, its value right behind it, and perhaps something that follows both. */
export class AttrCellS extends ListCell<AttrEntry, { labName: Label; labAttr: Label; add?: Container }> {
  protected override render(entry: AttrEntry): void {
    const { labName, labAttr, add } = this.parts;
    labName.text = `${AttrType.toName(entry.type, false)}:`;
    labAttr.text = valueText(entry);
    labAttr.x = endOf(labName);
    if (add) add.x = endOf(labAttr) + GAP;
  }
}
