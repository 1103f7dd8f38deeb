/*
 * Shows an achievement of a formation array with its progress and reward. The tip flag of the task
 * steers both halves: render turns it into the look of the button, and goOn into what a press
 * does. A press changes nothing in the cell itself; it only sends the claim or starts the action.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../item/ItemTool";
import { GameAction } from "../../Others/GameAction";
import { ListCell } from "../../Others/ListCell";
import { DailyTaskCmd } from "../../task/DailyTaskCmd";
import { type ArrayTask, achievementOf } from "../zhenfa/FormationArrays";

interface Parts {
  desc: Label;
  /** Holds the reward. */
  ctn: Container;
  get: Button;
  tip: Container;
}

/** A task of a formation array: an achievement. */
export class ZhenFaTaskBox extends ListCell<ArrayTask, Parts> {
  protected override prepare(): void {
    this.parts.get.on("click", this, this.goOn);
  }

  protected override render({ id, done, count, claimed, tip: isReady }: ArrayTask): void {
    const { desc, ctn, get, tip } = this.parts;
    const row = achievementOf(id);
    // With done 3 and count 5 the text ends in "3/5".
    desc.text = `${row?.name} ${done}/${count}`;
    showClaim(get, tip, claimState(isReady, claimed), { claimed: "已完成" });
    // Only the first item of the reward is shown, however many the row lists.
    const [reward] = ItemTool.splitAsItems(row?.rwd);
    if (reward) UITools.showItem(ctn, reward);
  }

  /** Claims the reward, or leads to where the task is done. */
  private goOn(): void {
    const { id, tip } = this.dataSource!;
    // The server gets the task's id as nIndex. A task that isn't ready leads to its action
    // instead, with 0 when the row names none.
    if (tip) SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_ACH, { nIndex: id });
    else GameAction.doAction(achievementOf(id)?.gameactionID ?? 0);
  }
}
