import { BASE_LOADED, DAY_CHANGED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import { create } from "#engine/create";
import type { Picture } from "#engine/Picture";
import type { Scene } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import type { Label } from "#engine/text/Label";
import { countDown, fromNow, stopCountDown } from "#sys/Managers/Others/countDown";
import { SysRef } from "#sys/SysRef";
import { ManagerBase, type ScreenClass } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import type { ActivityImpl, TabPlace } from "./ActivityImpl";
// the tables of all activities, and what is blocked
import "./ActivityManager";
import type { ActivityRow } from "#client/gamePlay/rules/activityTables";
import { ActivityCmd } from "./cmd/ActivityCmd";
import { leftText } from "./details";
import { listTabs, type TabEntry } from "./listTabs";

/** The server answers for all families in turn; after the first answer nobody waits longer for the others. */
const PATIENCE = 1500;

/** What runs in the place of one tab; without an id it only passes on the dot of an activity that shows there. */
export interface SlotState {
  isopen: boolean;
  hasdot: boolean;
  /** The activity, 0 for none. */
  subid: number;
}

/** A family and the kind of a tab there. */
interface TabKey {
  readonly type: number;
  readonly subType: number;
}

/** Controls that a hub's screen may have. */
interface HubParts {
  /** The time that is left. */
  labTime?: Label;
  /** Shows the picture of the selected tab's activity. */
  imgBg?: Picture;
  /** Where the tabs' panels open. */
  boxContent?: Container;
  /** The ground below them. */
  imgAdptBg?: Container;
}

/**
 * The base of all hubs. A hub shows one or more families of activities, each activity on a tab with a panel of its own
 * (`ActivityImpl`). The server tells what runs and where something waits to be claimed; from that follow the hub's button
 * on the home screen, its red dot and its tabs.
 *
 * A hub says which families it serves, its button and its dot; without a screen or a list of tabs it only keeps these. For
 * one with a strip of tabs on a page of its own there is `TabHub`.
 */
export abstract class ActFrameManager<UI extends Scene = Scene> extends ManagerBase<UI> {
  /** The places for tabs in their order: the first row of each kind. */
  protected _tpls: readonly ActivityRow[] = [];
  /** What runs in them, by family and kind. */
  protected readonly _actInfo = new Map<number, Map<number, SlotState>>();
  private readonly _id2Open = new Map<number, Map<number, ActivityImpl>>();
  /** The panel of the selected tab. */
  protected _man?: ManagerBase;
  protected _index = -1;
  protected _preOpen?: TabKey;
  /** The tab at which he was when the tabs were asked for anew. */
  private _leftAt?: TabKey;
  protected _blockOA: readonly number[] = [];
  /** The families whose contents were asked for and haven't come yet. */
  protected _cmderQueue: number[] = [];
  protected _actOpen = false;
  /** The families that run, as the server last told. */
  protected _actState?: netData.stNoticeOAInitInfo;

  constructor(uiClass?: ScreenClass<UI>, uiCfg = "", uiAtlas = "", single = true) {
    super(uiClass, uiCfg, uiAtlas, single);
  }

  // ---- what each hub says

  /** Its families; the first one is its own, by which it can be blocked. */
  abstract get MainID(): readonly number[];
  /** Its button on the home screen, 0 for none. */
  abstract get ButtonID(): number;
  /** Its red dot. */
  abstract get RdType(): number;

  /** Its screen, once that is there. */
  get UI(): UI | undefined {
    return this._ui;
  }

  /** The list of its tabs. */
  get ActList(): List | undefined {
    return undefined;
  }

  /** Runs after every answer about what runs in one of its families. */
  protected onSubActChange(): void {}

  /** The place on the home screen where it counts down, if it has one there. */
  protected readonly homePlace?: number;

  // ---- notices

  override getNoticeList(): string[] {
    const names = [
      ActivityCmd.UPDATE_MAIN_ENTR,
      ActivityCmd.UPDATE_RD_TIP,
      ActivityCmd.UPDATE_SUB_ACT_STATE,
      ActivityCmd.MSG_BLOCK,
      BASE_LOADED,
      SERVER_READY,
      DAY_CHANGED,
    ];
    return [...new Set([...names, ...Object.keys(this.hears)])];
  }

  override getCallList(): string[] {
    return [...super.getCallList(), UINotice.MASTER_LEVEL_CHANGE, UINotice.FUNC_CONDITION_INITED];
  }

  override exeNotice(notice: TotemNotice): void {
    this.followNotice(notice);
    super.exeNotice(notice);
  }

  private followNotice(notice: TotemNotice): void {
    switch (notice.getName()) {
      case ActivityCmd.UPDATE_MAIN_ENTR:
        return this.updateActState(notice.getBody());
      case ActivityCmd.UPDATE_RD_TIP:
        return this.refreshTip(notice.getBody());
      case ActivityCmd.UPDATE_SUB_ACT_STATE:
        return this.updateSubActState(notice.getBody());
      case ActivityCmd.MSG_BLOCK:
        return this.updateBlock(notice.getBody());
      case BASE_LOADED:
        return this.initTpl();
      case SERVER_READY:
        return this.askAgain();
      case DAY_CHANGED:
        return this.closeMe();
      case UINotice.MASTER_LEVEL_CHANGE:
        this.checkTip();
        return this.listAgain();
      case UINotice.FUNC_CONDITION_INITED:
        return this.checkTip();
    }
  }

  protected initTpl(): void {
    const rows = TplTable.getTbl("mydb_huodongzhu_tbl_utf8");
    this._tpls = this.MainID.flatMap(type => {
      const kinds = new Map<number, ActivityRow>();
      for (const row of rows.getTplUnits({ type }).sort((a, b) => a.rankID - b.rankID))
        if (!kinds.has(row.subType)) kinds.set(row.subType, row);
      return [...kinds.values()];
    });
  }

  // ---- whether it runs, and its red dot

  protected updateActState(state: netData.stNoticeOAInitInfo): void {
    for (const { mainid } of state.infos) Logger.getMe().debug(`活动id->${mainid}`, this);
    this._actState = state;
    this.checkTip();
    if (this.homePlace !== undefined) this.countOnHome();
  }

  private countOnHome(): void {
    const [own] = this.ownStates;
    if (own) countDown(this, own.endtime, left => this.homeTimerLoop(left));
    else stopCountDown(this);
  }

  /** Runs each second with those that are left, 0 at the end. */
  protected homeTimerLoop(left: number): void {
    const format = left > inSeconds.day ? "[day]天[hh]小时" : "[hh]:[mm]:[ss]";
    SysRef.actEntranceManager?.setEndTime(this.homePlace!, formatDuration(left, format));
  }

  /** The families of this hub that run. */
  protected get ownStates(): netData.MainIconStatus[] {
    return this._actState?.infos.filter(({ mainid }) => this.MainID.includes(mainid)) ?? [];
  }

  get actIsOpen(): boolean {
    return this._actOpen;
  }

  get opened(): boolean {
    return this._actOpen;
  }

  protected get isBlocked(): boolean {
    return SysRef.activityMan.blockOAType.includes(this.MainID[0]);
  }

  checkTip(): void {
    if (!this._actState) return;
    const states = this.ownStates;
    this._actOpen = states.length > 0 && !this.isBlocked;
    this.sendTip(states.some(({ reddot }) => reddot));
    if (this.ButtonID) this.updateOAIcon(this._actOpen);
  }

  protected refreshTip({ dottype, values }: netData.stSendOAState): void {
    if (!this._actState || dottype !== 1) return;
    const dotted = this.MainID.filter(family => values.includes(family));
    for (const state of this.ownStates) if (dotted.includes(state.mainid)) state.reddot = 1;
    this.sendTip(dotted.length > 0);
  }

  protected sendTip(on: boolean): void {
    RDBinder.sendTip(this, this.RdType, on);
  }

  /** Asks for its button on the home screen while it runs. */
  protected updateOAIcon(on: boolean): void {
    SysRef.actEntranceManager?.setBtnState(this.ButtonID, on && !this.isBlocked, this);
  }

  protected updateBlock({ blockids }: netData.pbSyncBlockMainIds): void {
    this._blockOA = blockids;
    this.checkTip();
    if (!this.isOpen) return;
    this.renderTab();
    this.closeMe();
  }

  // ---- opening

  override beforeOpen(): boolean {
    return !this.isBlocked;
  }

  override afterOpen(): void {
    const list = this.ActList;
    if (list) {
      list.selectHandler ??= index => this.onTabSelect(index);
      list.renderHandler ??= (cell, index) => this.onTabRender(cell, index);
    }
    this.askFamilies();
  }

  /** Asks what runs; the tabs come with the last answer. */
  protected askFamilies(): void {
    // one answer is enough, however often it was asked
    this._cmderQueue = [...this.MainID];
    for (const mainid of this.MainID) this.sendRpcNotice(ActivityCmd.REQ_UPDATE_ACT_STATE, { mainid });
  }

  /** Answers that were lost with the connection won't come any more. An open hub asks anew and keeps its tab, if it can. */
  private askAgain(): void {
    this._cmderQueue = [];
    // the tab's panel opens anew; those that stand by themselves stay
    const panels = [...this._id2Open.values()].flatMap(kinds => [...kinds.values()]);
    for (const panel of panels) if (panel !== this._man && panel.isOpen) panel.askDetails();
    if (!this.isOpen) return;
    this._leftAt = this.selectedRow;
    this.askFamilies();
  }

  /** Some tabs wait for the player's level. What he looks at stays. */
  private listAgain(): void {
    if (!this.isOpen || this._cmderQueue.length) return;
    this._leftAt = this.selectedRow;
    this.renderTab();
  }

  private get selectedRow(): ActivityRow | undefined {
    return (this.ActList?.selectedItem as TabEntry | undefined)?.tpl;
  }

  override afterClose(): void {
    timer.clear(this, this.stopWaiting);
    this.closeTab();
  }

  override closeMe(keepMaster = false): void {
    super.closeMe(keepMaster);
    // also when its screen was still being loaded
    this.forgetWish();
  }

  /** Nobody asks for a certain tab any more. */
  protected forgetWish(): void {
    this._preOpen = undefined;
  }

  /** Hubs without a screen ask what runs; what that opens is up to `onSubActChange`. */
  open(): void {
    if (this.beforeOpen()) this.askFamilies();
  }

  /** Opens the hub with the tab of an activity. */
  openByType(type: number, subType: number): void {
    this._preOpen = { type, subType };
    // what was asked for and hasn't come brings the tabs anew
    if (this.isOpen) return this._cmderQueue.length ? undefined : this.renderTab();
    if (!this.openMe()) this.forgetWish();
  }

  // ---- what runs in its families

  protected updateSubActState({ mainid, infos }: netData.stLeftRedDot): void {
    if (!this.MainID.includes(mainid)) return;
    const waiting = this._cmderQueue.indexOf(mainid);
    if (waiting >= 0) this._cmderQueue.splice(waiting, 1);
    // others ask, too: what the player looks at stays
    else if (this.isOpen) this._leftAt ??= this.selectedRow;
    this._actInfo.set(mainid, this.readSlots(infos));
    this.onSubActChange();
    if (!this._cmderQueue.length) return this.listAnew();
    timer.once(PATIENCE, this, this.stopWaiting);
  }

  private listAnew(): void {
    if (!this.ActList) return;
    this.ActList.selectedIndex = -1;
    this.renderTab();
  }

  /** Nothing more may come: not every server answers for a family that doesn't run. */
  private stopWaiting(): void {
    if (!this.isOpen || !this._cmderQueue.length) return;
    this._cmderQueue = [];
    this.listAnew();
  }

  private readSlots(infos: readonly netData.RedDotSubInfo[]): Map<number, SlotState> {
    const slots = new Map<number, SlotState>();
    const rows = TplTable.getTbl("mydb_huodongzhu_tbl_utf8");
    const shown = infos
      .map(({ subid, isopen, hasdot }) => ({
        subid,
        isopen: isopen !== 0,
        hasdot: hasdot !== 0,
        row: rows.getTplInfo(subid),
      }))
      .filter(({ subid, row }) => row && !SysRef.activityMan.isBlock(subid));
    for (const { row, ...state } of shown) slots.set(row!.subType, state);
    for (const { row, hasdot, subid } of shown) {
      const host = row!.hook ? rows.getTplInfo(row!.hook) : undefined;
      if (!host || slots.get(row!.subType)?.subid !== subid) continue;
      const slot = slots.get(host.subType);
      if (slot) slot.hasdot ||= hasdot;
      else slots.set(host.subType, { isopen: false, hasdot, subid: 0 });
    }
    return slots;
  }

  protected slotOf(type: number, subType: number): SlotState | undefined {
    return this._actInfo.get(type)?.get(subType);
  }

  /** The activity that runs in the place of a tab, -1 for none. */
  getSubID(type: number, subType: number): number {
    return this.slotOf(type, subType)?.subid || -1;
  }

  /** The same, but only when something waits to be claimed there. */
  getSubTip(type: number, subType: number): number {
    const slot = this.slotOf(type, subType);
    return slot?.hasdot ? slot.subid : -1;
  }

  // ---- tabs

  /** Makes the panels of its own tabs, by the numbers of their kinds. */
  protected makeTabs(tabs: { readonly [subType: number]: new (...place: TabPlace) => ActivityImpl }): void {
    for (const [subType, Tab] of Object.entries(tabs)) create(Tab, this.MainID[0], Number(subType), this);
  }

  /** A panel for the tabs of a kind; panels call this when they are made. */
  register(type: number, subType: number, panel: ActivityImpl): void {
    const panels = this._id2Open.get(type);
    if (panels) panels.set(subType, panel);
    else this._id2Open.set(type, new Map([[subType, panel]]));
  }

  /** Whether the row that runs decides about its tab; otherwise the first row of its kind does. */
  protected get tabsByRunning(): boolean {
    return false;
  }

  /** Shows a tab for each activity that runs. */
  protected renderTab(): void {
    if (!this.UI) return;
    const entries = listTabs(this._tpls, ({ type, subType }) => this.slotOf(type, subType), {
      byRunning: this.tabsByRunning,
      level: MyLogicData.getLevel(),
      blocked: this._blockOA,
    });
    for (const state of this.ownStates)
      state.reddot = Number(entries.some(({ tpl, dot }) => dot && tpl.type === state.mainid));
    this.sendTip(entries.some(({ dot }) => dot));
    // whoever has closed it meanwhile wants no tab to open
    if (this.ActList && this.isOpen) this.showTabs(this.ActList, entries);
  }

  protected showTabs(list: List, entries: readonly TabEntry[]): void {
    list.array = entries;
    const asked = this._preOpen;
    const wanted = asked ?? this._leftAt;
    this._preOpen = this._leftAt = undefined;
    const index = entries.findIndex(({ tpl }) => tpl.type === wanted?.type && tpl.subType === wanted.subType);
    if (index >= 0) return this.selectTab(list, index);
    if (asked) SendMsgTools.message("活动未开启");
    // all was over when he or his line came back
    if (wanted && !entries.length) this.closeMe();
    else if (list.selectedIndex < 0 && entries.length) this.selectTab(list, this.firstTab(entries));
  }

  /** The tab with which the hub opens when nobody asked for one. */
  protected firstTab(_entries: readonly TabEntry[]): number {
    return 0;
  }

  protected selectTab(list: List, index: number): void {
    list.selectedIndex = index;
    list.scrollTo(index);
  }

  protected onTabSelect(index: number): void {
    this.closeTab();
    const entry = this.ActList?.array[index] as TabEntry | undefined;
    if (!entry) return;
    this._index = index;
    // the next panel starts the countdown again, or has none
    this.Time = 0;
    this.openTab(entry.tpl);
    const { imgBg } = this.parts;
    if (imgBg) imgBg.skin = entry.tpl.picRes && getFullResUrl("uiCommon", entry.tpl.picRes);
  }

  protected panelOf(type: number, subType: number): ActivityImpl | undefined {
    return this._id2Open.get(type)?.get(subType);
  }

  protected openTab(row: ActivityRow): void {
    const panel = this.panelOf(row.type, row.subType);
    this._man = panel;
    if (panel) panel.openMe();
    else SysRef.activityMan.openAct(row, this);
  }

  protected closeTab(): void {
    this._man?.closeMe();
    this._man = undefined;
  }

  /** The selected tab has another picture. */
  protected onTabRender(cell: Container, index: number): void {
    const isSelected = index === this.ActList?.selectedIndex;
    cell.getChildByName("icon2")!.visible = isSelected;
    cell.getChildByName("icon")!.visible = !isSelected;
  }

  /** A panel tells whether something waits to be claimed on its tab, or in a hub without tabs by one of its activities. */
  updateSubActTip(type: number, subType: number, dot: boolean): void {
    if (!this._actState || !this.UI) return;
    const slot = this.slotOf(type, subType);
    if (slot) slot.hasdot = dot;
    const state = this._actState.infos.findLast(({ mainid }) => mainid === type);
    if (!state) return;
    const entries = (this.ActList?.array ?? []) as TabEntry[];
    const changed = entries.filter(
      entry => entry.tpl.type === type && entry.tpl.subType === subType && entry.dot !== dot,
    );
    for (const entry of changed) entry.dot = dot;
    const slots = [...(this._actInfo.get(type)?.values() ?? [])];
    state.reddot = Number(this.ActList ? entries.some(entry => entry.dot) : slots.some(({ hasdot }) => hasdot));
    if (changed.length) this.ActList?.refresh();
    this.checkTip();
  }

  // ---- the time that is left

  private get parts(): HubParts {
    return (this.UI ?? {}) as HubParts;
  }

  /** Where a tab's panel has nothing, the hub's ground lies below it: a click there is one beside all that the panel shows. */
  override mouse_click(click: ClickEvent): void {
    if (click.target === this.parts.imgAdptBg && this._man?.isOpen) this._man.mouse_click(click);
  }

  /** Where the panels of its tabs open. */
  get boxContent(): Container | undefined {
    return this.parts.boxContent;
  }

  /** Counts down from so many seconds; 0 hides the label. */
  set Time(left: number) {
    const { labTime } = this.parts;
    if (!labTime) return;
    labTime.visible = left > 0;
    countDown(labTime, fromNow(left), rest => this.loop(rest));
  }

  /** Runs each second with those that are left, 0 at the end. */
  protected loop(left: number): void {
    this.parts.labTime!.text = left ? leftText(left) : "";
  }
}
