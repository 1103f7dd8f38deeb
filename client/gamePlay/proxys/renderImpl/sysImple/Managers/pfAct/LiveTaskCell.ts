/*
 * Draws one live task and lets its button do what the task needs next. The list hands the entry to
 * render, and a tap reads it back from dataSource, so it acts on the task the cell holds at that
 * moment. Whether a stream runs is asked of the live manager at the tap.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";
import { DailyTaskCmd } from "../task/DailyTaskCmd";
import type { TargetEntry } from "../task/TaskEntry";

interface Parts {
  labReqDesc: HtmlText;
  listItem: List;
  labProg: Label;
  btnOper: ScaleButton;
}

/** Something to do in a live stream. Its button claims the reward, leads to where it is done, or begins a stream first. */
export class LiveTaskCell extends ListCell<TargetEntry, Parts> {
  protected override prepare(): void {
    this.parts.btnOper.on("click", this, this.claimOrGo);
  }

  protected override render({ tpl, value, canGet, hasGet }: TargetEntry): void {
    const { labReqDesc, listItem, labProg, btnOper } = this.parts;
    labReqDesc.html = StrTools.formatHTML(tpl.name);
    listItem.array = ItemTool.splitAsItems(tpl.rwd);
    // Stops at the target: 11 minutes for a task of 10 show as 10/10.
    labProg.text = `${Math.min(value, tpl.cnt4Cpl)}/${tpl.cnt4Cpl}`;
    showClaim(btnOper, undefined, claimState(canGet, hasGet));
  }

  private claimOrGo(): void {
    const { tpl, canGet } = this.dataSource!;
    // Claiming is asked first, so a finished task can still be claimed after the stream has ended.
    // For the others a stream must run before the player is sent off, or what he does wouldn't
    // count.
    if (canGet) SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_TASK, { theindex: tpl.index });
    else if (SysRef.liveManager.isLive) GameAction.doAction(tpl.gameactionID);
    else SysRef.liveManager.startLive();
  }
}
