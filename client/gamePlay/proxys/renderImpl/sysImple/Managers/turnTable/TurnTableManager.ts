/*
 * Runs the wheel screen from the server's notices. Wheels and records are kept by type and outlive
 * the screen; the open tab picks which are drawn. A spin is checked, sent, answered with prizes,
 * followed by the pointer's turn and ended by the popup, and the flags between these steps decide
 * what may be pressed or shown meanwhile. The same answer command serves spins, luck rewards and
 * refreshes, so those flags also tell what an answer belongs to. Closing the screen or a restored
 * line cuts the sequence short without losing prizes already received.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { readPairs } from "#client/game/resource/format/lists";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { ResType } from "#client/game/resource/utils/ResType";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { pbQueryZhuanPan } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhuanpanUI } from "#ui/zhuanpanUI";
import { LotteRecTip } from "../activity/ybLottery/LotteRecTip";
import { recordLine } from "../activity/ybLottery/recordLine";
import { BtnID } from "../funEntrance/BtnID";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { hearing, ManagerBase } from "../ManagerBase";
import { CostMessageBox } from "../Others/CostMessageBox";
import { countDown, stopCountDown } from "../Others/countDown";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { onDarkGround } from "../Others/runtime/CostHtml";
import { CoinType } from "../shop/CoinType";
import { tellShortage } from "../tips/tellShortage";
import { RulePanel } from "./RulePanel";
import { TurnTableCmd } from "./TurnTableCmd";
import { TurnTablePreTpl, TurnTableRwdTpl, TurnTableTpl } from "./TurnTableTpl";
import { WheelPointer } from "./WheelPointer";
import { WheelSlots } from "./WheelSlots";

type Wheel = netData.pbSingleZhuanPanInfo;
type Thing = netData.stBaseItemInfo;

const { QT_REFRESH, QT_GOTITEM, QT_LUCKBOX } = pbQueryZhuanPan;
/**
 * Wheel types double as tab numbers and as places in dots and pages, so the three lists must keep
 * the same order.
 */
const types = [0, 1, 2] as const;
const dots = [RDType.NORMAL_TABLE, RDType.HIGH_TABLE, RDType.RUNE_TABLE] as const;
/** The functions that open the wheels behind the tabs. */
const pages = [undefined, FunID.HIGH_TABLE, FunID.TURN_GRAPH] as const;
/** Below this level, a row of the table of constants, free things call for the player. */
const CALL_LEVEL = 383;
const SHOP = [1, 7] as const;
/** Free cells of the bag that one spin and many of them take. */
const room = { one: 1, many: 8 } as const;
const RECORD_WIDTH = 300;
/** Frames from the end of the pointer's way to the prizes. */
const BREATH = 20;
/** Its own prizes are told only when the pointer has stopped; clocks may differ so much. */
const CLOCKS = 2;
const LATER = 30;
/**
 * The text doubles as a mark: spin compares with it to open the shortage tip instead of a plain
 * message.
 */
const MISSING = "道具不足";
const NO_TIME = "00:00:00";

/** Three wheels of luck: each spin takes a token and brings one of eight things. */
export class TurnTableManager extends ManagerBase<zhuanpanUI> {
  /**
   * By type. MSG_TABLE replaces them all, MSG_CHANGE a single one.
   */
  private readonly _wheels = new Map<number, Wheel>();
  private readonly _records = new Map<number, readonly netData.pbSingleZhuanPanLog[]>();
  /**
   * Slots and pointer exist only once initPanel has run; code that may run earlier must not touch
   * them.
   */
  private _slots!: WheelSlots;
  private _pointer!: WheelPointer;
  /** The row for the player's level. */
  private _row?: RowIn<"mydb_zhuanpanwupin_tbl">;
  /**
   * The tab asked for by openByIndex, or -1 when nobody asked; afterClose resets it, so the next
   * plain opening starts at tab 0.
   */
  private _wanted = -1;
  private _tab = 0;
  /** A luck reward is on its way: "2.45" doesn't tell it from a spin's prizes. */
  private _isClaiming = false;
  /**
   * True from the request until the prizes are shown. Meanwhile the tabs are locked, the slots
   * stay as drawn and the player's own new records are held back.
   */
  private _isSpinning = false;
  /**
   * Others were asked for, so the next change of a wheel is shown with the reveal animation.
   */
  private _isRefreshing = false;
  private _isMany = false;
  /** The pointer turns for this spin. */
  private _turns = false;
  /**
   * Server second of the last request to spin; records are compared with it.
   */
  private _spunAt = 0;
  /** What was won and hasn't been shown yet. */
  private _won: readonly Thing[] = [];

  constructor() {
    super(zhuanpanUI, "zhuanpan", "zhuanpan.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.showEntrance(),
    [SERVER_READY]: () => {
      // an answer that was lost with the line won't come any more
      this._isClaiming = false;
      // If prizes have already arrived, the pointer goes on and showWon ends the spin; only a spin
      // without an answer is given up here.
      if (!this._won.length) this.endSpin();
      this.showEntrance();
      this.checkTip();
    },
    [TurnTableCmd.MSG_TABLE]: ({ zhuanpans }) => this.update(zhuanpans),
    [TurnTableCmd.MSG_CHANGE]: ({ zhuanpans }) => zhuanpans && this.updateWheel(zhuanpans),
    [TurnTableCmd.RET_MSG]: answer => this.handleAnswer(answer),
    [TurnTableCmd.MSG_SCORE]: () => this.checkTip(),
    [TurnTableCmd.MSG_RECORD]: ({ alllogs }) => {
      for (const { zhuanpantype, logs } of alllogs) this._records.set(zhuanpantype, logs);
      if (this.isOpen) this.showRecord();
    },
    // at a login this comes after the line is ready; until then all functions count as closed
    [UINotice.FUNC_CONDITION_INITED]: () => this.showEntrance(),
    playerLevelChange: () => this.levelChanged(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => {
      this.levelChanged();
      this.shadeSuper();
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_zhuanpanwupin_tbl", TurnTableTpl);
    this.registerTplParser("mydb_zhuanpanjifen_tbl", TurnTableRwdTpl);
    this.registerTplParser("mydb_zhuanpanjiangliyulan_tbl", TurnTablePreTpl);
  }

  private showEntrance(): void {
    SysRef.actEntranceManager?.setBtnState(
      BtnID.TURN_TABLE,
      SysRef.funcopenManager.sysAvailable(FunID.NORMAL_TABLE),
      this,
    );
  }

  private levelChanged(): void {
    if (this.isOpen) {
      this.readRow();
      this.render();
    }
    // The dots follow after a delay of LATER frames, while an open screen is redrawn at once.
    timer.frameOnce(LATER, this, this.checkTip);
    this.showEntrance();
  }

  // ---- what the server tells

  private update(wheels: readonly Wheel[]): void {
    // The list is complete: a wheel that it doesn't name is gone afterwards.
    this._wheels.clear();
    for (const wheel of wheels) this._wheels.set(wheel.zhanpantype, wheel);
    if (this.isOpen) this.render();
    this.checkTip();
  }

  private updateWheel(wheel: Wheel): void {
    // The flag is taken and cleared before drawing, so one refresh gives one animation, and later
    // changes of the wheel are drawn plainly.
    const reveal = this._isRefreshing;
    this._isRefreshing = false;
    this._wheels.set(wheel.zhanpantype, wheel);
    if (this.isOpen && wheel.zhanpantype === this._tab) this.render(reveal);
    this.checkTip();
  }

  private handleAnswer(answer: netData.pbQueryZhuanPanRet): void {
    SendMsgTools.msgByOper(TurnTableCmd.RET_MSG, answer.thecode);
    // A code of 0 means success. An answer without prizes, such as a refusal, falls through to
    // endSpin and frees the screen.
    const isWin = !answer.thecode && answer.gotitems.length > 0;
    // Read before it is cleared, as it alone decides between the plain popup and the way through
    // the pointer. Spins and claims shut each other out, so both can't be waiting.
    const isLuck = this._isClaiming;
    this._isClaiming = false;
    if (isWin && isLuck) ItemGetPanel.getMe().showPanel(answer.gotitems);
    else if (isWin && this._isSpinning) this.handleWin(answer);
    else this.endSpin();
    // A refused refresh changes no wheel, so the flag must not wait for the next unrelated change.
    if (answer.thecode) this._isRefreshing = false;
    this.checkTip();
  }

  // ---- opening

  /** Opens one of the wheels: 0 normal, 1 high, 2 stones. */
  openByIndex(index: number): void {
    const needed = [undefined, FunID.HIGH_TABLE, FunID.RUNE_TABLE][index];
    if (needed && !SysRef.funcopenManager.panelCanOpen(needed)) return;
    // Must be set before openMe, because afterOpen reads it.
    this._wanted = index;
    this.openMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.NORMAL_TABLE);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    // The order matters: the place of an item in wheel.items is the place of its icon here, and
    // also the number handed to the pointer.
    this._slots = new WheelSlots([ui.icon0, ui.icon1, ui.icon2, ui.icon3, ui.icon4, ui.icon5, ui.icon6, ui.icon7]);
    this._pointer = new WheelPointer(ui.imgPoint);
    for (const [index, tip] of [ui.imgTip0, ui.imgTip1, ui.imgTip2].entries()) RDBinder.bindRD(tip, dots[index]);
    ui.htmlRecord.width = RECORD_WIDTH;
    ui.tabTable.selectHandler = index => this.turnTo(index);
    this.shadeSuper();
  }

  private shadeSuper(): void {
    // Level notices can arrive before the screen has been made.
    if (this._ui) this._ui.btnSuper.gray = !SysRef.funcopenManager.sysAvailable(FunID.HIGH_TABLE);
  }

  override afterOpen(): void {
    const { tabTable } = this._ui;
    const tab = Math.max(0, this._wanted);
    this._slots.settle();
    this._isRefreshing = false;
    this.checkTip();
    // Both ways end in turnTo: a changed selection reaches it through selectHandler, and a tab
    // that is already selected needs the direct call.
    if (tabTable.selectedIndex === tab) this.turnTo(tab);
    else tabTable.selectedIndex = tab;
  }

  /** Whoever doesn't wait for the pointer has his prizes at once. */
  override afterClose(): void {
    // Taken before endSpin clears the flag and before _won is emptied; otherwise prizes that were
    // still on their way to the popup would never be shown.
    const won = this._isSpinning ? this._won : [];
    this._won = [];
    this._wanted = -1;
    this.endSpin();
    this._pointer.stop();
    this._slots.settle();
    // The pointer may have stopped already, with showWon waiting out its last frames; it must not
    // run on a closed screen.
    timer.clear(this, this.showWon);
    if (won.length) ItemGetPanel.getMe().showPanel(won);
  }

  private turnTo(index: number): void {
    if (index < 0) return;
    const needed = pages[index];
    if (needed && !SysRef.funcopenManager.panelCanOpen(needed)) {
      // The function is closed, so the tabs go back to the wheel that is still drawn.
      this._ui.tabTable.selectedIndex = this._tab;
      return;
    }
    this._tab = this._ui.btnRefresh.meaning = index;
    this._pointer.reset();
    // The row must be read before render, which takes the costs from it.
    this.readRow();
    this.render(true);
    this.showRecord();
  }

  // ---- the wheel

  private get wheel(): Wheel | undefined {
    return this._wheels.get(this._tab);
  }

  private readRow(): void {
    const rows = TplTable.getTbl("mydb_zhuanpanwupin_tbl").getTplUnits({ type: this._tab });
    const level = MyLogicData.getLevel();
    // lev is the upper end of a band and the rows must ascend: with rows for 20, 40 and 60, level
    // 30 takes the row for 40. Above the last band, the row read before stays.
    this._row = rows.find(({ lev }) => lev >= level) ?? this._row;
    this.showCosts();
  }

  /** What one spin takes, and what fifteen take. */
  private get costs(): readonly { type: number; value: number }[] {
    // Place 0 is one spin, place 1 many, so Number(isMany) picks the cost. Both use the token of
    // the single spin. If either price is missing the list is empty, and findProblem then reports
    // missing tokens.
    const [one] = readPairs(this._row?.src1);
    const [many] = readPairs(this._row?.src10);
    return one && many ? [one, { type: one.type, value: many.value }] : [];
  }

  private showCosts(): void {
    const { boxCost1, boxCost15 } = this._ui;
    for (const [index, { type, value }] of this.costs.entries()) {
      const box = [boxCost1, boxCost15][index];
      box.dataSource = { itemID: type, cost: value, colors: onDarkGround };
    }
  }

  private render(reveal = false): void {
    const { wheel } = this;
    if (!wheel) return;
    this.showFreeTime(wheel);
    this.showCosts();
    // While a spin runs, the slots stay untouched, so that the pointer stops among the things the
    // player saw. Otherwise a reveal is started on request, and a plain redraw never interrupts
    // one that is running.
    if (!this._isSpinning && reveal) this._slots.reveal(wheel.items);
    else if (!this._isSpinning && !this._slots.isRevealing) this._slots.show(wheel.items);
    this.showLuck(wheel);
  }

  private showFreeTime(wheel: Wheel): void {
    const { labTime, imgRefresh } = this._ui;
    const picture = (name: string): string => getFullResUrl(ResType.UI_AC, "zhuanpan", `${name}.png`);
    const showFree = (): void => {
      labTime.text = NO_TIME;
      labTime.visible = false;
      imgRefresh.skin = picture("sbtn_mianfeishuaxin");
    };
    // The label may still be counting for another tab or an older time, and that clock would go on
    // writing into it.
    stopCountDown(labTime);
    if (isFree(wheel)) return showFree();
    labTime.visible = true;
    imgRefresh.skin = picture("sbtn_shuaxin");
    // addfreetime is the server second at which refreshing becomes free; when the count ends,
    // showFree switches the label and button without a new notice.
    countDown(labTime, wheel.addfreetime, "[hh]:[mm]:[ss]", showFree);
  }

  // ---- luck

  private rewardsOf(type: number): readonly RowIn<"mydb_zhuanpanjifen_tbl">[] {
    return TplTable.getTbl("mydb_zhuanpanjifen_tbl").getTplUnits({ type });
  }

  /** The first luck reward that wasn't claimed, else the last. */
  private get reward(): RowIn<"mydb_zhuanpanjifen_tbl"> | undefined {
    const rewards = this.rewardsOf(this._tab);
    // With only bit 0 set, the reward of index 0 is passed over and that of index 1 is shown. Once
    // all are claimed the last one stays visible, and without rows there is none.
    return rewards.find(({ index }) => !hasBit(this.wheel, index)) ?? rewards.at(-1);
  }

  private showLuck(wheel: Wheel): void {
    const { icon, tipRwd, labLuck } = this._ui;
    const { reward } = this;
    if (!reward) return;
    const [{ type: dwBaseId, value: dwCount }] = readPairs(reward.rwd);
    // The drawn item takes no mouse input, since mouse_click looks for the icon itself as the
    // target.
    UITools.showItem(icon, QueryTools.readItemTemplate<ItemInfo>({ dwBaseId, dwCount })).mouseEnabled = false;
    // Marks a reward that can be claimed now: with 15 luck and a need of 10 it shows, beside the
    // label "15/10".
    tipRwd.visible = !hasBit(wheel, reward.index) && wheel.luckpoint >= reward.luck;
    labLuck.text = `${wheel.luckpoint}/${reward.luck}`;
  }

  private claimLuck(): void {
    const { reward } = this;
    if (!reward || this._isSpinning) return;
    // Blocks new spins until the answer comes. Luck isn't checked here, so a claim made too early
    // is refused by the server, and its code is told in handleAnswer.
    this._isClaiming = true;
    this.sendRpcNotice(TurnTableCmd.REQ_MSG, {
      querytype: QT_LUCKBOX,
      zhuanpantype: reward.type,
      parm1: reward.parm,
    });
  }

  // ---- red dots

  checkTip(): void {
    const callsFree = MyLogicData.getLevel() < QueryTools.getConstant(CALL_LEVEL);
    // One flag for each wheel: free things call only below the level limit and only where the
    // function is open, whereas a luck reward that can be claimed calls regardless of both.
    const raised = types.map(type => {
      const wheel = this._wheels.get(type);
      if (!wheel) return false;
      const needed = pages[type];
      const isOffered = !needed || SysRef.funcopenManager.sysAvailable(needed);
      const isLucky = this.rewardsOf(type).some(({ luck }, bit) => !hasBit(wheel, bit) && wheel.luckpoint >= luck);
      // Free things call only while addfreetime is 0; a time that has merely passed raises no dot,
      // although isFree accepts it for the button.
      return (callsFree && isOffered && !wheel.addfreetime) || isLucky;
    });
    for (const type of types) RDBinder.sendTip(this, dots[type], raised[type]);
    // whoever has seen the wheels knows
    RDBinder.sendTip(this, RDType.TURN_TABLE, !this._ui && raised.includes(true));
  }

  // ---- a spin

  private spin(isMany: boolean, turns: boolean): void {
    const problem = this.findProblem(isMany);
    if (problem === MISSING) return tellShortage(problem, { id: this.costs[Number(isMany)]?.type });
    if (problem) return SendMsgTools.message(problem);
    this._isMany = isMany;
    this._turns = turns;
    this._spunAt = world.data.srvSysSec;
    this._isSpinning = true;
    // The answer doesn't say which wheel it is for. handleWin looks in the wheel of the open tab,
    // so the tab must not change before then.
    this._ui.tabTable.mouseEnabled = false;
    this.sendRpcNotice(TurnTableCmd.REQ_MSG, { querytype: QT_GOTITEM, zhuanpantype: this._tab, issingle: !isMany });
  }

  private findProblem(isMany: boolean): string | undefined {
    const cost = this.costs[Number(isMany)];
    const vip = this._row?.vip ?? 0;
    // The order decides which reason is told: a running spin or animation comes before tokens,
    // tokens before the vip level, and the bag comes last.
    if (this._isSpinning) return "抽奖进行中";
    if (this._slots.isRevealing || this._isClaiming) return "操作过快";
    if (!cost || world.data.bag.getItemCountByBaseId(cost.type) < cost.value) return MISSING;
    if (isMany && MyLogicData.VipLev < vip) return `vip${vip}开启`;
    if (!world.data.bag.gridEnough(isMany ? room.many : room.one)) return "背包空间不足";
    return undefined;
  }

  private endSpin(): void {
    this._isSpinning = false;
    // Answers and a restored line can end a spin before any screen exists.
    if (this._ui) this._ui.tabTable.mouseEnabled = true;
  }

  private handleWin({ gotitems }: netData.pbQueryZhuanPanRet): void {
    // Kept from here until shown, so that afterClose can still hand the prizes over if the player
    // leaves.
    this._won = gotitems;
    const slots = this.wheel?.items ?? [];
    // Item and count must both match, and only the first two prizes are looked up; with no match
    // the result is -1 and the popup comes without the pointer.
    const slot = slots.findIndex(({ itemid, intemcount }) =>
      gotitems.slice(0, 2).some(won => won.itemid === itemid && won.itemcount === intemcount),
    );
    // the pointer tells what was won, and then the popup
    SendMsgTools.dropGains();
    // a prize that has left the wheel meanwhile needs no pointer
    if (this._turns && slot >= 0) this._pointer.turnTo(slot, () => this.arrive());
    else this.showWon();
    // During the pointer's turn this brings luck, costs and free time up to date but leaves the
    // slots alone. If showWon has already run, the slots are drawn too.
    this.render();
    this.readRow();
  }

  private arrive(): void {
    this._slots.shade(this.wheel?.items ?? []);
    timer.frameOnce(BREATH, this, this.showWon);
  }

  private showWon(): void {
    // Copied before the fields are reset: with _won empty, closing the screen later can't show the
    // same prizes again.
    const won = this._won;
    const isMany = this._isMany;
    this._won = [];
    // Must come before showRecord, which hides the player's own win for as long as the spin counts
    // as running.
    this.endSpin();
    this._slots.show(this.wheel?.items ?? []);
    if (won.length)
      ItemGetPanel.getMe().showPanel(won, {
        // Spinning again from the popup skips the pointer, so its prizes are shown as soon as the
        // answer comes.
        again: () => this.spin(isMany, false),
        againLabel: isMany ? "再抽十五次" : "再抽一次",
      });
    this.showRecord();
  }

  // ---- other things for the slots

  private refresh(): void {
    const { wheel, _row: row } = this;
    if (this._isSpinning) return SendMsgTools.message("抽奖进行中");
    // Without a known wheel, or once the free time has come, the server is asked at once, with no
    // price and no question.
    if (!wheel || isFree(wheel)) return this.askOthers();
    if (!row) return;
    if (CoinType.getCoinNum(CoinType.YB) < row.cost) return SendMsgTools.message("元宝不足");
    const words = (text: string): string => RTTool.cStr(text, "#87655e", 28);
    CostMessageBox.getMe().open({
      coin: CoinType.YB,
      num: row.cost,
      pos: { y: 165 },
      desc: words("是否消耗") + RTTool.cStr(`${row.cost}元宝`, "#a57610", 28) + words(",刷新奖励物品?"),
      // The request goes out only from here, when the box calls back.
      fun: () => this.askOthers(),
    });
  }

  private askOthers(): void {
    this._isRefreshing = true;
    this.sendRpcNotice(TurnTableCmd.REQ_MSG, { querytype: QT_REFRESH, zhuanpantype: this._tab });
  }

  // ---- what was won lately

  /** The newest first; the player's own prizes wait for the pointer. */
  private get records(): readonly netData.pbSingleZhuanPanLog[] {
    // If the spin was asked for at second 100, the player's own records from 98 on are held back,
    // while those of others show at once.
    const isSecret = ({ name, timelog }: netData.pbSingleZhuanPanLog): boolean =>
      this._isSpinning && MyLogicData.isMe(name) && timelog >= this._spunAt - CLOCKS;
    const shown = (this._records.get(this._tab) ?? []).filter(one => !isSecret(one));
    // Sorting keeps the order of equal times, so the list is reversed first: of two wins in the
    // same second, the one that came later stands in front.
    return shown.toReversed().sort((a, b) => b.timelog - a.timelog);
  }

  private showRecord(): void {
    const [newest] = this.records;
    this._ui.htmlRecord.html = newest ? recordLine(newest, false) : "";
  }

  private openRecords(): void {
    // Built on the filtered records, so opening this list in the middle of a spin doesn't reveal
    // the prize either.
    const wins = this.records.map(({ name, itemid }) => ({ name, itemid }));
    LotteRecTip.getMe().open({
      self: wins.filter(({ name }) => MyLogicData.isMe(name)),
      srv: wins.filter(({ name }) => !MyLogicData.isMe(name)),
    });
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    // Each button is matched by identity, and a press on anything else finds no entry and does
    // nothing.
    const ways = new Map<Container, () => void>([
      [ui.btn1, () => this.spin(false, true)],
      [ui.btn15, () => this.spin(true, true)],
      [ui.btnRefresh, () => this.refresh()],
      [ui.btnShop, () => enter(SysRef.shopManager, shop => shop.openByType(...SHOP))],
      [ui.btnRecord, () => RulePanel.getMe().showPanel(this._tab, this.wheel?.items)],
      [ui.labRecord, () => this.openRecords()],
      [ui.icon, () => this.claimLuck()],
    ]);
    ways.get(target)?.();
  }
}

/**
 * Bits count from 0: a state of 5, binary 101, has bits 0 and 2 set and bit 1 clear. Without a
 * wheel nothing counts as claimed.
 */
const hasBit = (wheel: Wheel | undefined, bit: number): boolean => (((wheel?.luckboxstate ?? 0) >> bit) & 1) === 1;
/**
 * True for 0 and from the very second that addfreetime names.
 */
const isFree = ({ addfreetime }: Wheel): boolean => addfreetime <= world.data.srvSysSec;

provideManager("turnTableManager", TurnTableManager);
