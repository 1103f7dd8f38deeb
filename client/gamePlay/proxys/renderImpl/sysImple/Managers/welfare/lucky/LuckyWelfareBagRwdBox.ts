/*
 * Draws one possible prize as an item picture with its count and its chance in percent.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { BagPrize } from "#client/gamePlay/rules/luckyBags";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

/** Something that a bag may hold, with its odds. */
export class LuckyWelfareBagRwdBox extends ListCell<BagPrize, { imgIcon: Container; labRate: Label }> {
  protected override render({ item, count, chance }: BagPrize): void {
    const [prize] = ItemTool.querySrvItems([{ itemid: item, itemcount: count }]);
    UITools.showItem(this.parts.imgIcon, prize);
    // The chance counts hundredths of a percent: 1250 is shown as 12.50%, and 5 as 0.05%.
    this.parts.labRate.text = `${(chance / 100).toFixed(2)}%`;
  }
}
