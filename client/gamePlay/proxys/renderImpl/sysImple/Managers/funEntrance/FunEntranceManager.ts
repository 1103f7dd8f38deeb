import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import { MyFilters } from "#client/game/acg/render/sysTools/utils/MyFilters";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhujiemianxiaUI } from "#ui/zhujiemianxiaUI";
import { BuffPanel } from "../EndlessPractice/BuffPanel";
import { found } from "../found";
import { showLock } from "../funcOpen/locks";
import { hearing, ManagerBase } from "../ManagerBase";
import { keepPeace, offerAtHome, openNews } from "../Others/atHome";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { Precedence } from "../Others/Precedence";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CPChangeTip } from "../rolePortrait/CPChangeTip";
import { floatButton } from "./floatButton";
import { openNow, openSoon } from "./opening";
import { toggle, type Way } from "./ways";

/** A screen that shows battles. */
export interface BattleField {
  openMe(): unknown;
  closeMe(): void;
}

const CHANGE_STATE = "changeState";
/** How long after the player's data has come the screens take clicks again. */
const PAUSE = 1000;

const HUNT_EFFECT = "1008";
const HIGHLIGHT = 30;
/** Between the buildings of the town and those of the war gods. */
const CHAT = { bottom: 334, margin: 50, patience: 500 };
/** Combat power also rises while the game is still told everything; that is no news. */
const QUIET = 2000;

/** The bar at the bottom of the screen, and the two modes of the game: the town, or a battle. */
export class FunEntranceManager extends ManagerBase<zhujiemianxiaUI> {
  /** The buttons that can be highlighted. */
  private _selectable: readonly Container[] = [];
  private _selectIndex = -1;
  /** The combat power as it was last, and when it was first told. */
  private _prevCp = 0;
  private _cpStartT = 0;
  /** The tips and pages that the chat's button would cover. */
  private readonly _chatFree = new Precedence(() => this.showChat());
  private _isInvited = false;
  /** The blessing that the endless trial offers. */
  private _buffInfo?: netData.stEndlessfightBuffList;

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      UIStage.getInstance().setUIShield(false);
      openSoon(this);
    },
    [CHANGE_STATE]: (state: string) => {
      ACGRender.myMain.mouseEnabled = false;
      // on a slow machine the player's data is there before the town
      if (state === "normal" && MyLogicData.getLevel()) this.wakeSoon();
    },
    [SERVER_READY]: () => openNow(this),
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: () => this.wakeSoon(),
    [UINotice.MASTER_ABILITY_CHANGE]: () => this.checkPower(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.checkDoors(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkDoors(),
  });

  private readonly _ways: { readonly [Button in keyof zhujiemianxiaUI]?: Way } = {
    btnHome: () => this.goHome(),
    btnAutoHuting: () => this.changeUI2CombatMode(),
    btnBag: toggle("bagManager"),
    btnAibo: toggle("cardBagManager"),
    btnRelic: toggle("relicManager"),
    btnShop: toggle("shopManager"),
    btnVip: toggle("rechargeManager"),
    btnTipEndless: () => BuffPanel.getMe().openMe(),
    btnTipTeamArena: () => enter(SysRef.teamArenaManager, arena => arena.openMe()),
  };

  constructor() {
    super(zhujiemianxiaUI, "zhujiemianxia", "zhujieperson.json");
  }

  private wakeSoon(): void {
    timer.once(PAUSE, this, this.wake);
  }

  private wake(): void {
    ACGRender.myMain.mouseEnabled = true;
    offerAtHome();
  }

  // ---- the two modes

  /** Goes to a battle, or to the idle hunt; everything else closes. */
  changeUI2CombatMode(field: BattleField | undefined = SysRef.autoHuntingManager): void {
    enter(field, battle => this.showBattle(battle));
  }

  private showBattle(field: BattleField): void {
    const { autoHuntingManager: hunt, combatInfoManager } = SysRef;
    const current = SysRef.combatChlgManager?.curField;
    UIStage.getInstance().closeALLFloatUI();
    SysRef.actEntranceManager.hideByCmder(this, true);
    SysRef.wgEntranMan?.stepAside(true);
    if (current !== field) current?.closeMe();
    if (hunt !== field) hunt?.closeMe();
    field.openMe();
    combatInfoManager?.openMe();
  }

  /** Goes back to the town; the panels close too where that is asked for, except those that `keep` leaves open. */
  changeUI2HomeMode(closeFloats = false, keep?: Parameters<UIStage["closeALLFloatUI"]>[0]): void {
    if (closeFloats) UIStage.getInstance().closeALLFloatUI(keep);
    SysRef.actEntranceManager.hideByCmder(this, false);
    SysRef.autoHuntingManager?.closeMe();
    SysRef.combatChlgManager?.curField?.closeMe();
    SysRef.combatInfoManager?.closeMe();
    SysRef.wgEntranMan?.stepAside(false);
    // whoever comes home to open something isn't kept from it
    if (!closeFloats || keep) return;
    if (SysRef.levChange?.checkOpen()) keepPeace();
    offerAtHome();
  }

  /** One thing opens by itself: gifts come first, then news, and last what is for sale. */
  offerNews(): void {
    const { addLoginManager, openActivityManager, hitRwdManager, luxFChargeMan } = SysRef;
    const opens =
      addLoginManager?.checkOpen() ||
      this.tellNews() ||
      openActivityManager?.checkOpen() ||
      hitRwdManager?.autoCheck() ||
      luxFChargeMan?.checkOpen();
    if (!opens) return;
    keepPeace();
    // there may be more
    offerAtHome();
  }

  /** Opens the oldest of the news that wait until the player is at home, and says whether there are any. */
  tellNews(): boolean {
    return openNews();
  }

  private goHome(): void {
    this.changeUI2HomeMode(true);
    if (!SysRef.wgEntranMan?.isOpen) return;
    SysRef.soundCtrl.checkPlayBGM();
    SysRef.wgEntranMan.closeMe();
  }

  // ---- the bar

  /** The bar, for those who hide its chat button or let things fly to the bag. */
  get view(): zhujiemianxiaUI | undefined {
    return this._ui;
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    UIStage.getInstance().setStagePosConfig(ui, {
      strict4Close: true,
      noShield: true,
      noTween: true,
      leavesChat: true,
    });
    this._selectable = [
      ...[ui.btnHome, ui.btnBag, ui.btnAibo, ui.btnAutoHuting],
      ...[ui.btnRelic, ui.btnShop, ui.btnVip],
    ];
    this._prevCp = MyLogicData.getCP();
    ui.boxBossResTip.visible = ui.btnTipEndless.visible = false;
    ui.labBossResTip.align = "center";
    this.bindRedDots();
    ui.boxBottom.mouseThrough = true;
    ResGetTools.playSkEffect(ui.btnAutoHuting, HUNT_EFFECT, "texiao", true);
    this.floatChat();
    this.checkDoors();
    EventBridge.getMe().on("canPayChange", this, this.checkPay);
    this.checkPay();
  }

  private bindRedDots(): void {
    const { _ui: ui } = this;
    RDBinder.bindRD(ui.imgTipFellow, RDType.CARD);
    RDBinder.bindRD(ui.imgTipBag, RDType.BAG);
    RDBinder.bindRD(ui.imgTipVip, RDType.VIP);
    RDBinder.bindRD(ui.imgTipRelic, RDType.RELIC);
    RDBinder.bindRD(ui.imgTipChat, RDType.CHAT, ui.labMsgNum);
    RDBinder.bindRD(ui.imgTipAutoHunting, RDType.STAGE);
    RDBinder.bindRD(ui.imgAfkTip, RDType.AFK_RWD);
    SysRef.actEntranceManager.bindCombatImage(ui.imgTipStageCombat);
  }

  /** The chat hangs over the town and its panels, wherever the player puts it. */
  private floatChat(): void {
    const { btnChat } = this._ui;
    const { margin, bottom, patience } = CHAT;
    const area = { x: margin, y: margin, width: 0, height: 0 };
    ACGRender.myTips.addChild(btnChat).y = -bottom;
    let foot = 0;
    // it stays as far from the page's foot, or it would lie on the bar there when the page gets shorter
    const place = (): void => {
      const { width, height } = ACGRender.myFloat;
      Object.assign(area, { width: width - margin, height: height - margin });
      btnChat.y = Math.max(margin, btnChat.y + height - foot);
      foot = height;
    };
    place();
    ACGRender.myFloat.on("resize", this, place);
    floatButton(btnChat, { area, patience, clicked: toggle("chatManager") });
    this.showChat();
  }

  /** Keeps the chat's button away from a tip or page that comes on the stage now, until that has left it. */
  keepChatFrom(screen: Container): void {
    this._chatFree.give(screen);
  }

  private showChat(): void {
    if (this._ui) this._ui.btnChat.visible = this._chatFree.isFree;
  }

  /** Shows what is still closed. */
  private checkDoors(): void {
    if (!this._ui || !SysRef.funcopenManager.conditionInited) return;
    showLock(this._ui.btnRelic, FunID.RELIC);
    showLock(this._ui.btnShop, FunID.SHOP);
  }

  private checkPay(): void {
    this._ui.btnVip.visible = PfApi.getMe().canPay();
  }

  override mouse_click({ target }: ClickEvent): void {
    const index = this._selectable.indexOf(target);
    if (index >= 0) this.select(index);
    this._ways[target.name as keyof zhujiemianxiaUI]?.();
  }

  private select(index: number): void {
    const before = this._selectable[this._selectIndex];
    if (before) before.filters = [];
    this._selectIndex = index;
    this._selectable[index].filters = [MyFilters.getAddClrFilter(HIGHLIGHT, HIGHLIGHT, HIGHLIGHT)];
  }

  // ---- for features

  /** Offers a blessing of the endless trial, or takes that back. */
  tipEndless(show: boolean, offer?: netData.stEndlessfightBuffList): void {
    this._buffInfo = offer;
    if (this._ui) this._ui.btnTipEndless.visible = show;
    if (show && offer) BuffPanel.getMe().autoSelect(offer);
  }

  get buffInfo(): netData.stEndlessfightBuffList | undefined {
    return this._buffInfo;
  }

  /** Tells that an invitation to the team arena waits. */
  openTeamArenaByTip(show: boolean): void {
    this._isInvited = show;
    this.showInvitation();
  }

  /** The invitation is seen in the town only: elsewhere it would lie on other buttons. */
  showInvitation(): void {
    if (this._ui) this._ui.btnTipTeamArena.visible = this._isInvited && SysRef.actEntranceManager.isOpen;
  }

  /** Panels tell when the last of them has closed. */
  checkShowCPChangeTips(): void {}

  /** Shows how the player's combat power has risen, unless his hero's screen does so. */
  private checkPower(): void {
    if (!this._ui) return;
    const power = MyLogicData.getCP();
    const before = this._prevCp;
    this._prevCp = power;
    if (!before) this._cpStartT = timer.now;
    else if (power > before && timer.now - this._cpStartT > QUIET && !found("CardPanel")?.getMe().isOpen)
      CPChangeTip.getMe().showCPChange(before, power);
  }
}

provideManager("funEntranceManager", FunEntranceManager);
