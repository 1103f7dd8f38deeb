/*
 * Groups the table rows into kinds, lays the server's progress over them and shows one kind at a
 * time with its difficulties, counter and sweep buttons. Table and progress may come in either
 * order: `_info` is kept, and `updateKinds` runs after both. News of level, power or VIP goes
 * through `refresh`, which sets the red dots and redraws the screen only if it is open. `_preInfo`
 * is a snapshot that may lag behind the kinds, by which `DailyInsField` tells a first victory from
 * a repeated one. Requests from rows and buttons alike pass through `ask`.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { isUnderWay } from "#sys/requests";
import { provideManager, SysRef } from "#sys/SysRef";
import { fuben1UI } from "#ui/fuben1UI";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { showStripHints, turnByArrows } from "../Others/stripHints";
import { DailyInsCmd } from "./DailyInsCmd";
import { type DailyInsRow, DailyInsTpl } from "./DailyInsTpl";
import { DailyInsType } from "./DailyInsType";
import { DailyKind } from "./DailyKind";

const RULES = 1;
/** Parts of the question before a sweep of everything. */
const amount = (text: string): string => RTTool.cStr(text, "#3b9063");
const plain = (text: string): string => RTTool.cStr(text, "#87655e");

/** The daily instances: a tab for each kind, a row for each of its difficulties. */
export class DailyInsManager extends ManagerBase<fuben1UI> {
  protected override readonly rules = RULES;
  /** By their tabs. */
  private _kinds: readonly DailyKind[] = [];
  private _info?: netData.stSyncDailyInsData;
  /** What was cleared in each kind when the last victory was shown; it tells a first one from others. */
  private _preInfo?: readonly number[];
  /**
   * The tab on show, -1 until one is chosen. Closing doesn't reset it, so the screen opens again
   * where it was left.
   */
  private _tab = -1;
  /** The tab that the opener asked for. */
  private _openTab = -1;

  constructor() {
    super(fuben1UI, "fuben1", "richangfuben.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this.readKinds();
      this.refresh();
    },
    [DailyInsCmd.MSG_INFO]: info => {
      this._info = info;
      // The kinds come first, as `updatePreInfo` reads `cleared` from them. Only a missing
      // snapshot is taken here: if each message renewed it, progress that arrives before the
      // result of its battle would make a first victory look repeated.
      this.updateKinds();
      if (!this._preInfo) this.updatePreInfo();
      this.refresh();
    },
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.refresh(),
    [UINotice.MASTER_ABILITY_CHANGE]: () => this.refresh(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.refresh(),
    [UINotice.VIP_LEV_CHANGE]: () => this.refresh(),
  });

  private refresh(): void {
    this.updateTip();
    if (this.isOpen) this.renderPanel();
  }

  override initManager(): void {
    this.registerTplParser("mydb_richangfuben_tbl_utf8", DailyInsTpl);
    SendMsgTools.addOperMsgHandler(DailyInsCmd.REQ_CHLG, (_id, code) => {
      // Code 0 means success and closes the screen; after a refusal it stays as it is.
      if (!code) this.closeMe();
    });
    SysRef.trainingManager.registerSysMan(FunID.DAILYINS, this, RDType.DAILY_INS);
  }

  /**
   * Kinds stand in the order in which their types first appear in the table, which is also the
   * order of the tabs. `hasPassed` looks for a type at index `type - 1`, so the types have to run
   * 1, 2, 3 and so on in that order.
   */
  private readKinds(): void {
    const kinds = new Map<number, DailyInsRow[]>();
    for (const row of QueryTools.getTplList("mydb_richangfuben_tbl_utf8") ?? []) {
      const rows = kinds.get(row.type);
      if (rows) rows.push(row);
      else kinds.set(row.type, [row]);
    }
    this._kinds = [...kinds.values()].map(rows => new DailyKind(rows));
    // New kinds know nothing of progress that was told before the table was read.
    this.updateKinds();
  }

  private updateKinds(): void {
    // A kind that the server doesn't mention is updated with undefined, and so are all of them
    // before its first message.
    for (const kind of this._kinds) kind.update(this._info?.datas.find(({ nType }) => nType === kind.tpl.type));
  }

  private updateTip(): void {
    // Until the server has told the progress, the dots are left alone.
    if (!this._info) return;
    const isOn = SysRef.funcopenManager.sysAvailable(FunID.DAILYINS) && this._kinds.some(({ hasDot }) => hasDot);
    for (const dot of [RDType.INS, RDType.DAILY_INS, RDType.TRAINING]) RDBinder.sendTip(this, dot, isOn);
  }

  // ---- for its battles

  /** Whether the player had cleared the difficulty of a battle before the last victory was shown. */
  hasPassed(insID: number): boolean {
    const tpl = this.findRow(insID);
    // With a snapshot of [2, 0, 0], difficulties 1 and 2 of type 1 count as passed, and 3 doesn't.
    // Without a snapshot nothing does.
    return tpl !== undefined && (this._preInfo?.[tpl.type - 1] ?? 0) >= tpl.diff;
  }

  /** The server may not have told yet that the battle which was just won has cleared something. */
  updatePreInfo(insID = 0): void {
    const won = this.findRow(insID);
    // The higher value wins. If the server still says 0 and difficulty 1 was just won, 1 is kept;
    // winning 1 again with 5 cleared leaves 5. Where no row has the id, this copies what is
    // cleared.
    this._preInfo = this._kinds.map(({ cleared, tpl }) => Math.max(cleared, won?.type === tpl.type ? won.diff : 0));
  }

  private findRow(insID: number): DailyInsRow | undefined {
    return QueryTools.getTplList("mydb_richangfuben_tbl_utf8")?.find(row => row.insID === insID);
  }

  // ---- the screen

  /** Opens on the tab of a kind, a value of `DailyInsType`. */
  openByType(type: number): void {
    // Set before `openMe`, because `afterOpen` reads it. If the opening is refused it is taken
    // back, or it would steer the next one.
    this._openTab = type;
    if (!this.openMe()) this._openTab = -1;
  }

  override beforeOpen(): boolean {
    return !SysRef.dailyInsField.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.DAILYINS);
  }

  override initPanel(): void {
    const { tabIns, listIns, imgArrow, imgArrowL, imgArrowR } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.trainingManager);
    tabIns.selectHandler = tab => this.selectTab(tab);
    turnByArrows(tabIns, imgArrowL, imgArrowR);
    tabIns.scrollBar.on("change", this, this.showStrip);
    UITools.bindListScrollTip(listIns, imgArrow);
  }

  override afterOpen(): void {
    const { tabIns } = this._ui;
    // The tabs have to be filled before one is selected. Where the wanted tab is locked and none
    // was chosen earlier, `_tab` is still -1 and the gold one is taken.
    this.renderPanel();
    if (this._openTab >= 0) tabIns.selectedIndex = this._openTab;
    if (this._tab < 0) tabIns.selectedIndex = DailyInsType.GOLD;
    tabIns.scrollTo(this._tab);
  }

  override afterClose(): void {
    this._openTab = -1;
  }

  private selectTab(tab: number): void {
    // This also ends the round that starts when the index is put back below: from tab 0, a locked
    // tab 1 gives the message, the index returns to 0, and 0 is the current tab.
    if (tab === this._tab) return;
    const { isReached, tpl } = this._kinds[tab];
    if (isReached) {
      this._tab = tab;
      this.renderPanel();
    } else {
      SendMsgTools.message(`${tpl.enterLev}级开启`);
      this._ui.tabIns.selectedIndex = this._tab;
    }
  }

  private get kind(): DailyKind {
    // `afterOpen` draws once before a tab is chosen; -1 then stands for the first kind.
    return this._kinds[Math.max(0, this._tab)];
  }

  private renderPanel(): void {
    const { tabIns, listIns, imgBg } = this._ui;
    const { difficulties, tpl } = this.kind;
    tabIns.array = this._kinds;
    this.showStrip();
    imgBg.skin = getFullResUrl("uiCommon", tpl.res);
    listIns.array = difficulties;
    // Each redraw moves the list, so a cell may hold another difficulty afterwards.
    listIns.scrollTo(difficulties.findIndex(({ isRecommended }) => isRecommended));
    this.showTimes();
  }

  private showStrip(): void {
    showStripHints(this._ui.tabIns, this._ui, ({ hasDot }: DailyKind) => hasDot);
  }

  private showTimes(): void {
    const { htmlTime, btnFree, btnAuto } = this._ui;
    const { freeLeft, boughtLeft, cleared, tpl } = this.kind;
    this._ui.subject = tpl.type;
    const isBuying = freeLeft <= 0 && MyLogicData.VipLev > 0;
    // With a VIP level, 0 free and 2 to buy, the counter shows 2 under the title for purchases.
    // With 1 free it shows 1 and leaves the purchases out, though `sweepAll` includes them.
    const left = isBuying ? freeLeft + boughtLeft : freeLeft;
    const color = "#ffffff";
    const title = isBuying ? "今日剩余购买挑战" : "今日剩余免费挑战";
    htmlTime.html = RTTool.cStr(title, color, 24) + RTTool.cStr(left, "#ffe59e", 24) + RTTool.cStr("次", color, 24);
    // Sweeping needs a cleared difficulty. The other button also works when only purchases are
    // left.
    btnFree.disabled = freeLeft <= 0 || !cleared;
    btnAuto.disabled = left <= 0 || !cleared;
  }

  // ---- what the player does

  override mouse_click({ target }: ClickEvent): void {
    const { btnFree, btnAuto } = this._ui;
    if (target === btnFree) this.sweep(this.kind.freeLeft);
    if (target === btnAuto) this.sweepAll();
  }

  /** Asks for so many sweeps of the highest difficulty that is cleared. */
  private sweep(num: number): void {
    const { tpl, cleared } = this.kind;
    this.ask({ nType: tpl.type, nLevel: cleared, num });
  }

  /** Asks for a challenge or for sweeps, one of a kind at a time: what goes beyond the free ones would be bought. */
  ask(what: netData.Request<"7.18">): void {
    // Dropped without a message. The counts change only with news from the server, so until then a
    // second click would still look free.
    if (isUnderWay(DailyInsCmd.REQ_CHLG, { nType: what.nType })) return;
    this.sendRpcNotice(DailyInsCmd.REQ_CHLG, what);
  }

  private sweepAll(): void {
    const { kind } = this;
    const { freeLeft: free, boughtLeft: bought } = kind;
    // With 1 free and 2 to buy, both parts appear, joined by a word; if either is 0, its part and
    // that word are empty. The price covers the 2 alone.
    const parts = [
      free ? amount(`${free}次免费扫荡`) : "",
      free && bought ? plain("和") : "",
      bought ? amount(`${bought}次元宝扫荡`) + plain(`，消耗${kind.priceOf(kind.cleared, bought)}元宝`) : "",
    ];
    const question = plain("本次一键扫荡包含") + parts.join("") + plain(",是否执行一键扫荡");
    MessageBox.showMsg(question, () => this.sweep(free + bought));
  }
}

provideManager("dailyInsManager", DailyInsManager);
