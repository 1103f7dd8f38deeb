/*
 * Draws one chest of a list from its record and answers taps on it. Rendering turns the two flags
 * into the chest's look and its hopping; a tap reads the same record and either asks for the
 * reward or shows a preview. The cell doesn't change the flags itself, so a claimed chest looks
 * different only once it is rendered with a new record.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../../Others/ListCell";
import { claimState, showChest } from "../../../Others/showClaim";
import { ActivityCmd } from "../../cmd/ActivityCmd";
import { hopWhile } from "../../hopWhile";

export interface ChapterChest {
  readonly tpl: ActivityLine;
  readonly hasGet: boolean;
  /**
   * Not enough by itself: a chest is opened only while `hasGet` is still false.
   */
  readonly canGet: boolean;
}

/** A chest that hops while it can be opened. Otherwise a tap shows what is in it. */
export class MirrorRwdBox extends ListCell<
  ChapterChest,
  { labName: Label; imgTipRwd: Container; btnRwd: ScaleButton }
> {
  protected override prepare(): void {
    // it moves by itself, not under the finger
    this.parts.btnRwd.scaleTime = 0;
    this.parts.btnRwd.mouseEnabled = false;
    this.on("click", this, this.press);
  }

  protected override render({ tpl, canGet, hasGet }: ChapterChest): void {
    const { labName, imgTipRwd, btnRwd } = this.parts;
    labName.text = `第${tpl.subID}章`;
    showChest(btnRwd, imgTipRwd, claimState(canGet, hasGet));
    hopWhile(canGet && !hasGet, btnRwd);
  }

  private press(event: ClickEvent): void {
    event.stopPropagation();
    const { tpl, canGet, hasGet } = this.dataSource!;
    if (canGet && !hasGet) ActivityCmd.getSubActRwd(tpl.mainID, tpl.subID);
    else SysRef.mirrorAct.renderPreviewRwd(this);
  }
}
