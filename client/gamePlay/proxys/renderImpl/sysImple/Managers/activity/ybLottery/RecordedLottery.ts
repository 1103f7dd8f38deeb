import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Scene } from "#engine/scene/Scene";
import type { Label } from "#engine/text/Label";
import type { ManagerBase } from "../../ManagerBase";
import { RDBinder } from "../../Others/RDBinder";
import type { CostHtml } from "../../Others/runtime/CostHtml";
import { LotteRecTip } from "./LotteRecTip";
import { type LotteryControls, LotteryPage } from "./LotteryPage";
import { type LotteryWin, recordLine } from "./recordLine";

const ATTENTION = "1067";

export type LotteryScreen = Scene & {
  readonly [Name in "btn1" | "btn10" | "btnIntro" | "btnGift" | "btnRecord"]: Container;
} & { readonly [Name in "imgTipFree" | "labFree" | "imgItem" | "imgTipGoal" | "imgTipGift" | "boxEff"]: Container } & {
  readonly boxCost1: CostHtml;
  readonly boxCost10: CostHtml;
  readonly labPro: Label;
  readonly listRec: List;
};

/** What the server tells of a lottery. */
export interface LotteryState {
  /** All draws during the activity, and the free ones of today. */
  draws: number;
  free: number;
  own: readonly LotteryWin[];
  all: readonly LotteryWin[];
}

/** The base of lotteries with a place of their own, where players see what others have won. */
export abstract class RecordedLottery<UI extends LotteryScreen> extends LotteryPage<UI> {
  protected _state: LotteryState = { draws: 0, free: 0, own: [], all: [] };

  /** Free draws of a day. */
  protected abstract get freeDraws(): number;
  /** Asks the server for what it shows. */
  protected abstract askState(): void;
  /** The windows that belong to it. */
  protected abstract readonly packs: ManagerBase;
  protected abstract openRules(): void;

  protected get controls(): LotteryControls {
    const { boxCost1, boxCost10, labFree, imgTipFree, imgItem, labPro, imgTipGoal } = this._ui;
    return {
      cost1: boxCost1,
      cost10: boxCost10,
      free: [labFree, imgTipFree],
      goal: imgItem,
      progress: labPro,
      goalDot: imgTipGoal,
    };
  }

  protected override get drawn(): number {
    return this._state.draws;
  }

  protected override get isFree(): boolean {
    return this._state.free < this.freeDraws;
  }

  override getCallList(): string[] {
    return [...super.getCallList(), UINotice.FUNC_CONDITION_INITED];
  }

  override exeNotice(notice: TotemNotice): void {
    super.exeNotice(notice);
    if (notice.getName() === DAY_CHANGED || notice.getName() === UINotice.FUNC_CONDITION_INITED) this.checkTip();
  }

  protected update(state: LotteryState): void {
    this._state = state;
    this.render();
    this.checkTip();
  }

  override checkTip(): void {
    const { Master: hub } = this;
    RDBinder.sendTip(this, hub.RdType, hub.actIsOpen && (this.isFree || this.hasPrize));
  }

  // ---- the screen

  /** The lottery stands by itself, not in a hub. */
  override initPanel(): void {
    UITools.playBtnEff(this._ui.btnGift, ATTENTION, "texiao", true);
  }

  override afterOpen(): void {
    super.afterOpen();
    this.askState();
    this.render();
  }

  protected override renderPanel(): void {
    this.render();
  }

  private render(): void {
    if (!this._ui) return;
    // what the player has won isn't read there before he has seen it
    if (!this._isWaiting) this._ui.listRec.array = this._state.all.map(win => ({ html: recordLine(win) })).toReversed();
    this.showCosts();
    this.showGoal();
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btn1, btn10, btnIntro, btnGift, btnRecord, imgItem } = this._ui;
    if (target === btn1 || target === btn10) this.draw(target === btn10);
    if (target === btnIntro) this.openRules();
    if (target === btnGift) this.packs.openMe();
    if (target === btnRecord) LotteRecTip.getMe().open({ self: this._state.own, srv: this._state.all });
    if (target === imgItem) this.openGoals();
  }
}
