/*
 * Fills one row with an attribute's name and its value as text, both made by AttrType from the
 * same type. joinLine gets the two labels last, once their new texts are set.
 */
import type { Pair } from "#client/game/resource/format/lists";
import type { Label } from "#engine/text/Label";
import { joinLine } from "../../../attr/AttrEntry";
import { AttrType } from "../../../attr/AttrType";
import { ListCell } from "../../../Others/ListCell";

/** An attribute that a hero has by his curios. */
export class AttrCell extends ListCell<Pair, { labName: Label; labAttr: Label }> {
  protected override render({ type, value }: Pair): void {
    const { labName, labAttr } = this.parts;
    labName.text = AttrType.toName(type, false);
    labAttr.text = AttrType.toStr(type, value);
    joinLine(labName, labAttr);
  }
}
