import type { Label } from "#engine/text/Label";
import { type AttrEntry, endOf } from "../../attr/AttrEntry";
import { AttrCell } from "../../Others/AttrCell";

const GAP = 10;

/** An attribute of a relic, with what the one that is fused into it adds: "攻击: 900 +300". */
export class RelicAttrCell extends AttrCell {
  protected override render(entry: AttrEntry & { more?: string }): void {
    super.render(entry);
    const more = this.getChildByName<Label>("labMore");
    if (!more) return;
    more.text = entry.more ?? "";
    more.x = endOf(this.parts.labAttr) + GAP;
  }
}
