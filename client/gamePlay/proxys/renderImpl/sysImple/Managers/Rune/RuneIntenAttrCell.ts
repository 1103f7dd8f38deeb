import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { type AttrEntry, captionOf, endOf, valueText } from "../attr/AttrEntry";
import { ListCell } from "../Others/ListCell";
import { markNew } from "./newMark";

/** An attribute; or with type 0 a text, with -1 one that chance will bring. */
export interface RuneAttrEntry extends AttrEntry {
  desc?: string;
  isnew?: boolean;
  /** How near it comes to the best value. */
  per?: string;
}

const GAP = 5;
const RANDOM = -1;

/** An attribute of a divine stone, marked when it is new. */
export class RuneIntenAttrCell extends ListCell<
  RuneAttrEntry,
  { labName: Label; labAttr: Label; imgNew: Container; per?: Label }
> {
  protected override render(entry: RuneAttrEntry): void {
    const { labName, labAttr, imgNew, per } = this.parts;
    const isText = entry.type <= 0;
    labName.text = entry.type === RANDOM ? "随机属性" : isText ? entry.desc : captionOf(entry);
    labAttr.text = isText ? "" : valueText(entry);
    labAttr.x = endOf(labName) + GAP;
    if (per) per.text = entry.per;
    markNew(imgNew, endOf(isText ? labName : labAttr) + GAP, entry.isnew);
  }
}
