/*
 * Shows one chest of a list and lets it be pressed. The flags canGet and hasGet choose the look in
 * render, and on a press the same two decide between asking the server for the reward and only
 * showing what is inside.
 */
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { claimState, showChest } from "../../Others/showClaim";
import { ActivityCmd } from "../cmd/ActivityCmd";

/** A chest that opens when enough of its pack are sold. */
export interface Chest {
  readonly tpl: ActivityLine;
  readonly canGet: boolean;
  readonly hasGet: boolean;
}

/** A chest above the bar of what was sold. */
export class GiftBox extends ListCell<Chest, { btnRwd: Button; imgTipRwd: Container; labCnt: Label }> {
  protected override prepare(): void {
    this.parts.btnRwd.on("click", this, this.pressed);
  }

  protected override render({ tpl, canGet, hasGet }: Chest): void {
    const { btnRwd, imgTipRwd, labCnt } = this.parts;
    showChest(btnRwd, imgTipRwd, claimState(canGet, hasGet));
    labCnt.text = tpl.param1;
  }

  private pressed(): void {
    const { tpl, canGet, hasGet } = this.dataSource!;
    // Only a chest that is earned and not yet emptied sends a claim; a locked or an emptied one
    // shows its rewards beside the button instead.
    if (canGet && !hasGet) ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
    else SysRef.allGift.showRwd(this.dataSource!, this.parts.btnRwd);
  }
}
