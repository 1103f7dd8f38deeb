/*
 * Draws one row of a reward list and answers its buttons. Two shapes of data come in, told apart
 * by the presence of `treeIndex`; both fill title, progress and items through `showWay`, then the
 * buttons are set from two facts, reached and taken. Stage rewards in a cell that has `btnAD` go
 * through `showAdvert` instead of `showState`. A click sends a request or changes the screen but
 * alters no flag, so the row looks the same until it is rendered with newer data.
 */
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../../found";
import type { ItemInfo } from "../../item/ItemInfo";
import { ItemTool } from "../../item/ItemTool";
import { ListCell } from "../../Others/ListCell";
import { nameAdvert } from "../../Others/nameAdvert";
import { CombatCmd } from "../CombatCmd";
import { CombatType } from "../CombatType";
import { askAdventure } from "./askAdventure";

/** A chest for so many stages. */
export interface StageReward {
  tpl: TplRows["mydb_maoxianjieduanjiangli_tbl"];
  got: boolean;
  /** The reward was taken for an advert. */
  adGot: boolean;
}

/** What a level of the peach garden brings. */
export interface PeachReward {
  treeIndex: number;
  curIndex: number;
  reqLev: number;
  curLev: number;
  rwd: readonly ItemInfo[];
  hasGet: boolean;
}

interface Parts {
  btnGet: Button;
  btnGoto: Container;
  /** Only where adverts are watched for it. */
  btnAD?: Button;
  labReqDesc: Label;
  listItems: List;
  labGotTip: Container;
  prog: ProgressBar;
  labProg: Label;
}

/** The place of these adverts. */
const ADVERT = 5;
const PEACH_REWARD = "7.27";

/** A reward for the way that the player has come, with the button that gets it or leads on. */
export class StageRwdCell extends ListCell<StageReward | PeachReward, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render(data: StageReward | PeachReward): void {
    if ("treeIndex" in data) {
      this.showWay(`通关${data.reqLev}级`, data.curLev, data.reqLev, data.rwd);
      return this.showState(data.curLev >= data.reqLev, data.hasGet);
    }
    const { reqStage, rwdInfo } = data.tpl;
    // Until the server has told the progress there is no info, and 0 stages count as cleared.
    const cleared = SysRef.stageRwdManager.insInfo?.finishedroundindex ?? 0;
    this.showWay(`通关${reqStage}关`, cleared, reqStage, ItemTool.splitAsItems(rwdInfo));
    if (this.parts.btnAD) this.showAdvert(cleared >= reqStage, data.adGot);
    else this.showState(cleared >= reqStage, data.got);
  }

  private showWay(title: string, done: number, needed: number, items: readonly ItemInfo[]): void {
    const { labReqDesc, labProg, prog, listItems } = this.parts;
    labReqDesc.text = title;
    labProg.text = `${done}/${needed}`;
    // The bar stops at full while the label counts on: 8 stages of 3 give the value 1 beside
    // "8/3".
    prog.value = Math.min(1, done / needed);
    listItems.array = items;
  }

  /**
   * Exactly one of the three is visible: the way there, the button to take it, or the note that it
   * was taken.
   */
  private showState(isReached: boolean, isTaken: boolean): void {
    const { btnGet, btnGoto, labGotTip } = this.parts;
    btnGoto.visible = !isReached;
    btnGet.visible = isReached && !isTaken;
    labGotTip.visible = isReached && isTaken;
  }

  /**
   * Needs `btnAD`, which `render` checks before the call. The advert button stands for what can be
   * taken, so `btnGet` appears here just as a disabled mark of what was taken.
   */
  private showAdvert(isReached: boolean, isTaken: boolean): void {
    const { btnGet, btnGoto, btnAD, labGotTip } = this.parts;
    btnGoto.visible = !isReached;
    labGotTip.visible = false;
    btnAD!.visible = isReached && !isTaken && PfApi.getMe().supportAd;
    nameAdvert(btnAD!);
    btnGet.visible = isReached && isTaken;
    btnGet.disabled = isTaken;
    btnGet.label = isTaken ? "已领取" : "领取";
  }

  private clicked({ target }: ClickEvent): void {
    const { dataSource: data, parts } = this;
    // A cell without data ignores clicks.
    if (!data) return;
    if (target === parts.btnGet) this.take(data);
    if (target === parts.btnGoto) this.goOn(data);
    if (target === parts.btnAD) this.watch();
  }

  private take(data: StageReward | PeachReward): void {
    // The server is sent `curIndex`, not the `treeIndex` that marks this kind of data.
    if ("treeIndex" in data) SysRef.sendRpcNotice(PEACH_REWARD, { index: data.curIndex });
    else askAdventure({ opttype: CombatType.STEP, param: data.tpl.id });
  }

  private goOn(data: StageReward | PeachReward): void {
    if ("treeIndex" in data) found("PeachRwdPanel")?.getMe().closeMe();
    else SysRef.funEntranceManager.changeUI2CombatMode();
  }

  /** Whatever button is pressed, the lowest chest comes first. */
  private watch(): void {
    // The index comes from the panel, not from this row, and is fixed before the advert starts.
    // Without a panel, or with index 0, nothing is shown or asked for; the request itself waits
    // for the advert's callback.
    const index = found("ActADTipPanel")?.getMe().adIndex;
    if (!index || !PfApi.getMe().supportAd) return;
    PfApi.getMe().showAd(ADVERT, "关卡奖励", () => SysRef.sendRpcNotice(CombatCmd.REQ_STAGE_AD_RWD, { index }));
  }
}
