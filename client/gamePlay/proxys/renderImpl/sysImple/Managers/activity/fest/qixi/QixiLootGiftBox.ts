/*
 * Shows a prize's icon with its count, and its chance as a percentage.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { BagPrize } from "#client/gamePlay/rules/luckyBags";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../../Others/ListCell";

/** A prize of a pool, with its chance. */
export class QixiLootGiftBox extends ListCell<BagPrize, { imgQua: Container; labName: Label }> {
  protected override render({ item, count, chance }: BagPrize): void {
    UITools.fillIcon2Ctn(item, this.parts.imgQua, count);
    // The chance is held in hundredths of a percent: 1250 becomes "12.50%", and 5 becomes "0.05%".
    this.parts.labName.text = `${(chance / 100).toFixed(2)}%`;
  }
}
