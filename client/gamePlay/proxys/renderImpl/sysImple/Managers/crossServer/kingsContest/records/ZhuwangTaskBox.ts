/*
 * Shows a daily task with its progress, text and rewards, and a button whose look and effect both
 * follow the claim state. The click handler is set up in prepare, apart from render, and reads
 * dataSource at the moment of the click. So it acts on the task that the cell holds then.
 */
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { readPairs } from "#client/game/resource/format/lists";
import type { ContestTask } from "#client/gamePlay/rules/kingsContest";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { fitRewards } from "../../../arena/fitRewards";
import { ListCell } from "../../../Others/ListCell";
import { type ClaimState, showClaim } from "../../../Others/showClaim";
import { ZhuwangManager } from "../ZhuwangManager";

/** A task of the day, and how it stands. */
export interface ContestGoal {
  task: ContestTask;
  count: number;
  state: ClaimState;
}

interface Parts {
  labPoint: Label;
  htmlDesc: HtmlText;
  listItem: List;
  btnOper: Button;
}

/** A task of the day with its rewards. */
export class ZhuwangTaskBox extends ListCell<ContestGoal, Parts> {
  protected override prepare(): void {
    this.parts.btnOper.on("click", this, () => {
      const { task, state } = this.dataSource!;
      // Only a ready task sends a claim, with its index; in any other state the button closes the
      // task screen.
      if (state === "ready") SysRef.zhuwang.queryZhuwangZhengba(ZhuwangManager.TASK, task.index);
      else SysRef.zhuwangTask.closeMe();
    });
  }

  protected override render({ task, count, state }: ContestGoal): void {
    const { labPoint, htmlDesc, listItem, btnOper } = this.parts;
    // The count is capped for display: 7 of 5 reads "5/5", while 3 of 5 reads "3/5".
    labPoint.text = `${Math.min(count, task.taskCondition)}/${task.taskCondition}`;
    htmlDesc.html = StrTools.formatHTML(task.taskStr);
    fitRewards(listItem, readPairs(task.taskRwd));
    showClaim(btnOper, undefined, state);
  }
}
