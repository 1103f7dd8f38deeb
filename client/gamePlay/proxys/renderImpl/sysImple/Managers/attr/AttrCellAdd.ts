/*
 * Joins name and value in a single label.
 */
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { type AttrEntry, valueText } from "./AttrEntry";
import { AttrType } from "./AttrType";

/** What an attribute gains, in few words: "暴击+2.5%". */
export class AttrCellAdd extends ListCell<AttrEntry, { labAttr: Label }> {
  protected override render(entry: AttrEntry): void {
    // The cut keeps labels short: a name of four characters such as "物理吸血" becomes "物理".
    this.parts.labAttr.text = `${AttrType.toName(entry.type, false).slice(0, 2)}+${valueText(entry)}`;
  }
}
