/*
 * Shows one offering with its number and a tick if it is the chosen one; a tap on the tick makes
 * it the choice.
 */
import type { CheckBox } from "#engine/controls/CheckBox";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { endOf } from "../../attr/AttrEntry";
import { ListCell } from "../../Others/ListCell";
import { CoinIcon, type CoinPicture } from "../../shop/CoinIcon";
import { type Offering, SAChaosTip } from "./SAChaosTip";

const GAP = 3;

/** An item that the beast of chaos can get. */
export class SAChaosCell extends ListCell<Offering, { icon: CoinPicture; labTips: Label; checkTips: CheckBox }> {
  protected override prepare(): void {
    this.parts.checkTips.on("click", this, this.choose);
  }

  protected override render({ item, num }: Offering): void {
    const { icon, labTips, checkTips } = this.parts;
    CoinIcon.of(icon).itemID = item;
    labTips.text = `数量：${num}`;
    checkTips.selected = item === SysRef.sacredAniManager.costItemId;
    // Placed after the text is set, since the label's end moves with the number's length.
    checkTips.x = endOf(labTips) + GAP;
  }

  private choose(): void {
    // The setter also redraws the beast's page. The tip itself is redrawn here, so its ticks match
    // the new choice before it closes.
    SysRef.sacredAniManager.costItemId = this.dataSource!.item;
    SAChaosTip.getMe().renderPanel();
    SAChaosTip.getMe().closeMe();
  }
}
