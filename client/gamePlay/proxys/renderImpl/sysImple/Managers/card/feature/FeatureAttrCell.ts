/*
 * Writes one attribute as a name and a value with a plus sign.
 */
import type { Label } from "#engine/text/Label";
import type { AttrEntry } from "../../attr/AttrEntry";
import { AttrType } from "../../attr/AttrType";
import { ListCell } from "../../Others/ListCell";

const GAP = 6;

/** What a skin gives; bonuses are named by what they raise. */
export class FeatureAttrCell extends ListCell<AttrEntry, { labName: Label; labAttr: Label }> {
  protected override render({ type, value }: AttrEntry): void {
    const { labName, labAttr } = this.parts;
    labName.text = AttrType.toName(type, false, true);
    labAttr.text = `+${AttrType.toStr(type, value)}`;
    // Measured after the name is set, so the value follows it: a name 50 wide puts it 56 to the
    // right of the name's start.
    labAttr.x = labName.x + labName.textWidth + GAP;
  }
}
