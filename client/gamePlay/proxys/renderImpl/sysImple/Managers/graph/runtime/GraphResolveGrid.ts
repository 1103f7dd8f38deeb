/*
 * Lets the player mark inscriptions to be resolved. The choice itself is kept in GraphResolveTip;
 * the cell only asks it and shows the answer.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import { found } from "../../found";
import { GraphBagGrid } from "./GraphBagGrid";

/** An inscription that can become ink: its box chooses it, the rest tells more about it. */
export class GraphResolveGrid extends GraphBagGrid<{ checkBox: CheckBox; select: Container }> {
  protected override prepare(): void {
    super.prepare();
    this.parts.select.visible = false;
    // The box doesn't tick itself; `onClick2` sets it.
    this.parts.checkBox.toggles = false;
  }

  protected override onClick({ target }: ClickEvent): void {
    if (target === this.parts.checkBox) this.onClick2();
    else if (this.dataSource) found("GraphTips")?.getMe().openHideBtn(this.dataSource);
  }

  private onClick2(): void {
    const tip = found("GraphResolveTip")?.getMe();
    const id = this.dataSource?.onlyId;
    if (!tip || !id) return;
    if (tip.isSelected(id)) tip.delSelect(id);
    else tip.addSelect(id);
    // Read back from the tip, not flipped, so the box stays right even if the tip didn't take the
    // id.
    this.parts.checkBox.selected = tip.isSelected(id);
  }
}
