/*
 * Keeps the player's seven-day round and shows it as two lists of days, one of free gifts and one
 * of packs for money. Role notices, day changes, claims and purchases each update the state and
 * end in refresh, which works out the lists anew, sets the dots and the home button, and draws the
 * window if it is open. Nothing derived is stored: the chosen day is only a number, looked up in
 * fresh lists. A finished round stays in view until midnight.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import {
  type DayGift,
  type GiftRound,
  giftsOfRound,
  isFinished,
  midnightAfter,
} from "#client/gamePlay/rules/sevenDays";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { storage } from "#engine/host/storage";
import { pbGetQuotaShopPrize } from "#messages/codes";
import { countDown } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { fulileijidengluUI } from "#ui/fulileijidengluUI";
import { BtnID } from "../funEntrance/BtnID";
import { ItemTool } from "../item/ItemTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { dayKey } from "../Others/dayKey";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { priceOf } from "../recharge/price";
import { EconomySrv } from "../Server/EconomySrv";
import { LimitShopCmd } from "../shop/limitShop/LimitShopCmd";
import type { GiftDay } from "./AddLoginBox";
import { AddLoginTpl } from "./AddLoginTpl";

/** The constant with the level from which it opens by itself. */
const OPENING_LEVEL = 336;
/** The constant with the seconds before midnight in which the time is shown. */
const LAST_HOURS = 443;
/**
 * The indices of the tabs, and also the places in the pair of lists that refresh makes.
 */
const [GIFTS, PACKS] = [0, 1];

/** The seven days as the server tells them. */
interface Days extends GiftRound {
  /** How often he came in this round. */
  days: number;
}

const hasReached = (constant: number): boolean => MyLogicData.getLevel() >= QueryTools.getConstant(constant);

/** Gifts for those who come on seven days, and a pack for money on each of them. */
export class AddLoginManager extends ManagerBase<fulileijidengluUI> {
  /**
   * Missing until the first role notice; till then the lists are empty and the window can't open.
   */
  private _state?: Days;
  /** The state counts a day that the server hasn't announced yet. */
  private _isAhead = false;
  /** The packs that were bought, and the days of packs that he has looked at. */
  private _bought = new Set<number>();
  /**
   * Kept in memory only, so a pack's glow comes back after a restart.
   */
  private readonly _seen = new Set<number>();
  /**
   * Counted from 1 like the days, so the place in a list is one less.
   */
  private _chosen = 1;

  constructor() {
    super(fulileijidengluUI);
  }

  protected override readonly keepsOthers = true;

  protected override readonly hears = hearing({
    [LimitShopCmd.RET_LIMITSHOP_INFO]: ({ infos }) => {
      // The set is replaced as a whole, so the message must name all purchases that still count.
      // Entries with a type other than 0, or bought zero times, are left out.
      this._bought = new Set(
        infos.filter(({ ntype, ntimes }) => !ntype && ntimes).map(({ nrechargeid }) => nrechargeid),
      );
      this.refresh();
    },
    [DAY_CHANGED]: () => {
      // State and announcement of a new day come in either order. With day 3 known, an
      // announcement alone makes 4; if a state has already said 4, the announcement only clears
      // the flag.
      if (this._state && !this._isAhead) this._state.days++;
      this._isAhead = false;
      this.refresh();
      this.chooseFirst();
    },
    [UINotice.MASTER_BASE_ATTRI_CHANGE]: (role: netData.stCretCharBase) => {
      const { sevenpresentround: round, logindays: days, sevenpresentlog: claimed, getprizetime: time } = role;
      // Must run before the state is replaced, since it compares with the old days. The flag is
      // kept once set: a second state for day 4 before the announcement would compare 3 with 4 and
      // lose it. Without an earlier state nothing is ahead.
      this._isAhead ||= days - 1 === this._state?.days;
      this._state = { round, days, claimed, time };
      this.refresh();
    },
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.refresh(),
  });

  override getNoticeList(): string[] {
    return [LimitShopCmd.RET_LIMITSHOP_INFO, DAY_CHANGED];
  }

  override initManager(): void {
    this.registerTplParser("mydb_QiTianHaoLi_tbl", AddLoginTpl);
    // The answer to a claim arrives as a general result with numbered fields, so it is caught here
    // and not in hears.
    SendMsgTools.addOperMsgHandler(LimitShopCmd.REQ_LIMITSHOP_REWARD, (_id, code, result) => {
      if (code === pbGetQuotaShopPrize.EC_SUCC && (result?.nParam3 ?? 0) > 0) this.claimed(result!);
    });
  }

  /** The gift counts for the day that the server names, whatever the player looks at meanwhile. */
  private claimed({ nParam1: claimed = 0, nParam2: time = 0, nParam4: round = 0 }: OperResult): void {
    if (!this._state) return;
    // After the seventh gift the server already names the next round, in which no day has counted.
    // Starting from 0, the midnight announcement makes it day 1.
    const days = round === this._state.round ? this._state.days : 0;
    this._state = { round, days, claimed, time };
    this.refresh();
    // who has gone on to another day stays there
    if (this.isOpen && this.chosen?.hasGot) this.chooseFirst();
  }

  // ---- the days

  /** All gifts are his; the next round begins at midnight. */
  private get isOver(): boolean {
    // Needs a state, so callers check for one first.
    return isFinished(this._state!, world.data.srvSysSec);
  }

  /** The gifts of the round that shows. */
  private get gifts(): DayGift[] {
    if (!this._state) return [];
    // Once round 1 has been named after the last gift, 1 - 1 still shows round 0 until midnight.
    const round = this._state.round - Number(this.isOver);
    return giftsOfRound(TplTable.getTbl("mydb_QiTianHaoLi_tbl").getTplUnits(), round);
  }

  private listDays(isPack: boolean): GiftDay[] {
    if (!this._state) return [];
    const { isOver } = this;
    const { days, claimed } = this._state;
    return this.gifts.map(row => {
      // Bit n of claimed stands for day n: a value of 14, or 2 + 4 + 8, means that days 1 to 3 are
      // taken. In a finished round the bits already belong to the next one, so all gifts count as
      // taken without them.
      const hasGot = isPack ? this._bought.has(row.rechargeid) : isOver || (claimed & (1 << row.day)) !== 0;
      // A finished round opens each of its days, since its own count of days is gone. Gifts and
      // packs ask for different levels.
      const canGet =
        (isOver || days >= row.day) &&
        hasReached(isPack ? constants.SEVEN_DAYS_PACK_LEVEL : constants.SEVEN_DAYS_LEVEL);
      const calls = canGet && !hasGot;
      // A gift glows until it is taken, a pack only until it has been looked at or bought.
      return { ...show(row, isPack), canGet, hasGot, glows: calls && !(isPack && this._seen.has(row.rechargeid)) };
    });
  }

  private refresh(): void {
    // The order of false and true must match GIFTS and PACKS, which are used as indices below.
    const [gifts, packs] = [false, true].map(isPack => this.listDays(isPack));
    const calls = [gifts, packs].map(days => days.some(({ glows }) => glows));
    RDBinder.sendTip(this, RDType.ADDLOGIN_TAB1, calls[GIFTS]);
    RDBinder.sendTip(this, RDType.ADDLOGIN_TAB2, calls[PACKS]);
    // the town calls for gifts only
    RDBinder.sendTip(this, RDType.ADDLOGIN, calls[GIFTS]);
    // A list that isn't empty also proves that a state exists, on which showEntrance relies.
    this.showEntrance(gifts.length > 0 && hasReached(constants.SEVEN_DAYS_LEVEL));
    if (this.isOpen) this.render();
  }

  /** The button on the home screen shows what the day brings. */
  private showEntrance(isOffered: boolean): void {
    SysRef.actEntranceManager?.setBtnState(BtnID.TOTAL_LOGIN, isOffered, this);
    if (!isOffered) return;
    const { gifts } = this;
    // On day 3 this is the gift at place 2, and 0 days still gives the first. In a finished round,
    // or past the end of the list, the last gift is shown instead.
    const today = this.isOver ? undefined : gifts[Math.max(0, this._state!.days - 1)];
    SysRef.actEntranceManager?.setLoginIcon(today ?? gifts.at(-1)!);
  }

  // ---- opening

  override beforeOpen(): boolean {
    return PfApi.getMe().canPay() && this.listDays(false).length > 0;
  }

  /** The player rests at home: once a day it opens by itself. */
  checkOpen(): boolean {
    const key = dayKey("addLogin");
    // The mark is set in afterOpen, so a window opened by hand also uses up the day's automatic
    // opening.
    if (LoginInfo.isReduced || !hasReached(OPENING_LEVEL) || storage.get(key)) return false;
    return this.listDays(false).some(({ glows }) => glows) && this.openMe();
  }

  override initPanel(): void {
    const { tabAddLogin, imgTipVip, imgTipBuy } = this._ui;
    RDBinder.bindRD(imgTipVip, RDType.ADDLOGIN_TAB1);
    RDBinder.bindRD(imgTipBuy, RDType.ADDLOGIN_TAB2);
    tabAddLogin.selectHandler = () => this.chooseFirst();
  }

  override afterOpen(): void {
    storage.set(dayKey("addLogin"), true);
    const hasGift = this.listDays(false).some(({ glows }) => glows);
    // A waiting gift brings its tab to the front; without one the tab stays as it was left.
    this._ui.tabAddLogin.selectedIndex = hasGift ? GIFTS : this._ui.tabAddLogin.selectedIndex;
    // Called even if the tab handler has run, because the index may not have changed.
    this.chooseFirst();
    this.countToMidnight();
  }

  private countToMidnight(): void {
    const { labTime } = this._ui;
    const show = (left: number): string => {
      // Decided on each update: with more time left than the constant allows, the label counts on
      // unseen.
      labTime.visible = left <= QueryTools.getConstant(LAST_HOURS);
      return formatDuration(left, "[hh]:[mm]:[ss]");
    };
    // At midnight the count starts again towards the next one, so a window left open goes on
    // counting.
    countDown(labTime, midnightAfter(world.data.srvSysSec), show, () => this.countToMidnight());
  }

  // ---- the screen

  private get isPack(): boolean {
    return this._ui.tabAddLogin.selectedIndex === PACKS;
  }

  /** The first day with something to take, else the first that is left, else the last. */
  private chooseFirst(): void {
    if (!this.isOpen) return;
    const days = this.listDays(this.isPack);
    // With day 1 taken on day 1 nothing can be had, so the second search gives day 2, shown with
    // its button disabled.
    const first = days.find(({ canGet, hasGot }) => canGet && !hasGot) ?? days.find(({ hasGot }) => !hasGot);
    const day = first ?? days.at(-1);
    if (day) this.choose(day);
  }

  private get chosen(): GiftDay | undefined {
    // Looked up anew each time, so hasGot is up to date even right after a claim. This relies on
    // the rows being in the order of the days.
    return this.listDays(this.isPack)[this._chosen - 1];
  }

  /**
   * Called by a tap on a day and by chooseFirst. The pack is marked as seen before the refresh, so
   * its glow goes out at once.
   */
  choose({ day, goods, isPack }: GiftDay): void {
    this._chosen = day;
    if (isPack) this._seen.add(goods);
    this.refresh();
  }

  private render(): void {
    const { selectBox, imgBG, lablday, Listitem, btnGet } = this._ui;
    const { box0, box1, box2, box3, box4, box5, box6 } = this._ui;
    const boxes = [box0, box1, box2, box3, box4, box5, box6];
    const days = this.listDays(this.isPack);
    // The boxes are filled before the check below, so without any days they are emptied too.
    for (const [place, box] of boxes.entries()) box.dataSource = days[place];
    const chosen = days[this._chosen - 1];
    if (!chosen) return;
    this._ui.subject = `${chosen.day} ${chosen.isPack}`;
    const box = boxes[this._chosen - 1];
    // The frame stands out by 5 on each side: a box at 40 with width 100 gets a frame at 35 with
    // width 110.
    selectBox.pos(box.x - 5, box.y - 5).size(box.width + 10, box.height + 10);
    imgBG.skin = getFullResUrl("uiCommon", `${chosen.banner}.png`);
    lablday.text = `第${chosen.day}天`;
    Listitem.array = ItemTool.splitAsItems(chosen.things);
    btnGet.label = chosen.hasGot
      ? chosen.isPack
        ? "已购买"
        : "已领取"
      : chosen.isPack
        ? priceOf(chosen.goods)
        : "领取";
    btnGet.disabled = chosen.hasGot || !chosen.canGet;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { chosen } = this;
    if (target !== this._ui.btnGet || !chosen) return;
    // Neither way changes the state here: the day counts as taken or bought once the server's
    // answer or list arrives.
    if (chosen.isPack) EconomySrv.rechargeGoods(chosen.goods);
    else this.sendRpcNotice(LimitShopCmd.REQ_LIMITSHOP_REWARD, { nrechargeid: chosen.goods });
  }
}

/**
 * Picks the gift's or the pack's half of a row, so that the rest of the code needs only one shape.
 * As a constant it must be set before any days are listed, and the registration comes after it.
 */
const show = ({ day, rechargeid, ...row }: DayGift, isPack: boolean) => ({
  day,
  goods: rechargeid,
  isPack,
  things: isPack ? row.rwd2 : row.rwd1,
  card: isPack ? row.card1 : row.card,
  name: isPack ? row.text2 : row.text1,
  banner: isPack ? row.res2 : row.res1,
});

provideManager("addLoginManager", AddLoginManager);
