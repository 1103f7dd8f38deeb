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

/** Where a task belongs, which decides how it is claimed. */
export const TombTask = { TARGET: 1, ACTIVITY: 2 } as const;

/** Something to do during an event. */
export interface FestTask {
  readonly desc: string;
  readonly type: (typeof TombTask)[keyof typeof TombTask];
  readonly current: number;
  readonly condition: number;
  readonly reward: string;
  /** The action that leads to where it is done. */
  readonly clip: number;
  readonly isget: boolean;
  readonly canget: boolean;
  /** The index of a target, or the line of an activity. */
  readonly enum: number;
  /** The activity. */
  readonly id: number;
}

interface Parts {
  listItem: List;
  btnGoto: ScaleButton;
  btnGet: ScaleButton;
  /** Its dot: something can be claimed. */
  imgHasGet: Container;
  labDesc: HtmlText;
  labPro: Label;
}

/** What can be claimed stands first, what was claimed last. */
export const compareFestTasks = (a: FestTask, b: FestTask): number =>
  Number(a.isget) - Number(b.isget) || (a.isget ? 0 : Number(b.canget) - Number(a.canget));

export const isWaiting = ({ canget, isget }: FestTask): boolean => canget && !isget;

/** A task of an event: one button leads to where it is done, the other one claims its reward. */
export class FestTombCell extends ListCell<FestTask, Parts> {
  protected override prepare(): void {
    this.parts.btnGoto.on("click", this, () => GameAction.doAction(this.dataSource!.clip));
    this.parts.btnGet.on("click", this, this.claim);
  }

  protected override render(task: FestTask): void {
    const { type, desc, reward, current, condition, canget, isget } = task;
    const { listItem, btnGoto, btnGet, imgHasGet, labDesc, labPro } = this.parts;
    listItem.array = ItemTool.splitAsItems(reward, "|", type === TombTask.ACTIVITY ? ":" : "_");
    listItem.gray = isget;
    labDesc.html = StrTools.formatHTML(desc);
    labPro.text = `${Math.min(current, condition)}/${condition}`;
    btnGoto.visible = !canget && !isget;
    btnGet.visible = canget || isget;
    btnGet.disabled = isget;
    btnGet.label = isget ? "已领取" : "领取";
    imgHasGet.visible = isWaiting(task);
  }

  private claim(): void {
    const { type, id, enum: index } = this.dataSource!;
    if (type === TombTask.TARGET) SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_TASK, { theindex: index });
    else SysRef.sendRpcNotice(ActivityCmd.REQ_GET_SUB_ACT_RWD, { mainid: id, subid: index, num: 1 });
  }
}
