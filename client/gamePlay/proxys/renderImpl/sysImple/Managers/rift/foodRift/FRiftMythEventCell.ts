/*
 * Fills one row of the choices in a meeting with its answer and, unless it is free, its price.
 */
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import { CoinType } from "../../shop/CoinType";
import type { ChoiceRow } from "./FRiftTaskTpl";

/** Something that the player can do when he meets somebody. */
export class FRiftMythEventCell extends ListCell<ChoiceRow, { labCost: Label; imgCost: Picture; labContent: Label }> {
  protected override render({ answer, cost }: ChoiceRow): void {
    const { labCost, imgCost, labContent } = this.parts;
    labContent.text = answer;
    labCost.visible = imgCost.visible = cost !== "0";
    if (cost === "0") return;
    // A cost is written as currency and amount: `3_50` shows 50 beside the icon of coin 3. `0`
    // alone means free.
    const [currency, amount] = cost.split("_");
    labCost.text = `需要消耗 ${amount}`;
    imgCost.skin = CoinType.getCoinIcon(Number(currency));
  }
}
