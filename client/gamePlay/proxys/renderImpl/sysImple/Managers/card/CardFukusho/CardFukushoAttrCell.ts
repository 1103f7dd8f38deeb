/*
 * Fills one row of a bracket with up to two attributes, both in the colour that the row brings.
 */
import type { Label } from "#engine/text/Label";
import { AttrType } from "../../attr/AttrType";
import { ListCell } from "../../Others/ListCell";
import type { PairRow } from "./CardFJCell";

/** One or two attributes in a line. */
export class CardFukushoAttrCell extends ListCell<PairRow, { labName: Label; labName1: Label }> {
  protected override render({ pairs, color }: PairRow): void {
    const { labName, labName1 } = this.parts;
    for (const [index, label] of [labName, labName1].entries()) {
      const pair = pairs[index];
      // An odd count leaves one pair in the last row: five attributes make rows of 2, 2 and 1, and
      // the second label is hidden.
      label.visible = pair !== undefined;
      if (pair) label.text = `${AttrType.toName(pair.type, false)}:${AttrType.toStr(pair.type, pair.value)}`;
      label.color = color;
    }
  }
}
