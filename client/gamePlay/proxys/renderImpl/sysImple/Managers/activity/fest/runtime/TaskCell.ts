/*
 * Shows a task with its reward, text and progress, and gives it one button for two purposes. The
 * flags of the task decide both the look of the button, through showClaim, and what a press does:
 * claim the reward or go where the task is done.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../../../item/ItemTool";
import { GameAction } from "../../../Others/GameAction";
import { ListCell } from "../../../Others/ListCell";
import { claimState, showClaim } from "../../../Others/showClaim";
import { HuntTaskComd } from "../../cmd/HuntTaskComd";
import { type EventTask, progressText } from "../../EventTask";

interface Parts {
  oper: ScaleButton;
  desc: HtmlText;
  pro: Label;
  tip: Container;
  rwd: List;
}

/** A task of the adventure. Whoever has others of this look says how they are claimed. */
export class TaskCell extends ListCell<EventTask, Parts> {
  protected override prepare(): void {
    this.parts.oper.on("click", this, this.press);
  }

  protected override render(task: EventTask): void {
    const { oper, desc, pro, tip, rwd } = this.parts;
    rwd.array = ItemTool.splitAsItems(task.reward);
    desc.html = StrTools.formatHTML(task.desc);
    pro.text = progressText(task);
    showClaim(oper, tip, claimState(task.canget, task.isget));
  }

  private press(): void {
    // Read at the press, not when the listener was added, so one listener serves whatever task the
    // cell shows by then.
    const task = this.dataSource!;
    // Only canget leads to a claim; otherwise the press follows the task's clip.
    if (task.canget) this.claim(task);
    else GameAction.doAction(task.clip);
  }

  /**
   * Kept apart from press so that a subclass can send another command and keep the choice between
   * claiming and going.
   */
  protected claim({ id }: EventTask): void {
    SysRef.sendRpcNotice(HuntTaskComd.REQ_RWD, { taskid: id });
  }
}
