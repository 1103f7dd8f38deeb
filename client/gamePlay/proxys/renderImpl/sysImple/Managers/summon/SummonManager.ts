/*
 * Runs the hero summoning screen and shows what comes back from draws. Server records become Pool
 * objects in _pools, from which the rendering, the free-draw rules and the red dots take their
 * state, so a new message is followed by refresh. A press goes from mouse_click to reqSummon or
 * reqBatch, which build a draw for payFor; the outcome comes back through the RET_SUM handler to
 * showResult. The chosen tab is held in _type, which decides both what is rendered and which pool
 * a press draws from, so it has to be set before either happens.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { BmpTools } from "#client/game/acg/render/sysTools/utils/BmpTools";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { Drawing } from "#engine/Drawing";
import type { SoundChannel } from "#engine/host/sound";
import { timer } from "#engine/Timer";
import { pbQueryChouka } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { zhaohuanUI } from "#ui/zhaohuanUI";
import { FeatureTool } from "../feature/FeatureTool";
import { followFunctions } from "../funcOpen/locks";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { CostMessageBox } from "../Others/CostMessageBox";
import { countDown, stopCountDown } from "../Others/countDown";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CoinType } from "../shop/CoinType";
import { EventSoundRes } from "../sound/EventSoundRes";
import { ItemTips } from "../tips/ItemTips";
import { CardAniPanel } from "./CardAniPanel";
import { CardRecommTeamPanel } from "./CardRecommTeamPanel";
import { answered, ask, type Draw, drawOf, payFor, spare } from "./Draw";
import { InterGralPanel } from "./InterGralPanel";
import { BATCH, Pool, type ShownPrice } from "./Pool";
import { titleOf } from "./SummonBox";
import { SummonCmd } from "./SummonCmd";
import { SummonProPanel } from "./SummonProPanel";
import { SummonProTpl } from "./SummonProTpl";
import { SummonTipPanel } from "./SummonTipPanel";
import { SummonTpl } from "./SummonTpl";
import { SummonType } from "./SummonType";

const { ADVANCE, BASE, FRIENDSHIP, INTEGRAL } = SummonType;

/** The pools in the order of their tabs. */
const tabs = [BASE, FRIENDSHIP, ADVANCE] as const;
const dots: { readonly [type: number]: number } = {
  [ADVANCE]: RDType.SUMMON_ADV,
  [BASE]: RDType.SUMMON_BASE,
  [FRIENDSHIP]: RDType.SUMMON_FRIEND,
};
/** Draws whose heroes appear in person. */
const SHOW_ANI: readonly number[] = [
  INTEGRAL,
  FRIENDSHIP,
  BASE,
  ADVANCE,
  SummonType.FEATURED,
  SummonType.WISH_HERO,
  SummonType.YIN_YANG,
];
/** The altar shows by itself what was wished for. */
const wishes = [SummonType.WISH_FIRE, SummonType.WISH_YINYANG] as const;

/** Experience for heroes comes with all draws for ingots, and is told there. */
const HERO_EXP = 701_013;
const INGOTS = 2;

const { ECT_HUNDRED } = pbQueryChouka;
/** What is known of a pool from which the player has never drawn. */
const untouched = { freetimesused: 0, totalins: 0, instime: 0, nextresettime: 0, oainstime: 0 };
const CLICK_PAUSE = 1000;
const TIP_PAUSE = 2000;
const MOST_CURRENCIES = 100;
const BUTTON_LIGHT = "1007";
const KIND_WORDS = "#87655e";

/** Where heroes are called. It also hears what comes of all draws of the game, and lets those appear who are worth it. */
export class SummonManager extends ManagerBase<zhaohuanUI> {
  /** The last draw, for those who want the same again. */
  againInfo?: Draw;
  /**
   * Source of the score. Until the first MSG_SUM it is undefined and the score counts as 0.
   */
  private _data?: netData.pbChoukaData;
  /**
   * Keyed by choukatype. learn replaces the whole Pool on new data, so look it up again rather
   * than keep one for long.
   */
  private readonly _pools = new Map<number, Pool>();
  /**
   * The field names mislead here: itemid is read as the number of free draws that adverts brought,
   * itemcount as the second at which the last advert was seen. Undefined means that nothing has
   * been heard yet, and then no advert is offered.
   */
  private _advert?: netData.stBaseItemInfo;
  /** Raises the dots for an advert, apart from those for draws. */
  private readonly _advertSender = {};
  private _type: number = BASE;
  /**
   * Set by openByIndex before the screen opens, read in afterOpen and cleared in afterClose, so
   * that a later plain opening starts at BASE again.
   */
  private _wanted?: number;
  /**
   * The skip tick of each pool by its type. renderPool puts it back into the one shared checkbox
   * when the tab changes.
   */
  private _skips: Record<number, boolean> = {};
  /**
   * Negative infinity lets the very first press through, whatever timer.now is.
   */
  private _clicked = Number.NEGATIVE_INFINITY;
  private _music?: SoundChannel;
  private _figure?: PlayerUIRole;
  private _model = "";

  constructor() {
    super(zhaohuanUI, "zhaohuan", "zhaohuan.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      // Gives the tabs a pool before any record has arrived, so dots and prices can be worked out
      // at once. MSG_SUM later replaces these with real records.
      for (const choukatype of tabs) this.learn({ ...untouched, choukatype });
      timer.loop(TIP_PAUSE, this, this.checkTip);
    },
    [SummonCmd.MSG_SUM]: data => this.updateData(data),
    [SummonCmd.INFO_AD]: ({ logs }) => this.updateAdvert(logs),
  });

  override initManager(): void {
    this.registerTplParser("mydb_lotterycontrol_tbl", SummonTpl);
    this.registerTplParser("mydb_zhjiangliyulan_tbl", SummonProTpl);
    SendMsgTools.addOperMsgHandler(SummonCmd.RET_SUM, (_id, code, result) => {
      // A non-zero code or an empty result ends here without anything being shown by this handler.
      if (!code && result) this.showResult(result);
    });
  }

  // ---- what the server tells

  private updateData(data: netData.pbChoukaData): void {
    this._data = data;
    for (const record of data.infos) this.learn(record);
    this.refresh();
  }

  private learn(record: netData.pbChouKaDataSingle): void {
    const [row] = TplTable.getTbl("mydb_lotterycontrol_tbl").getTplUnits({ type: record.choukatype });
    // A type without a row in the table gets no pool, so readers of _pools have to cope with
    // undefined.
    if (row) this._pools.set(record.choukatype, new Pool(row, record));
  }

  private updateAdvert(log: netData.stBaseItemInfo | null): void {
    // Null becomes zeros rather than undefined: the player has then seen no advert yet, and
    // adRwdAv may offer one. This has to come before adRwdAv is read on the next line.
    this._advert = log ?? { itemid: 0, itemcount: 0 };
    const isOn = this.adRwdAv || Boolean(log?.itemid);
    for (const dot of [RDType.SUMMON_ADV, RDType.SUMMON]) RDBinder.sendTip(this._advertSender, dot, isOn);
    // Adverts can be heard of before the screen was ever built. showAdvert touches _ui directly,
    // so it needs this check, which refresh makes for itself through isOpen.
    if (!this._ui) return;
    this.showAdvert();
    this.refresh();
  }

  protected override recount(): void {
    this.refresh();
  }

  private refresh(): void {
    if (!this.isOpen) return;
    this.renderPools();
    this.renderPool();
  }

  // ---- rules

  /** The types of draws that show by themselves which treasures came. */
  get Treasures(): readonly number[] {
    return TplTable.getTbl("mydb_lotterycontrol_tbl")
      .getTplUnits({ isTreasure: 1 })
      .map(({ type }) => type);
  }

  /**
   * Undefined if the table has no INTEGRAL row. vipLev then falls back to 0 and neededScore to
   * infinity, so that canSummon stays false.
   */
  private get scoreRow() {
    return TplTable.getTbl("mydb_lotterycontrol_tbl").getTplUnits({ type: INTEGRAL })[0];
  }

  /** The VIP level from which on the score buys heroes. */
  get vipLev(): number {
    return this.scoreRow?.vipLev ?? 0;
  }

  /** So much score buys one. */
  get neededScore(): number {
    // Takes the second part of srcCost, so "9_1000" gives 1000. A missing, unreadable or zero
    // amount becomes infinity: the score never suffices, and the share in renderPools comes to 0
    // instead of dividing by zero.
    return Number(this.scoreRow?.srcCost.split("_")[1]) || Number.POSITIVE_INFINITY;
  }

  private get score(): number {
    return this._data?.choukajifen ?? 0;
  }

  /** Whether the score buys a hero now. */
  get canSummon(): boolean {
    return this.score >= this.neededScore && this.vipLev <= MyLogicData.VipLev;
  }

  /** Common heroes leave as soon as they are drawn. */
  get autoMelt(): boolean {
    return Boolean(this._ui?.checkBack.selected);
  }

  restTimeChance(type: number): number {
    // Gives 1 or 0, as isFree is a yes or no; an unknown pool counts as 0.
    return Number(this._pools.get(type)?.isFree ?? false);
  }

  /** How many draws are free now; adverts bring more. */
  restFreeChance(type: number): number {
    // With the timed free draw ready and an advert itemid of 2, ADVANCE has 1 + 2 = 3. For other
    // types the advert part is 0.
    return this.restTimeChance(type) + (type === ADVANCE ? (this._advert?.itemid ?? 0) : 0);
  }

  /** Whether an advert may be offered: once a day. */
  get adRwdAv(): boolean {
    if (!PfApi.getMe().supportAd || !this._advert) return false;
    const { itemcount: seen } = this._advert;
    const dayOf = (second: number): string => new Date(1000 * second).toDateString();
    // Compares calendar days in the time zone of the device, not spans of 24 hours: an advert seen
    // at 23:50 allows the next at 00:10. A time of 0 means none was seen.
    return !seen || dayOf(seen) !== dayOf(world.data.srvSysSec);
  }

  private get room(): number {
    // Kept at 0 or above, because the bag may hold more cards than its size: 104 cards in a bag of
    // 100 leave 0 places, not -4.
    return Math.max(0, world.data.BagSize - SysRef.cardBagManager.Cards.length);
  }

  // ---- red dots

  /** Something can be had: for a free draw, with items, or for points that nothing else costs. */
  private isReady({ row, item }: Pool): boolean {
    const pool = this._pools.get(row.type)!;
    // Free draws count only where the table grants them through freeCnt. Otherwise the pool must
    // be able to pay for one draw, with its item if it has one and with its coin if not.
    if (row.freeCnt && this.restFreeChance(row.type)) return true;
    return item ? pool.hasItems(1) : pool.hasMoney(1);
  }

  checkTip(): void {
    const isOpen = SysRef.funcopenManager.sysAvailable(FunID.SUMMON);
    const hasScore = isOpen && this.canSummon;
    const pools = tabs.flatMap(type => this._pools.get(type) ?? []);
    RDBinder.sendTip(this, RDType.SUMMON_INTER, hasScore);
    // whoever has seen the screen knows
    RDBinder.sendTip(this, RDType.SUMMON, !this._ui && isOpen && (hasScore || pools.some(pool => this.isReady(pool))));
  }

  // ---- the screen

  /** Opens the pool of a type. */
  openByIndex(type: number): void {
    this._wanted = type;
    this.openMe();
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.SUMMON);
  }

  override initPanel(): void {
    const { _ui: ui } = this;
    RDBinder.bindRD(ui.imgTipInter, RDType.SUMMON_INTER);
    RDBinder.bindRD(ui.imgTipAdv, RDType.SUMMON_ADV);
    RDBinder.bindRD(ui.imgTipBase, RDType.SUMMON_BASE);
    RDBinder.bindRD(ui.imgTipFriend, RDType.SUMMON_FRIEND);
    for (const button of [ui.btn1, ui.btn10, ui.btnCrazy]) UITools.playBtnEff(button, BUTTON_LIGHT, "texiao", true);
    // The drawing is both child and mask of the image, so it shares the image's coordinates.
    // renderPools draws a sector into it to uncover as much of the picture as the score has
    // reached.
    ui.imgPro.mask = ui.imgPro.addChild(new Drawing());
    ui.tabSummon.selectHandler = index => this.choose(tabs[index]);
    // Set before the change handler is bound, so that restoring the saved choice can't bring up
    // the question in switchMelt.
    ui.checkBack.selected = SysRef.roleInfoManager.AutoSaf;
    ui.checkBack.on("change", this, this.switchMelt);
    ui.checkCrazy.on("change", this, this.showBatch);
    ui.checkSkip.on("change", this, () => {
      this._skips[this._type] = ui.checkSkip.selected;
    });
    this.showAdvert();
  }

  override afterOpen(): void {
    const { tabSummon } = this._ui;
    // A type without a tab gives -1 from indexOf and is raised to 0, the BASE tab. ADVANCE gives
    // 2.
    const index = Math.max(0, tabs.indexOf((this._wanted ?? BASE) as (typeof tabs)[number]));
    CardAniPanel.getMe().prepare();
    // If the wanted tab is already selected, the index doesn't change and so can't be relied on to
    // call choose. Without this direct call the screen could keep old content after being
    // reopened.
    if (tabSummon.selectedIndex === index) this.choose(tabs[index]);
    else tabSummon.selectedIndex = index;
    this._music = SysRef.soundCtrl.playEffectSound(EventSoundRes.SUMMON_OPEN, true);
  }

  override afterClose(): void {
    this._wanted = undefined;
    this._music?.stop();
  }

  private choose(type: number): void {
    const { checkCrazy } = this._ui;
    // Has to come first: showBatch leads to renderPool, which reads _type.
    this._type = type;
    followFunctions(checkCrazy, () => {
      checkCrazy.visible = type === ADVANCE && SysRef.funcopenManager.sysAvailable(FunID.CRAZY_SUMMON);
    });
    // Clears a tick made on ADVANCE, so that the batch button and batch price don't carry over to
    // another tab.
    checkCrazy.selected = false;
    this.showBatch();
    this.renderPools();
  }

  /** The score, the promise, and where something waits. */
  private renderPools(): void {
    const { labProcess, proIntergral, labTip, imgPro } = this._ui;
    // Capped at 1, so a surplus of score still draws one full circle. With 250 of 1000 the share
    // is 0.25 and the sector spans 90 degrees.
    const share = Math.min(1, this.score / this.neededScore);
    labProcess.text = this.score;
    proIntergral.value = share;
    labTip.text = `高级召唤再${this.untilPromise}次，必得五星英雄`;
    imgPro.visible = share > 0;
    const half = imgPro.width / 2;
    BmpTools.drawSector(imgPro.mask as Drawing, half, half, half, 360 * share, 90);
    for (const type of tabs) {
      const pool = this._pools.get(type);
      RDBinder.sendTip(this, dots[type], pool !== undefined && this.isReady(pool));
    }
  }

  /** How many draws it takes at most until a great hero comes. */
  private get untilPromise(): number {
    const { instime } = this._pools.get(ADVANCE)?.record ?? untouched;
    // Counts down from the promised number by the draws already made: a promise of 30 with instime
    // 12 leaves 18. It never falls below 1, even if instime has reached the promise.
    return Math.max(1, QueryTools.getConstant(constants.GREAT_HERO_PROMISE) - instime);
  }

  private renderPool(): void {
    const { _ui: ui, _type: type } = this;
    const pool = this._pools.get(type);
    if (!pool) return;
    const { item, coin, held, money } = pool;
    // A pool is paid for with an item or, lacking one, with a coin, so coin must be there whenever
    // item is not.
    showThing(ui.imgWealth, item?.type ?? coin!.type);
    ui.labWealth.text = StrTools.getCurrencyStr(item ? held : money);
    showPrice(ui.imgWealth1, ui.labWealth1, pool.shownPrice(1));
    showPrice(
      ui.imgWealth10,
      ui.labWealth10,
      ui.checkCrazy.selected ? pool.batchPrice(this.room) : pool.shownPrice(10),
    );
    // a batch ends where the bag is full
    ui.labRoom.text = ui.checkCrazy.selected && this.room < BATCH ? `英雄背包剩${this.room}格` : "";
    ui.checkSkip.selected = Boolean(this._skips[type]);
    ui.imgPic.skin = titleOf(type);
    this.showFigure(pool.row.pic);
    this.showFree(pool);
  }

  private showFigure(model: string): void {
    // renderPool runs on every refresh, and this check keeps the same figure from being disposed
    // and built anew each time.
    if (model === this._model) return;
    this._model = model;
    this._figure?.dispose();
    this._figure = FeatureTool.getUIModel(model);
    if (this._figure) this._ui.boxModel.addChild(this._figure);
  }

  private showFree({ row, record }: Pool): void {
    const { labTipFree, labFree, boxPrice } = this._ui;
    const free = row.freeCnt ? this.restFreeChance(row.type) : 0;
    boxPrice.visible = !free;
    labTipFree.html = free
      ? RTTool.cStr("免费", "#fff5c2", 22) + RTTool.cStr(free, "#50bc83", 22) + RTTool.cStr("次", "#fff5c2", 22)
      : "";
    // True while the next timed free draw is still to come. It ignores adverts on purpose of the
    // line below: the countdown runs on even when its label is hidden, and its end refreshes the
    // screen.
    const waits = row.freeCnt > 0 && record.nextresettime > 0 && !this.restTimeChance(row.type);
    // who has one for an advert needn't wait for the next
    labFree.visible = waits && !free;
    if (waits) countDown(labFree, record.nextresettime, "[hourhour]:[mm]:[ss]", () => this.refresh());
    else stopCountDown(labFree);
  }

  private showAdvert(): void {
    this._ui.btnSmAd.visible = this.adRwdAv;
  }

  /** The batch takes the place of ten draws. */
  private showBatch(): void {
    const { checkCrazy, btnCrazy, btn10 } = this._ui;
    btnCrazy.visible = checkCrazy.selected;
    btn10.visible = !checkCrazy.selected;
    this.renderPool();
  }

  private switchMelt(): void {
    const { checkBack } = this._ui;
    const { roleInfoManager } = SysRef;
    // Switching off takes effect at once. Switching on is saved only after the player agrees, and
    // a refusal takes the tick back.
    if (!checkBack.selected) {
      roleInfoManager.AutoSaf = false;
      return;
    }
    MessageBox.showMsg(
      "勾选后将自动分解3星及以下英雄，是否确定（每个阵营的3星英雄数量会保留8个）",
      () => {
        roleInfoManager.AutoSaf = true;
      },
      () => {
        checkBack.selected = false;
      },
    );
  }

  // ---- draws

  private reqSummon(count: 1 | 10): void {
    const pool = this._pools.get(this._type);
    const isHasty = timer.now - this._clicked < CLICK_PAUSE;
    // Hasty presses are recorded too, so the pause starts anew with each: of presses at 0, 600 and
    // 1200 only the first passes, since both gaps are shorter than 1000.
    this._clicked = timer.now;
    if (isHasty || !pool) return;
    const { row } = pool;
    // Ten draws are never free, however many free ones are left.
    const isFree = count === 1 && row.freeCnt > 0 && this.restFreeChance(row.type) > 0;
    payFor(drawOf(row, count, pool.priceOf(count)), { isFree, autosacrifice: this.autoMelt });
  }

  /** As many draws at once as there are tokens; ingots are not spent unasked. */
  private reqBatch(): void {
    const pool = this._pools.get(ADVANCE);
    if (!pool?.item) return;
    if (!this.room) return SendMsgTools.msgByOper(SummonCmd.RET_SUM, 12);
    const { type: token } = pool.item;
    // A function rather than a value, because the price is worked out twice: now, and again when
    // the player has agreed to pay ingots. In between, the room in the bag or the tokens to spare
    // may have changed.
    const priceNow = () => pool.batchPrice(this.room, spare(token));
    const { id, need } = priceNow();
    const { autoMelt: autosacrifice } = this;
    const draw: Draw = {
      type: ADVANCE,
      counttype: ECT_HUNDRED,
      id: token,
      cnt: id === token ? need : Math.round(need / pool.priceInBatch),
      srcType: INGOTS,
      price: need,
      // it takes all ingots that there are, and more may have come since the question
      fun: () =>
        priceNow().need > need ? SendMsgTools.message("价格已变化，请重新确认") : ask(draw, { autosacrifice }),
    };
    payFor(draw, { autosacrifice });
  }

  /** Asks whether ingots may pay for a draw, and draws. */
  tipCost(draw: Draw, label = draw.label ?? (draw.type === ADVANCE ? "高级招募" : "点将")): void {
    const { cnt, price, herocardid, itemid } = draw;
    const { autoMelt: autosacrifice } = this;
    const bought =
      QueryTools.getTpl(QueryTools.getConstant(constants.DRAW_ITEM), "mydb_item_base_tbl_utf8")?.name ?? "";
    const number = (value: number): string => RTTool.cStr(value, "#a57610", 24);
    const words = (text: string): string => RTTool.cStr(text, KIND_WORDS, 28);
    CostMessageBox.getMe().open({
      coin: INGOTS,
      num: price,
      desc: [
        words("花费") + number(price) + words("元宝兑换"),
        number(cnt * QueryTools.getConstant(constants.DRAW_ITEM_COUNT)) + words(`${bought}，同时附赠`),
        number(cnt) + words(`次${label}`),
      ].join(""),
      fun: draw.fun ?? (() => ask(draw, { herocardid: herocardid || itemid || 0, autosacrifice })),
    });
  }

  // ---- what comes of all draws

  private showResult(result: OperResult): void {
    const { nParam1: type = 0, nParam2: count, nParam3: counttype } = result;
    // Tests a range, so types numbered between the two wishes count as wishes as well. Keep that
    // in mind when adding values to SummonType.
    const isWish = type >= wishes[0] && type <= wishes[1];
    if (isWish || this.Treasures.includes(type)) return;
    SummonTipPanel.getMe().closeMe();
    // A batch of advanced draws goes to the plain list although ADVANCE is in SHOW_ANI. Types
    // outside SHOW_ANI are listed too.
    if (!SHOW_ANI.includes(type) || (type === ADVANCE && counttype === ECT_HUNDRED)) return showList(result);
    const showsCost = type === SummonType.YIN_YANG;
    CardAniPanel.getMe().showPanel(result, { single: count === 1, again: answered(), showsCost });
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    if (target === ui.btn1) this.reqSummon(1);
    if (target === ui.btn10) this.reqSummon(10);
    if (target === ui.btnCrazy) this.reqBatch();
    if (target === ui.btnIntergral) InterGralPanel.getMe().openMe();
    if (target === ui.btnIntro) SummonProPanel.getMe().openMe();
    if (target === ui.btnRecomm) CardRecommTeamPanel.getInstance().showPanel(0);
    if (target === ui.btnSmAd)
      PfApi.getMe().showAd(0, "免费高级抽卡", () => this.sendRpcNotice(SummonCmd.REQ_GET_AD_RWD));
    const icon = [ui.imgWealth, ui.imgWealth1, ui.imgWealth10].find(one => one === target);
    // The tag is the id that showThing last stored on the icon, so the tip matches what is shown
    // at the moment.
    if (icon) ItemTips.getIns().openId(CoinType.getCoinItem(Number(icon.tag)));
  }
}

function showThing(icon: zhaohuanUI["imgWealth1"], id: number): void {
  icon.tag = id;
  // Ids up to 100 are currencies and larger ones are items: 100 takes a coin picture, 101 an item
  // icon.
  icon.resID = id > MOST_CURRENCIES ? CoinType.getItemIcon(id) : CoinType.getCoinResId(id);
}

function showPrice(icon: zhaohuanUI["imgWealth1"], label: zhaohuanUI["labWealth1"], { id, have, need }: ShownPrice) {
  showThing(icon, id);
  label.text = `${StrTools.getCurrencyStr(have)}/${need}`;
}

function showList({ errItems = [], operItems = [] }: OperResult): void {
  // errItems holds the ids and operItems the counts at the same index; a missing count becomes 0.
  // HERO_EXP is filtered out after the pairing, because removing it earlier would shift the ids
  // against their counts.
  const gains = errItems.map((dwBaseId, index) => ({ dwBaseId, dwCount: operItems[index] ?? 0 }));
  ItemGetPanel.getMe().showPanel(gains.filter(({ dwBaseId }) => dwBaseId !== HERO_EXP));
}

provideManager("summonManager", SummonManager);
