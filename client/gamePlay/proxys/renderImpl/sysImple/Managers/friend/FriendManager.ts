import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { SendMsgTools, SILENT } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { WealthType } from "#client/gamePlay/proxys/logicImpl/types/WealthType";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { RelationOperateRet, stRelationVerifyOperate } from "#messages/codes";
import { lastRequest } from "#sys/exchange";
import { provideManager, SysRef } from "#sys/SysRef";
import { haoyouUI } from "#ui/haoyouUI";
import { learnOnceOpen } from "../funcOpen/learnOnceOpen";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { FriendAddPanel } from "./FriendAddPanel";
import { FriendCmd } from "./FriendCmd";
import { FriendEvent } from "./FriendEvent";
import { RelationPages } from "./RelationPages";
import { type Relation, Relations } from "./Relations";
import { RelationType } from "./RelationType";

/** Texts of how long somebody has been away change by the minute. */
const PACE = 10_000;

const boxes = ["boxFriends", "boxApplicants", "boxGiftList", "boxBlocked"];

/** What the player is told of others, by their names. */
const news: { readonly [event: number]: ((name: string) => string) | undefined } = {
  [FriendEvent.ADD]: name => `${name}与你成为了好友`,
  [FriendEvent.LOST]: name => `${name}与你不再是好友`,
  [FriendEvent.BLOCKED]: name => `你屏蔽了${name}`,
  [FriendEvent.DIS_BLOCKED]: name => `你解除了对${name}的屏蔽`,
};

/** Whom the player knows: his friends and their gifts, those who want to become it, and those whom he has blocked. */
export class FriendManager extends ManagerBase<haoyouUI> {
  protected override readonly keepsOthers = true;

  /** The list that each tab shows. */
  private readonly _indexTypes: readonly number[] = [
    RelationType.FRIEND,
    RelationType.APPLICANT,
    RelationType.GIFT,
    RelationType.BLOCKED,
  ];
  private readonly _relations = new Relations();
  private _pages?: RelationPages;
  private _delMode = false;
  /** The tab of the next opening; -1 for the one that was left. */
  private _toOpenTab = -1;
  private _bTeamArena = false;

  protected override readonly hears = hearing({
    [FriendCmd.UPDATE_RELATION_LIST]: ({ btType, friendlist }) => {
      this._relations.replace(btType, friendlist);
      this.listChanged(btType);
    },
    [FriendCmd.INFO_ADD_RELATION]: ({ btType, friendinfo }) => {
      if (!friendinfo) return;
      this._relations.put(btType, friendinfo);
      this.listChanged(btType);
    },
    [FriendCmd.INFO_DEL_RELATION]: ({ btType, ...gone }) => {
      this._relations.remove(btType, gone);
      this.listChanged(btType);
    },
    [FriendCmd.INFO_GIFT_LOG]: log => this.keepLog(log),
    [DAY_CHANGED]: () => this._relations.giftLog && this.keepLog({ Give: 0, Recieve: 0, names: [] }),
    [FriendCmd.INFO_FRIEND_OL]: ({ onlineState, ...who }) => {
      const text = news[onlineState]?.(StrTools.cutSrvSuffix(who.szName));
      if (text) SendMsgTools.message(text);
      const isThere = onlineState === FriendEvent.ONLINE;
      if (!isThere && onlineState !== FriendEvent.OFFLINE) return;
      this._relations.mark(who, isThere);
      this.listChanged(RelationType.FRIEND);
    },
  });

  constructor() {
    super(haoyouUI, "haoyou", "haoyou.json");
  }

  override initManager(): void {
    const mayOpen = (): boolean => SysRef.funcopenManager.panelCanOpen(FunID.FRIEND);
    for (const [tab, box] of boxes.entries()) TabNav.addCoInfo("tabFriendFunc", tab, this, box, mayOpen);
    SysRef.funcopenManager.registerFunOpenListener(FunID.FRIEND, () => this.checkTips());
    // only friends can be talked to, wherever they are met
    learnOnceOpen(FunID.FRIEND, FriendCmd.UPDATE_RELATION_LIST, () => this.askList(RelationType.FRIEND));
    // the text of the success is that of an application; the rest is told by name
    SendMsgTools.addOperMsgHandler(FriendCmd.REQ_ADD_RELATION, (_id, code) => {
      const { btType = RelationType.FRIEND } = lastRequest(FriendCmd.REQ_ADD_RELATION) ?? {};
      return code === RelationOperateRet.ROR_NONE && btType !== RelationType.FRIEND ? SILENT : undefined;
    });
    // it hears whom the server recommends
    FriendAddPanel.getMe();
  }

  private keepLog(log: netData.stSyncGiftLog): void {
    this._relations.giftLog = log;
    this.refreshCells();
    this.checkTips();
  }

  private listChanged(type: number): void {
    if (type === this.shownType) this.showList();
    if (type === RelationType.FRIEND) FriendAddPanel.getMe().showMe(this._relations.listOf(type), true);
    this.checkTips();
  }

  /** What waits for the player: applicants, and gifts as long as he can collect any today. */
  private checkTips(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.FRIEND);
    const applicants = isOpen ? this._relations.listOf(RelationType.APPLICANT).length : 0;
    const canCollect = isOpen && this._relations.giftLog !== undefined && this._relations.collectable > 0;
    const gifts = canCollect ? this._relations.listOf(RelationType.GIFT).length : 0;
    RDBinder.sendTip(this, RDType.FRIEND_APP, applicants > 0, applicants);
    RDBinder.sendTip(this, RDType.FRIEND_GIFT, gifts > 0, gifts);
    RDBinder.sendTip(this, RDType.FRIEND, applicants + gifts > 0);
  }

  // ---- for others

  /** The friends have a button that deletes them. */
  get delMode(): boolean {
    return this._delMode;
  }

  /** Opens one of the lists; with `teamArena` friends can be invited to the player's team. */
  openByTab(tab: number, teamArena = false): void {
    this._toOpenTab = tab;
    this._bTeamArena = teamArena;
    this.openMe();
  }

  /** Asks for a friendship (0), blocks (1) or accepts (2). */
  addRelationReq(type: number, szName: string, dwOnlyId = 0): void {
    this.sendRpcNotice(FriendCmd.REQ_ADD_RELATION, { btType: type, szName, dwOnlyId });
  }

  /** Ends a friendship (0), unblocks (1) or rejects (2). */
  delRelationReq(type: number, szName: string, dwOnlyId = 0): void {
    this.sendRpcNotice(FriendCmd.REQ_DEL_RELATION, { btType: type, szName, dwOnlyId });
  }

  /** Asks one of those whom the server recommends, or all. */
  addFriendFromRec(name = ""): void {
    this.sendRpcNotice(FriendCmd.REQ_ADD_FROM_REC, { name });
  }

  isRelation(name: string, type: number = RelationType.FRIEND): boolean {
    return this._relations.has(name, type);
  }

  /** Whether somebody has got a gift today. */
  giftSent(name: string): boolean {
    return this._relations.hasSent(name);
  }

  /** Whether a friend can still get a gift. */
  canThank(name: string): boolean {
    return this._relations.sendable > 0 && !this.giftSent(name);
  }

  sendGifts(sznames: string[]): void {
    this.sendRpcNotice(FriendCmd.REQ_GIVE_GIFT, { sznames });
  }

  /** Takes a gift, and gives one to whoever has sent it; a stranger is asked for his friendship. */
  collectAndThank({ szName, dwOnlyId }: Relation): void {
    if (!this.isRelation(szName)) this.addRelationReq(RelationType.FRIEND, szName, dwOnlyId);
    if (this.canThank(szName)) this.sendGifts([szName]);
    this.sendRpcNotice(FriendCmd.REQ_GET_GIFT, { sznames: [szName] });
  }

  checkDelFriend({ szName, dwOnlyId }: Relation): void {
    MessageBox.showMsg(`是否与${escapeMarkup(StrTools.cutSrvSuffix(szName))}解除好友关系？`, () =>
      this.delRelationReq(RelationType.FRIEND, szName, dwOnlyId),
    );
  }

  // ---- the window

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.FRIEND);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    this._pages = new RelationPages(ui);
    ui.tabFriendFunc.selectHandler = () => this.turnTo();
    for (const label of [ui.labFriendPoint, ui.labFriendPoint1])
      SysRef.othersManager.bindWealth(WealthType.FRIEND_POINT, label);
    RDBinder.bindRD(ui.imgTipApp, RDType.FRIEND_APP, ui.labAppNum1);
    RDBinder.bindRD(ui.imgTipGift, RDType.FRIEND_GIFT, ui.labGiftNum1);
  }

  override afterOpen(): void {
    const { tabFriendFunc } = this._ui;
    if (this._toOpenTab >= 0) tabFriendFunc.selectedIndex = this._toOpenTab;
    this._toOpenTab = -1;
    this.turnTo();
    // who is a friend matters on every tab
    if (this.shownType !== RelationType.FRIEND) this.askList(RelationType.FRIEND);
    this.sendRpcNotice(FriendCmd.REQ_REFRESH_REC);
    timer.loop(PACE, this, this.refreshCells);
  }

  override afterClose(): void {
    timer.clear(this, this.refreshCells);
    this._delMode = this._bTeamArena = false;
  }

  /** The list of the chosen tab; nothing before the window was opened. */
  private get shownType(): number | undefined {
    return this._pages && this._indexTypes[this._ui.tabFriendFunc.selectedIndex];
  }

  /** Shows the list of the chosen tab, and asks how it is now. */
  private turnTo(): void {
    this._delMode = false;
    this.showList();
    this.askList(this.shownType!);
  }

  private askList(btType: number): void {
    this.sendRpcNotice(FriendCmd.REQ_RELATION_LIST, { btType });
  }

  private showList(): void {
    const type = this.shownType!;
    const list = this._relations.listOf(type);
    if (type === RelationType.FRIEND) for (const friend of list) friend.bTA = this._bTeamArena;
    this._pages!.show(type, list);
    this._ui.btnDelFriend.label = this._delMode ? "取消删除" : "删除好友";
  }

  private refreshCells(): void {
    if (!this.isOpen) return;
    this._ui.listFriends.refresh();
    this._ui.listGifts.refresh();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnDelFriend, btnSendAllGift, btnGetAllGift, btnAddFriend, btnAgree, btnRefuse } = this._ui;
    const { ET_ADD, ET_REMOVE } = stRelationVerifyOperate;
    if (target === btnDelFriend) {
      this._delMode = !this._delMode;
      this.showList();
    } else if (target === btnSendAllGift) this.sendAll();
    else if (target === btnGetAllGift) this.collectAll();
    else if (target === btnAddFriend) FriendAddPanel.getMe().showMe(this._relations.listOf(RelationType.FRIEND));
    else if (target === btnAgree) this.sendRpcNotice(FriendCmd.REQ_ALLDISPOSE, { nType: ET_ADD });
    else if (target === btnRefuse) this.sendRpcNotice(FriendCmd.REQ_ALLDISPOSE, { nType: ET_REMOVE });
  }

  private sendAll(): void {
    const { sendable, receivers } = this._relations;
    if (sendable <= 0) SendMsgTools.message("已达今日最大赠送次数");
    else if (!receivers.length) SendMsgTools.message("没有需要赠送礼物的好友");
    else this.sendGifts(receivers);
  }

  private collectAll(): void {
    const { collectable, givers: sznames } = this._relations;
    if (sznames.length) this.sendRpcNotice(FriendCmd.REQ_GET_GIFT, { sznames });
    else SendMsgTools.message(collectable > 0 ? "没有可以领取的礼物" : "当日领取礼物次数不足");
  }
}

provideManager("friendManager", FriendManager);
