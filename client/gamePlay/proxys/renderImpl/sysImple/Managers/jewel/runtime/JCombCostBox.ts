/*
 * Draws a material as an icon with "owned/needed" below it. The base class gets a count of 1,
 * because the needed count goes into the cost label: 3 owned of 10 needed puts the 3 first.
 */
import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Label } from "#engine/text/Label";
import { type ClickableItem, IconGridNameCellL } from "../../Others/IconGridNameCellL";

/** A material of a treasure, with what the player has of it. */
export class JCombCostBox extends IconGridNameCellL<ClickableItem, { cost: Label }> {
  protected override readonly showsOwned = true;

  protected override render(item: ClickableItem): void {
    super.render({ ...item, dwCount: 1 });
    const owned = world.data.bag.getSpareCountByBaseId(item.dwBaseId);
    this.parts.cost.text = [owned, item.dwCount ?? 0].map(StrTools.getCurrencyStr).join("/");
  }
}
