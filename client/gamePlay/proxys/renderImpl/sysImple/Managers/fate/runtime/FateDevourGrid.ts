/*
 * Draws a fate on offer for devouring and reports clicks to FateDevourTip. The cell keeps no
 * choice of its own: it shows the entry's `select` and asks the tip to add or delete by `onlyId`.
 */
import type { Container } from "#engine/Container";
import { found } from "../../found";
import type { FoodEntry } from "../FateDevourTip";
import { FateGrid, showFrame } from "./FateGrid";

/** A fate that can be devoured; a click chooses it, or takes that back. */
export class FateDevourGrid extends FateGrid<FoodEntry, { select: Container }> {
  protected override render(entry: FoodEntry): void {
    super.render(entry);
    const { ctn, select, lev } = this.parts;
    showFrame(ctn, entry);
    select.visible = entry.select ?? false;
    if (lev) lev.color = "#87655e";
  }

  protected override levelOf({ tpl, data }: FoodEntry): string {
    return tpl?.isExpProp ? "经验运势" : `${data?.level}级${tpl?.name}`;
  }

  protected override onMouseClick(): void {
    const { data, select } = this.dataSource ?? {};
    const tip = found("FateDevourTip")?.getMe();
    // An empty cell has no `onlyId` to name, so a click on it does nothing.
    if (!data?.onlyId || !tip) return;
    if (select) tip.deleteItem(data.onlyId);
    else tip.addItem(data.onlyId);
  }
}
