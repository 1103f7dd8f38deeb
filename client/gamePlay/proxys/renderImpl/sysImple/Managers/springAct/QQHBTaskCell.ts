/*
 * Draws one row of the event's task list and sends a claim through the manager when its button is
 * pressed. The button's look and the hint mark both follow from the task's state, which the
 * server's messages replace.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../Others/ListCell";
import { isClaimed, isWaiting, type TaskEntry } from "./TaskEntry";

interface Parts {
  labName: Label;
  labDesc: Label;
  labRMB: Label;
  labProg: Label;
  btnOper: ScaleButton;
  imgTipGetRwd: Container;
}

const skins = {
  claimed: getFullResUrl("uiAtlasClip", "shouq", "sbtn_ylq.png"),
  waiting: getFullResUrl("uiAtlasClip", "shouq", "sbtn_lq.png"),
  open: getFullResUrl("uiAtlasClip", "shouq", "sbtn_dlq.png"),
};

/** A task that pays cash. The server answers for its button, also when there is nothing to claim. */
export class QQHBTaskCell extends ListCell<TaskEntry, Parts> {
  protected override prepare(): void {
    // The task is read at the press, not when the handler is set, so a cell that has been given
    // another task claims that one.
    this.parts.btnOper.on("click", this, () => SysRef.qqHBManager.claim(this.dataSource!.tpl.id));
  }

  protected override render(task: TaskEntry): void {
    const { labName, labDesc, labRMB, labProg, btnOper, imgTipGetRwd } = this.parts;
    const { name, desc, rwdRMB, reqNum } = task.tpl;
    labName.text = name;
    labDesc.text = desc;
    labRMB.text = `${rwdRMB / 100}元`;
    labProg.text = `${task.ins.val3}/${reqNum}`;
    // Claimed goes first; a task at 3/3 with val2 still 0 is waiting, one at 0/3 is open.
    btnOper.skin = isClaimed(task) ? skins.claimed : isWaiting(task) ? skins.waiting : skins.open;
    imgTipGetRwd.visible = isWaiting(task);
  }
}
