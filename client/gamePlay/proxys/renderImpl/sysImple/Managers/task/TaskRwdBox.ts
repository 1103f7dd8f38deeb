/*
 * Draws one activity chest of a `TargetPage` and answers its click. Each render turns `canGet` and
 * `hasGet` into a claim state and sets the beckoning timer anew, so the movement follows the data.
 * The click reads the current `dataSource` and then claims, previews or only tells.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { pulse } from "../Others/runtime/pulse";
import { claimState, showChest } from "../Others/showClaim";
import { DailyTaskCmd } from "./DailyTaskCmd";
import type { Chest } from "./TargetPage";
import { isClaimable } from "./TaskEntry";

const PACE = 1000;
const [REST, GROWN] = [90, 92];

/** A chest on the bar of activity points. It moves while it can be opened; a click on one that can't shows what is in it. */
export class TaskRwdBox extends ListCell<Chest, { btnBox: ScaleButton; imgTipRwd: Container; labCnt: Label }> {
  protected override prepare(): void {
    this.parts.btnBox.on("click", this, this.open);
  }

  protected override render(chest: Chest): void {
    const { btnBox, imgTipRwd, labCnt } = this.parts;
    showChest(btnBox, imgTipRwd, claimState(chest.canGet, chest.hasGet));
    labCnt.text = chest.tpl.liveless;
    // A cell can be rendered again with another chest, so the old loop ends first; otherwise a
    // claimed chest would go on pulsing.
    timer.clear(this, this.beckon);
    if (isClaimable(chest)) timer.loop(PACE, this, this.beckon);
  }

  private beckon(): void {
    // 92 / 90 lets the button grow by about 2 percent.
    if (this.onStage) pulse(this.parts.btnBox, GROWN / REST, 200, 200);
  }

  private open(): void {
    const { tpl, canGet, hasGet } = this.dataSource!;
    // `hasGet` is asked first, because a claimed chest usually still has `canGet`: the points stay
    // above its threshold.
    if (hasGet) SendMsgTools.message("已领取过该奖励");
    else if (canGet) SysRef.sendRpcNotice(DailyTaskCmd.REQ_GET_LIVELESS, { tasktype: tpl.type });
    else SysRef.dailyTaskManager.renderSelectBox(this, tpl);
  }
}
