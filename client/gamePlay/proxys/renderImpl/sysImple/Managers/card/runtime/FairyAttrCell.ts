import type { Label } from "#engine/text/Label";
import type { AttrEntry } from "../../attr/AttrEntry";
import { AttrType } from "../../attr/AttrType";
import { ListCell } from "../../Others/ListCell";

const GAP = 2;

/** An attribute of an artifact: its name, and the value right behind. */
export class FairyAttrCell extends ListCell<AttrEntry, { labName: Label; labAttr: Label }> {
  protected override render({ type, value }: AttrEntry): void {
    const { labName, labAttr } = this.parts;
    labName.text = AttrType.toName(type, false);
    labAttr.text = AttrType.toStr(type, value);
    labAttr.x = labName.x + labName.textWidth + GAP;
  }
}
