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
import { DailyTaskCmd } from "../../../task/DailyTaskCmd";
import { ActivityCmd } from "../../cmd/ActivityCmd";
import { type EventTask, isWaiting, progressText } from "../../EventTask";

/** Where tasks belong that aren't the festival's own, which decides how they are claimed. */
export const TombTask = { TARGET: 1, ACTIVITY: 2 } as const;

/** A task of spending during a festival, or one of another event. */
export interface FestTask extends EventTask {
  readonly type?: (typeof TombTask)[keyof typeof TombTask];
  /** The index of a target, or the line of an activity; `id` is the activity then. */
  readonly enum?: number;
}

interface Parts {
  listItem: List;
  btnGoto: ScaleButton;
  btnGet: ScaleButton;
  /** On the festival's own tasks that one was claimed, on others the dot of what can be. */
  imgHasGet: Container;
  labDesc: HtmlText;
  labPro: Label;
}

/** A task of an event: one button leads to where it is done, the other one claims its reward. */
export class FestTombCell extends ListCell<FestTask, Parts> {
  protected override prepare(): void {
    this.parts.btnGoto.on("click", this, () => GameAction.doAction(this.dataSource!.clip));
    this.parts.btnGet.on("click", this, this.claim);
  }

  protected override render(task: FestTask): void {
    const { type, desc, reward, canget, isget } = task;
    const { listItem, btnGoto, btnGet, imgHasGet, labDesc, labPro } = this.parts;
    listItem.array = ItemTool.splitAsItems(reward, "|", type === TombTask.ACTIVITY ? ":" : "_");
    listItem.gray = isget;
    labDesc.html = StrTools.formatHTML(desc);
    labPro.text = progressText(task);
    btnGoto.visible = !canget && !isget;
    btnGet.visible = isWaiting(task) || (type !== undefined && isget);
    btnGet.disabled = isget;
    btnGet.label = isget ? "已领取" : "领取";
    imgHasGet.visible = type === undefined ? isget : isWaiting(task);
  }

  private claim(): void {
    const { type, id, enum: index } = this.dataSource!;
    if (type === undefined) SysRef.sendRpcNotice(ActivityCmd.REQ_TOMB_GET, { nindex: id });
    else if (type === TombTask.TARGET) SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_TASK, { theindex: index });
    else SysRef.sendRpcNotice(ActivityCmd.REQ_GET_SUB_ACT_RWD, { mainid: id, subid: index, num: 1 });
  }
}
