/*
 * Runs the page of the supply carts and keeps what the client knows of them. Requests go out
 * through ask. Their answers come in through hears: 31.119 brings results, 31.120 carts, 31.122
 * the player's record and 31.127 the buffs. The record in PlayerInfo decides what the button, the
 * reward and the red dots show. The carts in escortSimple are shared with the road and the menu,
 * so the map is changed in place. Refreshing and robbing note the state before the request, since
 * the player's record may arrive before the result.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { isSameName } from "#client/game/acg/render/sysTools/utils/names";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { readPairs } from "#client/game/resource/format/lists";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { BEST_CART, cartReward, DOUBLE_HOURS } from "#client/gamePlay/rules/escort";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import type { List } from "#engine/controls/List";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { junxuUI } from "#ui/junxuUI";
import { MyClanData } from "../clan/MyClanData";
import { LimitFunPanel } from "../funEntrance/LimitFunPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { countDown, stopCountDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CoinType } from "../shop/CoinType";
import { DoubleHours, tellWindows } from "./DoubleHours";
import type { BuffEntry } from "./EscortBuffBox";
import { EscortCmd } from "./EscortCmd";
import type { ShownQuality } from "./EscortQualityBox";
import { type Cart, EscortRoad, type TrackSlot } from "./EscortRoad";
import { EscortBuffTpl, type EscortRow, EscortTpl } from "./EscortTpl";
import { TaskFold } from "./TaskFold";

/** The player's own cart, and what he has done today. */
interface OwnEscort extends Partial<netData.pbEscortPlayerInfo> {
  /** How often his cart was robbed. */
  robcount?: number;
}

const RULES = 1173;
const BREEZE = "1160";
const ITEM_WIDTH = 106;
/** The list of rewards stands so much left of the middle. */
const LEFT = 13;
/** How often the carts are asked for, in milliseconds: more often while a buff draws robbers. */
const period = { usual: 180_000, buffed: 60_000 };
const NUMBER_COLOR = "#50bc83";

const marked = (value: number): string => RTTool.cStr(value, NUMBER_COLOR);
/**
 * Spacing lies only between items: four with a spacing of 10 take 106 * 4 + 10 * 3 = 454.
 */
const widthOf = ({ spaceX }: List, count: number): number => ITEM_WIDTH * count + spaceX * (count - 1);

/** Carts with supplies: the player sends his own over a road that all servers share, and robs those of others. */
export class EscortManager extends ManagerBase<junxuUI> {
  protected override readonly rules = RULES;
  /** All carts that are known, by their owners. */
  readonly escortSimple = new Map<number, Cart>();
  /**
   * Empty until the server has told, so readers fall back to 0 for missing counts.
   */
  PlayerInfo: OwnEscort = {};
  /** The quality that is offered for the next cart; -1 while nobody has told. */
  QualityIndex = -1;
  /** What was offered when the player asked for a better one. */
  private _offered = -1;
  /** How often he had robbed others when he set out to do it again. */
  private _robberies = 0;
  /** The row of the cart that was last looked at: a robbery brings its loot. */
  tpl?: EscortRow;
  /**
   * EscortDetai drops details that belong to another owner than this one.
   */
  EscortTargetOnlyId = 0;
  /** The member of the guild whom the player has asked for help. */
  _playerAssistname?: netData.simpleClanMember;

  /**
   * Gets the map itself, not a copy. The map must therefore be declared above, and be emptied and
   * filled rather than replaced.
   */
  private readonly _road = new EscortRoad(this.escortSimple);
  private readonly _hours = new DoubleHours(start => this.showInPlays(true, start));
  /**
   * Sorted by id and without the double hours, which are shown elsewhere.
   */
  private _buffs: readonly netData.pbEscortBuff[] = [];
  private _fold!: TaskFold;
  private _breeze?: SkeletonEffect;

  constructor() {
    super(junxuUI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.scheduleDoubleHours(),
    [SERVER_READY]: () => this.scheduleDoubleHours(),
    [EscortCmd.RET_ESCORT]: result => this.handleResult(result),
    [EscortCmd.RET_ESCORTSIMPLEINFO]: ({ infos }) => this.takeCarts(infos),
    [EscortCmd.MSG_ESCORTPLAYERINFO]: info => {
      // Replaces the whole record, so a robcount that takeCarts wrote for the former cart goes
      // with it.
      this.PlayerInfo = info;
      this.QualityIndex = info.currefreshqua;
      // Runs with the page closed as well, because the red dots depend on it.
      this.countJourney();
      if (this.isOpen) this.renderTask();
    },
    [EscortCmd.MSG_ESCORTBUFF]: ({ buffinfos }) => this.takeBuffs(buffinfos),
  });

  override initManager(): void {
    this.registerTplParser("mydb_yunbiao_tbl", EscortTpl);
    this.registerTplParser("mydb_yunbiaobuff_tbl", EscortBuffTpl);
  }

  // ---- what is known

  get QjEscortDailyCount(): number {
    return QueryTools.getConstant(constants.ESCORTS);
  }
  get QjDailyEscortRobCount(): number {
    return QueryTools.getConstant(constants.ROBBERIES);
  }
  get QjTaskRobCount(): number {
    return QueryTools.getConstant(constants.CART_ROBBERIES);
  }
  get BuffList(): List | undefined {
    return this._ui?.ListBuffs;
  }

  getEscoer(owner: number): Cart | undefined {
    return this.escortSimple.get(owner);
  }
  /**
   * Without a cart the entry is removed.
   */
  setEscoer(owner: number, cart?: Cart): void {
    if (cart) this.escortSimple.set(owner, cart);
    else this.escortSimple.delete(owner);
  }
  setTrackPreFabs(_key: string, slot: TrackSlot): void {
    this._road.setSlot(slot);
  }

  private get rows(): readonly EscortRow[] {
    return QueryTools.getTplList("mydb_yunbiao_tbl") ?? [];
  }
  /**
   * Undefined for an unknown quality, such as the -1 from before the first answer, and while the
   * table isn't there.
   */
  rowOf(quality: number): EscortRow | undefined {
    return this.rows.find(row => row.quality === quality);
  }
  /** The quality of the player's cart, or of the one that is offered to him. */
  get shownQuality(): number {
    // An arrived cart still counts as his own while its end time is set; the offer shows again
    // once that is gone.
    const { curescortqua = 0, curescortendtick } = this.PlayerInfo;
    return curescortendtick ? curescortqua : this.QualityIndex;
  }
  private get isOnWay(): boolean {
    // With an end at 1300 this holds at 1299 and no longer at 1300, when the reward can be
    // fetched.
    return (this.PlayerInfo.curescortendtick ?? 0) > world.data.srvSysSec;
  }
  private get escortsLeft(): number {
    return this.QjEscortDailyCount - (this.PlayerInfo.dailyescortcount ?? 0);
  }
  get robberiesLeft(): number {
    return this.QjDailyEscortRobCount - (this.PlayerInfo.dailyescortrobcount ?? 0);
  }

  /** Asks for something around carts; the server wants the player's id with it. */
  ask(opttype: number, more: netData.Request<"31.119"> = {}): void {
    // The fields in more are spread last, so they would win over the two before them.
    this.sendRpcNotice(EscortCmd.REQ_ESCORT, { opttype, selfonlyid: this.PlayerInfo.playeronlydid, ...more });
  }

  private refresh(more?: netData.Request<"31.119">): void {
    // Noted before asking, because the player's record may raise QualityIndex before the result
    // arrives.
    this._offered = this.QualityIndex;
    this.ask(EscortCmd.REFRESH, more);
  }

  rob(targetonlyid: number): void {
    // The count before the fight, from which showRobbery works out the least it must be after a
    // win.
    this._robberies = this.PlayerInfo.dailyescortrobcount ?? 0;
    this.ask(EscortCmd.ROB, { targetonlyid });
  }

  // ---- the page

  override beforeOpen(): boolean {
    // The field is asked first; if it answers true, the page stays closed and panelCanOpen isn't
    // called.
    return !SysRef.escortField.openByCombating() && SysRef.funcopenManager.panelCanOpen(FunID.ESCORT);
  }

  override initPanel(): void {
    const { boxJunxuTrack, btnLuck, boxCost, boxEscort, imgBtn } = this._ui;
    UIStage.getInstance().setFriend(this, SysRef.csManager);
    this._road.build(boxJunxuTrack.children);
    this._fold = new TaskFold(boxEscort, imgBtn);
    YYTween.to<Container>(btnLuck, { scaleX: 0.8, scaleY: 0.8 }, 300);
    const price = QueryTools.getConstant(constants.CART_PRICE);
    boxCost.dataSource = { coinType: CoinType.YB, cost: price };
    boxCost.setCost(-1, price);
  }

  override afterOpen(): void {
    const { boxeff } = this._ui;
    this.askCarts();
    // The pace is chosen at opening. Double hours alone don't quicken it, since _buffs leaves them
    // out.
    timer.loop(this._buffs.length ? period.buffed : period.usual, this, this.askCarts);
    this._road.open();
    // This runs at each opening, so the former effect has to go before a new one starts.
    this._breeze?.dispose();
    this._breeze = ResGetTools.playSkEffect(boxeff, BREEZE, "texiao", true);
    this._fold.place();
    this.countJourney();
    this.renderTask();
    this.renderBuffs();
  }

  override afterClose(): void {
    // Needs the same owner and method as the loop above. The countdown of the journey is left
    // running.
    timer.clear(this, this.askCarts);
    this._road.close();
    this._ui.imgPreview.visible = false;
  }

  private askCarts(): void {
    this.ask(EscortCmd.SIMPLEINFOS);
    // takeCarts only adds and overwrites, so carts that have left the road would stay without
    // this. It relies on the answer arriving after this call.
    this.escortSimple.clear();
  }

  // ---- the player's task

  private renderTask(): void {
    this.renderQualities();
    this.renderRefresh();
    this.renderReward();
  }

  private renderQualities(): void {
    this._ui.ListQuality.array = this.rows.map((tpl): ShownQuality => ({ tpl, man: this }));
  }

  private renderRefresh(): void {
    const { btnRefresh, btnLuck } = this._ui;
    const { curescortendtick } = this.PlayerInfo;
    // Nothing can be refreshed at the best quality, while a cart is under way or its reward waits,
    // or when no trip is left today.
    btnRefresh.disabled = this.QualityIndex === BEST_CART || Boolean(curescortendtick) || this.escortsLeft <= 0;
    btnLuck.visible = !btnRefresh.disabled;
  }

  /** What the cart brings after all robberies so far. */
  private renderReward(): void {
    const row = this.rowOf(this.shownQuality);
    // Before the first answer, or without a table row, the list stays as it is.
    if (this.QualityIndex === -1 || !row) return;
    const { ListItem, boxEscort } = this._ui;
    const { robcount = 0, curescortmul } = this.PlayerInfo;
    // Robberies so far lower the reward, and curescortmul says whether this cart counts double.
    const things = cartReward(readPairs(row.taskItem), readPairs(row.lootItem), robcount, Boolean(curescortmul));
    ListItem.array = ItemTool.querySrvItems(things.map(({ type, value }) => ({ itemid: type, itemcount: value })));
    ListItem.width = widthOf(ListItem, things.length);
    // With a box 600 wide and a list of 338 this gives 131 - 13 = 118.
    ListItem.x = (boxEscort.width - ListItem.width) / 2 - LEFT;
  }

  /** Shows above a quality what its carts bring. */
  updataPreviewRwd(box: Container & { dataSource?: ShownQuality }): void {
    const { imgPreview, listShowItem, ListQuality, boxEscort } = this._ui;
    const items: readonly ItemInfo[] = ItemTool.splitAsItems(box.dataSource?.tpl.taskItem);
    listShowItem.array = items;
    listShowItem.width = widthOf(listShowItem, items.length);
    imgPreview.width = listShowItem.width + 30;
    const middle = ListQuality.x + box.x + box.width / 2;
    // it stays within the screen over the first and the last of them
    const half = imgPreview.width / 2;
    // The position is held between half and the width less half. With a box of 600 and a preview
    // of 300, a middle of 80 becomes 150 and one of 560 becomes 450.
    imgPreview.pos(
      Math.min(Math.max(middle, half), boxEscort.width - half),
      boxEscort.y - boxEscort.height - imgPreview.height,
    );
    imgPreview.visible = true;
  }

  /** Goes on while the page is closed, since the cart arrives all the same. */
  private countJourney(): void {
    // A new record may bring another end time, so the former countdown must not run on beside the
    // new one.
    stopCountDown(this);
    const { curescortendtick = 0 } = this.PlayerInfo;
    const showLeft = (left: number): void => {
      // The record can arrive before the page was ever opened, and then there is no label yet.
      if (this._ui) this._ui.LabBuffTime.text = formatDuration(left, "[hh]:[mm]:[ss]");
    };
    // At the end renderEscort runs again, finds the cart arrived and offers the reward.
    if (this.isOnWay) countDown(this, curescortendtick, showLeft, () => this.renderEscort());
    this.renderEscort();
  }

  private renderEscort(): void {
    const { isOnWay } = this;
    const hasCart = Boolean(this.PlayerInfo.curescortqua);
    const waits = hasCart && !isOnWay;
    // Sent before the check for the page, so the dots also appear when it was never opened.
    for (const dot of [RDType.ESCORT, RDType.CS_ENTER]) RDBinder.sendTip(this, dot, waits);
    if (!this._ui) return;
    const { btnEscort, imgTip, LabSurPlus, boxBuff } = this._ui;
    btnEscort.label = isOnWay ? "护送中" : hasCart ? "领取奖励" : "开始护送";
    btnEscort.meaning = btnEscort.label;
    // A waiting reward keeps the button usable even when no trips are left today.
    btnEscort.disabled = isOnWay || (!hasCart && this.escortsLeft <= 0);
    imgTip.visible = waits;
    LabSurPlus.text = this.escortsLeft;
    boxBuff.visible = isOnWay;
  }

  private pressEscort(): void {
    // The button is disabled on the way, so a cart here has arrived. Otherwise the trip is asked
    // for from the helper window.
    if (this.PlayerInfo.curescortqua) this.ask(EscortCmd.GETPRIZE);
    else SysRef.escortHelp.openMe();
  }

  private askBest(): void {
    const price = QueryTools.getConstant(constants.BEST_CART_PRICE);
    // The plain refresh sends no param2, so the 1 marks the paid request.
    this.askPaid(`消耗${marked(price)}元宝，直接将任务品质刷新为最高`, price, () => this.refresh({ param2: 1 }));
  }

  private askHurry(): void {
    // A minute that has begun is paid in full: 61 seconds count as 2 minutes, which at a price of
    // 5 cost 10. The sum is fixed when the question appears.
    const minutes = Math.ceil(((this.PlayerInfo.curescortendtick ?? 0) - world.data.srvSysSec) / inSeconds.minute);
    const price = QueryTools.getConstant(constants.CART_MINUTE_PRICE);
    const sum = price * minutes;
    const text = `加速每分钟消耗${marked(price)}元宝，剩余${marked(minutes)}分钟共消耗${marked(sum)}元宝，是否加速？`;
    this.askPaid(text, sum, () => this.ask(EscortCmd.QUICKDONE));
  }

  private askPaid(text: string, ingots: number, goOn: () => void): void {
    MessageBox.showMsg(text, () => {
      // Checked on confirming, since the player may have spent or gained ingots while the box was
      // open.
      if (CoinType.getCoinNum(CoinType.YB) >= ingots) goOn();
      else SendMsgTools.message("元宝不足");
    });
  }

  // ---- answers

  private handleResult({ opttype, errcode, param1, targetonlyid, fightresult }: netData.pbEscortQueryOpt): void {
    SendMsgTools.msgByOper(EscortCmd.RET_ESCORT, errcode);
    // A refused request changes nothing here: offer, counts and road stay as they were.
    if (errcode) return;
    if (opttype === EscortCmd.REFRESH) this.showOffer(param1);
    else if (opttype === EscortCmd.ESCORT) this.showDeparture();
    else if (opttype === EscortCmd.ROB && fightresult) this.showRobbery(targetonlyid, fightresult);
  }

  private showOffer(quality: number): void {
    // Compared with the offer from before the request, as QualityIndex may hold the new one
    // already.
    if (quality === this._offered) SendMsgTools.message("品质没有提升");
    this.QualityIndex = quality;
    if (this.isOpen) this.renderTask();
  }

  private showDeparture(): void {
    if (SysRef.escortHelp.isOpen) SysRef.escortHelp.closeMe();
    if (!this.isOpen) return;
    // Set before asking, so that takeCarts puts the player's cart on the road even if the list
    // lacks it.
    this._road.ownFirst = true;
    this.askCarts();
  }

  private showRobbery(owner: number, record: netData.pbFightResult): void {
    // the loot is there already, but the fight is still to be seen
    SendMsgTools.dropGains();
    SysRef.combatChlgManager.handleChlgCombat(record);
    // A lost fight uses up no robbery and leaves the cart's count alone.
    if (!record.win) return;
    // the server may have counted it already
    this.PlayerInfo.dailyescortrobcount = Math.max(this.PlayerInfo.dailyescortrobcount ?? 0, this._robberies + 1);
    const cart = this.getEscoer(owner);
    // The cart may be missing, since askCarts empties the map until the next answer.
    if (cart) cart.robbedcount++;
    this._road.redraw();
  }

  private takeCarts(carts: readonly Cart[]): void {
    for (const cart of carts) this.escortSimple.set(cart.playeronlyid, cart);
    const own = carts.find(({ playeronlyid }) => playeronlyid === world.data.OnlyId);
    // When the list lacks his cart, the former count stays, so a partial list doesn't undo known
    // robberies.
    if (own) this.PlayerInfo.robcount = own.robbedcount;
    if (!this.isOpen) return;
    // After a departure the road is laid anew with his cart in the map; otherwise the new carts
    // just go on it.
    if (this._road.ownFirst) {
      if (!own) this.escortSimple.set(world.data.OnlyId, this.ownCart());
      this._road.reset();
    } else this._road.start();
    // The count of robberies may have changed, and with it the reward.
    this.renderReward();
  }

  /** Stands in for the player's cart while the server's list lacks it. */
  private ownCart(): Cart {
    // Reckoned from now and the table's taskTime: at 1000 with 600 it ends at 1600.
    const end = Math.round(world.data.srvSysSec) + (this.rowOf(this.shownQuality)?.taskTime ?? 0);
    return {
      playeronlyid: world.data.OnlyId,
      playername: MyLogicData.name,
      clanname: MyClanData.ClanName,
      quality: this.shownQuality,
      escortendtick: end,
      robbedcount: 0,
      assistname: this._playerAssistname?.cretName ?? "",
    } as Cart;
  }

  // ---- buffs

  private takeBuffs(buffs: readonly netData.pbEscortBuff[]): void {
    // filter makes a new array, so sorting leaves the message itself in its order.
    this._buffs = buffs.filter(({ buffid }) => buffid !== DOUBLE_HOURS).sort((a, b) => a.buffid - b.buffid);
    const double = buffs.find(({ buffid }) => buffid === DOUBLE_HOURS);
    this.showInPlays(double !== undefined);
    // Without double hours the end is undefined, and the schedule goes by the table row alone.
    this.scheduleDoubleHours(double?.endtick);
    if (this.isOpen) this.renderBuffs();
  }

  /** The entrance of plays with hours of their own tells when carts bring twice as much, or that they do. */
  private showInPlays(show: boolean, start = 0): void {
    const plays = LimitFunPanel.getMe();
    plays.setVis(false, this, FunID.ESCORT, start);
    // The start is a time in seconds while the hours are still ahead, and 0 once they run.
    plays.setVis(show, this, FunID.ESCORT, start);
  }

  private scheduleDoubleHours(end?: number): void {
    const row = QueryTools.getTplList("mydb_yunbiaobuff_tbl")?.find(({ id }) => id === DOUBLE_HOURS);
    // Without the table or its row nothing is scheduled.
    if (row) this._hours.schedule(row, end);
  }

  private renderBuffs(): void {
    const rows = QueryTools.getTplList("mydb_yunbiaobuff_tbl") ?? [];
    // Buff ids are expected to be in the table, as the entries below take the row without a check.
    const rowOfBuff = (buff: number) => rows.find(({ id }) => id === buff)!;
    this._ui.ListBuffs.array = this._buffs.map(
      (data, index): BuffEntry => ({ tpl: rowOfBuff(data.buffid), data, index }),
    );
    if (SysRef.escortBuff.isOpen) SysRef.escortBuff.renderPanel();
    const { LabLimitTime1, LabLimitTime2, LabLimitTime3 } = this._ui;
    const windows = tellWindows(rowOfBuff(DOUBLE_HOURS));
    // Labels beyond the number of windows are emptied: with two windows the third shows nothing.
    for (const [index, label] of [LabLimitTime1, LabLimitTime2, LabLimitTime3].entries())
      label.text = windows[index] ?? "";
  }

  // ---- robberies

  /** Why the player can't rob a cart; an empty text where he is told nothing. */
  refusalOf({ playeronlyid, clanname, robbedcount, escortendtick }: Cart): string | undefined {
    // The first reason that holds is the one he is told, so a cart at its limit is named before
    // his own used-up robberies.
    if (playeronlyid === world.data.OnlyId) return "不可以掠夺自己";
    // Skipped for owners without a guild, so they don't pass for members of his.
    if (clanname && isSameName(clanname, MyClanData.ClanName)) return "无法掠夺同一家族的玩家";
    if (robbedcount >= this.QjTaskRobCount) return "该玩家已经无法被掠夺";
    if (this.robberiesLeft <= 0) return "已经没有掠夺次数了";
    // An arrived cart gives an empty text, which forbids the robbery silently; undefined allows
    // it.
    return escortendtick < world.data.srvSysSec ? "" : undefined;
  }

  /** Others may have set out since the carts were asked for. */
  private openMenu(): void {
    SysRef.escortMenu.open(this.escortSimple);
    // Unlike askCarts this leaves the map filled, so the menu has carts to show until the answer
    // comes.
    this.ask(EscortCmd.SIMPLEINFOS);
  }

  /** The player has chosen a cart: he sees who defends it, or why he can't rob it. */
  choose(owner: number): void {
    const cart = this.getEscoer(owner);
    // The cart may have left the map since it was drawn.
    if (!cart) return;
    const refusal = this.refusalOf(cart);
    if (refusal) SendMsgTools.message(refusal);
    // Also stops at the empty text, which the line above passes over.
    if (refusal !== undefined) return;
    // Set only after the checks, so a refused press leaves the former target and its pending
    // answer valid.
    this.EscortTargetOnlyId = owner;
    this.ask(EscortCmd.DETAIL, { targetonlyid: owner });
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnReport, btnEscortMenu, btnRefreshEscort, btnTween, btnRefresh, btnLuck, btnEscort } = this._ui;
    const { btnQuicken, imgPreview } = this._ui;
    const steps = new Map<Container, () => void>([
      [btnReport, () => SysRef.escortReport.openMe()],
      [btnEscortMenu, () => this.openMenu()],
      [btnRefreshEscort, () => this._road.reset()],
      [btnTween, () => this._fold.toggle()],
      [btnRefresh, () => this.refresh()],
      [btnLuck, () => this.askBest()],
      [btnEscort, () => this.pressEscort()],
      [btnQuicken, () => this.askHurry()],
    ]);
    // Buttons and the preview itself keep the preview open; a press elsewhere hides it.
    if (!(target instanceof Button || imgPreview.contains(target))) imgPreview.visible = false;
    // Targets without an entry do nothing.
    steps.get(target)?.();
  }
}

provideManager("escort", EscortManager);
