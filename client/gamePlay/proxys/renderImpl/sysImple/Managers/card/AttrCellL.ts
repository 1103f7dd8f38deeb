import type { Label } from "#engine/text/Label";
import { type AttrEntry, fadeEmpty } from "../attr/AttrEntry";
import { AttrCell } from "../Others/AttrCell";

/** An attribute in a list with places for more than there are. */
export class AttrCellL extends AttrCell {
  protected override showData(entry: AttrEntry | undefined): void {
    super.showData(entry);
    fadeEmpty(this, !entry);
    if (entry) return;
    const { labName, labAttr } = this.parts as { labName: Label; labAttr: Label };
    labName.text = "无属性";
    labAttr.text = "?";
  }
}
