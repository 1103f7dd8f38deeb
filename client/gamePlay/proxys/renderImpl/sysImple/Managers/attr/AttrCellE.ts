import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { type AttrEntry, captionOf, joinLine, valueText } from "./AttrEntry";

/** An attribute with a remark of its own. */
interface MarkedAttr extends AttrEntry {
  markAttr?: { text?: string; color?: string; lev: number };
}

const FULL_LEVEL = 10;

/** An attribute of equipment, which a mark may raise; grey while the mark's level is too low. */
export class AttrCellE extends ListCell<MarkedAttr, { labName: Label; labAttr: Label; markAttr: Label }> {
  protected override render(entry: MarkedAttr): void {
    const { labName, labAttr, markAttr } = this.parts;
    const mark = entry.markAttr?.text && entry.markAttr.color ? entry.markAttr : undefined;
    labName.text = captionOf(entry);
    labAttr.text = valueText(entry);
    joinLine(labName, labAttr);
    labName.color = labAttr.color = mark && mark.lev < FULL_LEVEL ? "#878787" : "#ffffff";
    markAttr.visible = mark !== undefined;
    markAttr.text = mark?.text;
    markAttr.color = mark?.color ?? markAttr.color;
  }
}
