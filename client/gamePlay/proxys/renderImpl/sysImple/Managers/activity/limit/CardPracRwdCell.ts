/*
 * Draws the chest of one chapter and decides what a press on it does. The page works out canGet
 * and hasGet and hands them over with the template and the items; the cell only reads them.
 */
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { claimState, showChest } from "../../Others/showClaim";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hopWhile } from "../hopWhile";
import type { ChapterChest } from "./trialStage";

/** The chest of a chapter, which hops while it can be opened. */
export class CardPracRwdCell extends ListCell<ChapterChest, { labName: Label; imgTipRwd: Container; btnRwd: Picture }> {
  protected override prepare(): void {
    this.parts.btnRwd.on("click", this, this.clicked);
  }

  protected override render({ tpl, canGet, hasGet }: ChapterChest): void {
    const { labName, imgTipRwd, btnRwd } = this.parts;
    labName.text = `第${tpl.subID}章`;
    showChest(btnRwd, imgTipRwd, claimState(canGet, hasGet));
    // canGet alone isn't enough: a chest that has been emptied must stand still.
    hopWhile(canGet && !hasGet, btnRwd);
  }

  /**
   * A chest that is ready is claimed from the server. One that is still closed or already emptied
   * shows its contents through the page instead, which leaves the preview open for clicks on a
   * target named "btnRwd".
   */
  private clicked(): void {
    const { tpl, canGet, hasGet } = this.dataSource!;
    if (canGet && !hasGet) ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
    else SysRef.newCardFrame.cardPrac.renderRwd(this.dataSource!);
  }
}
