/*
 * Draws one prize of the preview lists with its item and its chance.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { StarPrize } from "#client/gamePlay/rules/astrology";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";

/** A prize of the stars, and its chance. */
export class AstrologyPreviewCell extends ListCell<StarPrize, { imgQua: Container; labName: Label }> {
  protected override render({ type, value, weight }: StarPrize): void {
    const { imgQua, labName } = this.parts;
    UITools.showItem(imgQua, ItemTool.querySrvItems([{ itemid: type, itemcount: value }])[0]);
    // The weight counts hundredths of a percent, so 20 becomes 0.20% and 10000 would be certain.
    labName.text = `${(weight / 100).toFixed(2)}%`;
  }
}
