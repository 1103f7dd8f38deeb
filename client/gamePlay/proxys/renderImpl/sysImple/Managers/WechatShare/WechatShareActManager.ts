import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { type ShareRow, WechatShareType } from "#client/gamePlay/rules/sharing";
import { PfApi } from "#client/pf/PfApi";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { stWechatShare } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { fenxiangzhuUI } from "#ui/fenxiangzhuUI";
import { ActivityCmd } from "../activity/cmd/ActivityCmd";
import { BtnID } from "../funEntrance/BtnID";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { showStripHints } from "../Others/stripHints";
import type { ShareTab } from "./ShareTab";
import { shareTitle } from "./shareTitle";
import { WechatShareDaily } from "./WechatShareDaily";
import { WechatShareFriendHelp } from "./WechatShareFriendHelp";
import { WechatShareHBManager } from "./WechatShareHBManager";
import { WechatShareLev } from "./WechatShareLev";
import { WechatShareRechare } from "./WechatShareRechare";
import { WechatShareRegs } from "./WechatShareRegs";
import { WechatShareTpl } from "./WechatShareTpl";

const { OP_ADD, OP_GETPRIZE, ER_WMAX } = stWechatShare;
const { shareDaily, shareRegs, shareLev30, shareFriend, shareHB, shareRechare } = WechatShareType;

/** A tab: the first row of its kind, and whether something waits there. */
interface TabEntry {
  readonly tpl: ShareRow;
  readonly dot: boolean;
}

/** The share hub: what players get for sharing the game, and for the friends who come by that. */
export class WechatShareActManager extends ManagerBase<fenxiangzhuUI> {
  private readonly _tabList: ShareRow[] = [];
  private readonly _idOpenManager = new Map<number, ShareTab>();
  private readonly _weChatShareTabGot = new Map<number, boolean>();
  /** The page of the selected tab. */
  private _man?: ShareTab;

  private _dayShareNum = 0;
  /** Shares that the server hasn't confirmed yet, and whether a lost line has kept it from doing so. */
  private _unconfirmed = 0;
  private _isBack = false;
  /** Rewards that the player has. */
  private _claimed = new Set<number>();
  /** What came of his invitations, as the server counts it. */
  private _friends = {
    newusercount: 0,
    total30count: 0,
    total60count: 0,
    totalgotyb: 0,
    unusedhongbaocount: 0,
    usedhongbaocount: 0,
  };

  constructor() {
    super(fenxiangzhuUI, "fenxiangzhu", "huodong.json");
  }

  protected override readonly hears = hearing({
    [SERVER_READY]: () => {
      this._isBack = true;
      SysRef.actEntranceManager?.setBtnState(BtnID.WXFX, PfApi.getMe().canShare, this);
      RDBinder.sendTip(this, RDType.WXFX, true);
    },
    [ActivityCmd.RET_NOTICEINVITER]: body => this.countFriends(body),
    [ActivityCmd.MSG_WECHAT_SHARE]: body => this.countShares(body),
    [ActivityCmd.RET_WECHAT_SHARE]: body => this.tellResult(body),
  });

  override initManager(): void {
    this.registerTplParser("mydb_fenxiang_tbl", WechatShareTpl);
    // in the order of their tabs
    create(WechatShareDaily, shareDaily, this);
    create(WechatShareRegs, shareRegs, this);
    create(WechatShareLev, shareLev30, this);
    create(WechatShareFriendHelp, shareFriend, this);
    create(WechatShareHBManager, shareHB, this);
    create(WechatShareRechare, shareRechare, this);
  }

  private countFriends(friends: netData.pbSyncWeChatData): void {
    this._friends = friends;
    // those of level 60 make all heroes stronger
    for (const card of SysRef.cardBagManager?.Cards ?? []) card.forgetPower();
    this.showNews();
  }

  private countShares({ daynum, prize }: netData.stSyncWechatShare): void {
    if (this._isBack) this.reportAgain(daynum - this._dayShareNum);
    this._dayShareNum = daynum;
    this._claimed = new Set(prize.filter(({ getprize }) => getprize).map(({ index }) => index));
    this.showNews();
  }

  private showNews(): void {
    for (const page of this._idOpenManager.values()) page.hearNews();
  }

  /** Sharing more often than counts is no mistake. */
  private tellResult({ errcode, operate }: netData.stWechatShare): void {
    if (operate === OP_ADD) this.confirm();
    if (errcode !== ER_WMAX) SendMsgTools.msgByOper(ActivityCmd.RET_WECHAT_SHARE, errcode);
  }

  // ---- what the server has told

  get dayShareNum(): number {
    return this._dayShareNum;
  }

  get friends(): typeof this._friends {
    return this._friends;
  }

  isClaimed(reward: number): boolean {
    return this._claimed.has(reward);
  }

  // ---- what players do here

  /** Reports a share with operation 0, and claims what a task brings with 1. */
  onChick(task: { readonly index: number; readonly type: number } | undefined, operate: number): void {
    // one after the other, so that each has its answer
    if (operate === OP_ADD && ++this._unconfirmed > 1) return;
    this.send(task, operate);
  }

  private send(task: { readonly index: number; readonly type: number } | undefined, operate: number): void {
    this.sendRpcNotice(ActivityCmd.REQ_WECHAT_SHARE, { index: task?.index ?? 0, type: task?.type ?? 0, operate });
  }

  claim(index: number, type: number): void {
    this.onChick({ index, type }, OP_GETPRIZE);
  }

  private confirm(): void {
    if (this._unconfirmed && --this._unconfirmed) this.send(undefined, OP_ADD);
  }

  /** Players share outside the game, which often costs them the line. The server has counted some of it all the same. */
  private reportAgain(counted: number): void {
    this._isBack = false;
    this._unconfirmed = Math.max(0, this._unconfirmed - Math.max(0, counted));
    if (this._unconfirmed) this.send(undefined, OP_ADD);
  }

  /** Shares the game, once however often an impatient finger taps. Hosts tell when that was really done. */
  share(): void {
    PfApi.getMe().shareGame(shareTitle(), "", () => this.onChick(undefined, OP_ADD));
  }

  // ---- tabs

  get UI(): fenxiangzhuUI {
    return this._ui;
  }

  /** The page that opens with the tab of a kind. */
  register(kind: number, page: ShareTab): void {
    this._idOpenManager.set(kind, page);
  }

  /** Adds a tab. */
  set TabList(row: ShareRow) {
    if (!this._tabList.includes(row)) this._tabList.push(row);
  }

  /** A page tells whether something waits there. */
  setWechatTabGot(on: boolean, kind: number): void {
    const isNew = this._weChatShareTabGot.get(kind) !== on;
    this._weChatShareTabGot.set(kind, on);
    if (isNew) this.showTabs();
    RDBinder.sendTip(this, RDType.WXFX, [...this._weChatShareTabGot.values()].includes(true));
  }

  private showTabs(): void {
    const toEntry = (tpl: ShareRow): TabEntry => ({ tpl, dot: this._weChatShareTabGot.get(tpl.type) ?? false });
    this._ui.listTab.array = this._tabList.map(toEntry);
  }

  override initPanel(): void {
    const { listTab, imgTipNext, imgTipPrev } = this._ui;
    listTab.scrollBar.on("change", this, () => showStripHints(listTab, this._ui, ({ dot }: TabEntry) => dot));
    imgTipNext.visible = imgTipPrev.visible = false;
    listTab.selectHandler = index => this.selectTab(index);
    listTab.renderHandler = (cell, index) => this.showTab(cell, index);
    for (const page of this._idOpenManager.values()) page.setMasterList();
  }

  private selectTab(index: number): void {
    this._man?.closeMe();
    const entry = this._ui.listTab.array[index] as TabEntry | undefined;
    this._man = entry && this._idOpenManager.get(entry.tpl.type);
    this._man?.openMe();
  }

  /** The selected tab has another picture. */
  private showTab(cell: Container, index: number): void {
    const isSelected = index === this._ui.listTab.selectedIndex;
    cell.getChildByName("icon2")!.visible = isSelected;
    cell.getChildByName("icon")!.visible = !isSelected;
  }

  override afterOpen(): void {
    const { listTab } = this._ui;
    this.showTabs();
    listTab.selectedIndex = 0;
    RDBinder.sendTip(this, RDType.WXFX, false);
  }

  override afterClose(): void {
    this._ui.listTab.selectedIndex = -1;
  }
}

provideManager("wechatShareManager", WechatShareActManager);
