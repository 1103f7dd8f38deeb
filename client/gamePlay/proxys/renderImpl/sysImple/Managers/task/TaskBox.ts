import type { ScaleButton } from "#client/customUI/ScaleButton";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { claimState, showClaim } from "#sys/Managers/Others/showClaim";
import { SysRef } from "#sys/SysRef";
import { ItemTool } from "../item/ItemTool";
import { GameAction } from "../Others/GameAction";
import { ListCell } from "../Others/ListCell";
import { nameAdvert } from "../Others/nameAdvert";
import { DailyTaskCmd } from "./DailyTaskCmd";
import type { TaskEntry } from "./TaskEntry";

interface Parts {
  listRwd: List;
  labDesc: Label;
  proTask: ProgressBar;
  labProgress: Label;
  btnGet: ScaleButton;
  imgTip: Container;
  imgGet: Container;
  /** Gets the reward once more, for an advert. */
  btnAD: ScaleButton;
}

const REWARD = 106;
const MARGIN = 15;
/** The position of the advert on its host. */
const ADVERT = 2;

/** A target or an achievement: what it brings, how far it is, and the button that claims it or leads to where it is done. */
export class TaskBox extends ListCell<TaskEntry, Parts> {
  /** Where the texts end at the right side. */
  private _edge = 0;

  protected override prepare(): void {
    const { proTask, btnGet, btnAD } = this.parts;
    this._edge = proTask.x + proTask.width;
    btnGet.on("click", this, this.claimOrGo);
    btnAD.on("click", this, this.watchAdvert);
    nameAdvert(btnAD, "再领一次");
  }

  protected override render(entry: TaskEntry): void {
    const { tpl, value, canGet, hasGet } = entry;
    const { listRwd, labDesc, proTask, labProgress, btnGet, imgTip, imgGet, btnAD } = this.parts;
    const rewards = ItemTool.splitAsItems(tpl.rwd);
    const count = Math.min(value, tpl.cnt4Cpl);
    listRwd.array = rewards;
    labDesc.text = tpl.name;
    labProgress.text = `${count}/${tpl.cnt4Cpl}`;
    proTask.value = count / tpl.cnt4Cpl;
    const left = listRwd.x + rewards.length * (REWARD + listRwd.spaceX) + MARGIN;
    for (const part of [labDesc, proTask, labProgress]) Object.assign(part, { x: left, width: this._edge - left });

    const wait = tpl.gameactionID ? undefined : "未达成";
    showClaim(btnGet, imgTip, claimState(canGet, hasGet), { open: "前 往", ready: "领 取", wait });
    btnGet.visible = !hasGet;
    btnAD.visible = this.canDouble(entry);
    imgGet.visible = hasGet && !btnAD.visible;
  }

  /** Targets of the day are worth an advert, as long as the day has some. */
  private canDouble(entry: TaskEntry): boolean {
    if (entry.type !== 0 || entry.tpl.panelType !== 0 || !entry.hasGet || entry.look) return false;
    return PfApi.getMe().supportAd && SysRef.dailyTaskManager.leftCnt > 0;
  }

  private claimOrGo(): void {
    const { type, tpl, canGet } = this.dataSource!;
    if (!canGet) GameAction.doAction(tpl.gameactionID);
    else if (type === 1) SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_ACH, { nIndex: tpl.index });
    else SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_TASK, { theindex: tpl.index });
  }

  private watchAdvert(): void {
    const entry = this.dataSource!;
    if (!this.canDouble(entry)) return;
    const claim = () => SysRef.sendRpcNotice(DailyTaskCmd.REQ_CPL_TASK, { theindex: entry.tpl.index, useggtime: true });
    PfApi.getMe().showAd(ADVERT, "每日任务双倍", claim);
  }
}
