/*
 * Runs an event page on which a player draws heroes, turns them in a carousel, claims goals for
 * the number of draws and opens windows of packs. Draw figures arrive by "3.64" and are kept even
 * while the page is closed; once it is open they lead to a new rendering. The hero in front
 * selects the draw row, and from that row follow the price, the free draw and the promise, so a
 * turn renders the costs again. Presses end in mouse_click, which hands draws to payFor and goals
 * to CardTableRwd.
 */
import { world } from "#client/game/acg/logic/world";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ActivityLine } from "#client/gamePlay/rules/activityTables";
import { constants } from "#client/gamePlay/rules/constants";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { ClickEvent } from "#engine/ClickEvent";
import { storage } from "#engine/host/storage";
import { provideManager, SysRef } from "#sys/SysRef";
import { dianjiangUI } from "#ui/dianjiangUI";
import { found } from "../../found";
import { ItemTool } from "../../item/ItemTool";
import { enter } from "../../Others/enter";
import type { CostHtml } from "../../Others/runtime/CostHtml";
import { CoinType } from "../../shop/CoinType";
import { type Draw, drawOf, payFor } from "../../summon/Draw";
import "../../summon/SummonManager";
import type { ActFrameManager } from "../ActFrameManager";
import { ActivityImpl } from "../ActivityImpl";
import { ActivityType } from "../ActivityType";
import { hasBit, linesOf, timeLeft } from "../details";
import { NewSerType } from "../newSer/NewSerType";
import "../newSer/NewSerManager";
import { CardTableGift } from "./CardTableGift";
import { CardTableRwd } from "./CardTableRwd";
import { prizeOf } from "./CardTableRwdBox";
import { type DrawRecord, type DrawRow, drawsOf, tellPromise } from "./featured";
import { HeroCarousel } from "./HeroCarousel";

const MSG_DRAWS = "3.64";
const RULES = 1034;
const ATTENTION = "1067";
const NONE = "0";

/** Where "3.64" tells what was drawn in an event, by the family of its hub. */
interface Counters {
  /** The kind of draw whose record holds the free draw and the promise. */
  readonly kind: number;
  /**
   * The running total that goals are measured against; it goes on across rounds.
   */
  readonly draws: "oaupchoukatimes" | "oaupchoukatimes2" | "oaupchoukatimes5";
  /**
   * Draws already paid with ingots, which are taken off the day's limit.
   */
  readonly ingotDraws: "oachoukaybtimes2" | "oachoukaybtimes5";
}
/**
 * Used for types missing from countersOf. It is also compared by identity to tell such tables
 * apart, so a copy with equal fields would not do.
 */
const usual: Counters = { kind: 29, draws: "oaupchoukatimes", ingotDraws: "oachoukaybtimes2" };
const FESTIVAL = 11;
const NEW_HERO = 34;
const countersOf: { readonly [type: number]: Counters | undefined } = {
  [FESTIVAL]: { kind: 48, draws: "oaupchoukatimes2", ingotDraws: "oachoukaybtimes2" },
  [NEW_HERO]: { kind: 72, draws: "oaupchoukatimes5", ingotDraws: "oachoukaybtimes5" },
};

/** Draws in which one, three or five heroes come more often. Its neighbours in the table name these heroes and the packs. */
export class CardTable extends ActivityImpl<dianjiangUI> {
  protected override readonly rules = RULES;
  /**
   * Set in initPanel. The draw getter reads it, so nothing that asks for the price or the free
   * draw may run earlier.
   */
  private _carousel!: HeroCarousel;
  private _draws: readonly DrawRow[] = [];
  private _record: DrawRecord;
  private _count = 0;
  private _ingotDraws = 0;

  constructor(
    type: number = ActivityType.NEWSER,
    subType: number = NewSerType.CARD_TABLE_2,
    hub: ActFrameManager = SysRef.newSerManager,
  ) {
    super(dianjiangUI, "dianjiang", "", false, [type, subType, hub]);
  }

  private get counters(): Counters {
    return countersOf[this.MAIN_TYPE] ?? usual;
  }

  override getNoticeList(): string[] {
    return [...super.getNoticeList(), MSG_DRAWS];
  }

  protected override executeNotice(notice: TotemNotice): void {
    if (notice.getName() === MSG_DRAWS) this.updateData(notice.getBody());
  }

  private updateData(data: netData.pbChoukaData): void {
    const { kind, draws, ingotDraws } = this.counters;
    this._count = data[draws];
    this._ingotDraws = data[ingotDraws];
    // A message without a record of this kind leaves the earlier record in place.
    this._record = data.infos.find(({ choukatype }) => choukatype === kind) ?? this._record;
    // The figures are stored above this check, so a message that comes while the page is closed is
    // not lost.
    if (!this.isOpen || !this._mainTpl) return;
    this.renderPanel();
    this.checkTip();
  }

  // ---- the activity and its neighbours

  private get definition(): ActivityLine | undefined {
    return linesOf(this._subid - 1)[0];
  }

  private get packs(): readonly number[] {
    return readIds(linesOf(this._subid + 1)[0]?.desc);
  }

  /** Some hubs sell what heroes grow with besides. */
  private get trainingPacks(): readonly number[] {
    if (this.counters === usual) return [];
    return readIds(linesOf(this.Master.getSubID(this.MAIN_TYPE, this.SUB_TYPE + 2))[0]?.desc);
  }

  /** The draw for the hero in front. */
  private get draw(): DrawRow | undefined {
    return this._draws[this._carousel.front];
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    const { btnGift, btnCardTrain } = this._ui;
    this._carousel = new HeroCarousel(this._ui);
    for (const button of [btnGift, btnCardTrain]) UITools.playBtnEff(button, ATTENTION, "texiao", true);
  }

  /**
   * The order of steps matters: the rows must be read before the kept order can be checked against
   * them, and the carousel must have its order before renderCost asks who is in front.
   */
  override afterOpen(): void {
    super.afterOpen();
    // tables of one kind share the free draw
    this._ui.subject = this.counters.kind;
    const { btnRec, btnCardTrain } = this._ui;
    this._draws = drawsOf(this.definition?.param4Desc);
    btnRec.visible = (this.definition?.desc ?? NONE) !== NONE;
    btnCardTrain.visible = this.trainingPacks.length > 0;
    // The model is looked up for the first row only, because the carousel uses it just when a
    // single hero is shown.
    const form = QueryTools.getTplList("mydb_cardobj_tbl")?.find(({ actID }) => actID === this._draws[0]?.card);
    this._carousel.show(
      this._draws.map(({ pic }) => pic),
      this.readOrder(),
      form?.uiModel ?? "",
    );
    this.renderCost();
  }

  private get orderKey(): string {
    return `${world.data.OnlyId}${this._subid - 1}cardtable`;
  }

  /** The heroes stand as the player has left them. */
  private readOrder(): number[] {
    const usualOrder = this._draws.map((_, hero) => hero);
    const kept = storage.getJson<unknown>(this.orderKey);
    // Equal length together with every index present means that no hero is missing or doubled. For
    // three heroes [2,0,1] passes, while [0,0,1] fails for want of 2 and the table's own order is
    // used.
    const isWhole =
      Array.isArray(kept) && kept.length === usualOrder.length && usualOrder.every(one => kept.includes(one));
    return isWhole ? kept : usualOrder;
  }

  /**
   * Turning [0,1,2] forward gives [2,0,1]. The order is stored at once, and the costs are rendered
   * again because another row is now in front.
   */
  private turn(forward: boolean): void {
    this._carousel.turn(forward);
    storage.setJson(this.orderKey, this._carousel.order);
    this.renderCost();
  }

  protected override renderPanel(): void {
    this.Master.Time = timeLeft(this._info);
    this.renderCost();
    this.renderRwd();
    // An open goal window holds a copy of the prizes and the count, so it has to be handed the new
    // ones.
    if (CardTableRwd.getMe().isOpen) this.openRwd();
  }

  // ---- what a draw costs

  /** One rule for the label, the dot and the draw itself. */
  private get isFree(): boolean {
    return Boolean(this.draw?.freeCnt) && !this._record?.freetimesused;
  }

  private get ingotDrawsLeft(): number {
    return Math.max(0, QueryTools.getConstant(constants.EVENT_INGOT_DRAWS) - this._ingotDraws);
  }

  protected override recount(): void {
    this.renderCost();
  }

  private renderCost(): void {
    const { labTime, boxCost, boxCost1, htmlTip, labYbTime, imgTipFree } = this._ui;
    const { draw, isFree } = this;
    if (!draw) return;
    labTime.visible = imgTipFree.visible = isFree;
    boxCost.visible = !isFree;
    // The ten-draw shows items only if the bag holds the full ten.cnt, the single draw from one
    // item on. With nine tickets and a cnt of 10, the first box shows tickets and the second
    // ingots.
    const ten = costOf(draw, 10);
    showPrice(boxCost, costOf(draw, 1), 1);
    showPrice(boxCost1, ten, ten.cnt);
    const hero = QueryTools.findTpl(Number(draw.rwdRare), "mydb_cardobj_tbl");
    htmlTip.html = tellPromise(draw, this._record, hero?.name ?? "", "次点将必出");
    labYbTime.visible = this._draws.length === 1 && this.counters !== usual;
    labYbTime.text = `今日元宝点将剩余次数:${this.ingotDrawsLeft}`;
  }

  /** Items go first; ingots pay for all or for nothing. */
  private reqSummon(count: 1 | 10): void {
    if (!this.draw) return;
    const draw = costOf(this.draw, count);
    const isFree = count === 1 && this.isFree;
    const isPoor = CoinType.getCoinNum(draw.srcType) < draw.price;
    const refusal = isPoor ? "元宝不足" : this.ingotDrawsLeft < count ? "本日元宝点将次数不足" : "";
    if (isFree || draw.id) payFor(draw, { isFree, refusal });
  }

  // ---- goals, which begin anew when all of them are claimed

  private get progress(): number {
    return this._count - this._info.loopVal * (this._subTpls.at(-1)?.param1 ?? 0);
  }

  private canGet({ param1 }: ActivityLine): boolean {
    return this.progress >= param1;
  }

  private hasGet(goal: ActivityLine): boolean {
    return hasBit(this._info.awardedBit, goal);
  }

  private get hasPrize(): boolean {
    return this._subTpls.some(goal => this.canGet(goal) && !this.hasGet(goal));
  }

  private renderRwd(): void {
    // Shows the first goal not yet claimed, reached or not, so the label can read "25/20". When
    // all are claimed, the last one stays.
    const goal = this._subTpls.find(one => !this.hasGet(one)) ?? this._subTpls.at(-1);
    if (!goal) return;
    const { imgItem, labPro, imgTip } = this._ui;
    // Of several prizes the one with the lowest item id is shown.
    const [prize] = ItemTool.splitAsItems(goal.rwd0, "|", ":").sort((a, b) => a.dwBaseId - b.dwBaseId);
    // The item takes no presses itself, so that imgItem remains the target that mouse_click
    // compares with.
    UITools.showItem(imgItem, prize).mouseEnabled = false;
    labPro.text = `${this.progress}/${goal.param1}`;
    imgTip.visible = this.hasPrize;
  }

  private openRwd(): void {
    CardTableRwd.getMe().showPanel(
      this._subTpls.map(goal => prizeOf(goal, this.canGet(goal), this.hasGet(goal))),
      this.progress,
      `第${this._info.loopVal + 1}轮点将次数`,
      "限定点将期间达到指定次数，可获得对应奖励",
    );
  }

  override checkTip(): void {
    this.showTip(this.isFree || this.hasPrize);
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    // find gives -1 for anything but a hero, which yields undefined here and lets the press go on
    // to the buttons.
    const hero = this._draws[this._carousel.find(target)];
    if (hero) return this.clickCard(hero);
    if (target === ui.btnOne) this.reqSummon(1);
    if (target === ui.btnTen) this.reqSummon(10);
    if (target === ui.btnLast || target === ui.btnNext) this.turn(target === ui.btnNext);
    if (target === ui.btnGift) CardTableGift.getMe().showPanel(this.packs, "点将礼包");
    if (target === ui.btnCardTrain) CardTableGift.getMe().showPanel(this.trainingPacks, "培养礼包");
    if (target === ui.imgItem && this._mainTpl) this.openRwd();
    if (target === ui.btnRec)
      enter(found("CardRecommTeamPanel"), panel => panel.getInstance().showPanel(Number(this.definition!.desc)));
  }

  private clickCard({ card }: DrawRow): void {
    SysRef.cardLibraManager?.openCardPanel(QueryTools.getTpl(card, "mydb_item_base_tbl_utf8")!.cardID);
  }
}

/** Ten draws have a price of their own in ingots. */
const costOf = (row: DrawRow, count: 1 | 10): Draw =>
  drawOf(row, count, count === 1 ? undefined : QueryTools.getConstant(constants.EVENT_TEN_DRAWS_PRICE));

/** Shows the items of a price while the player has at least so many, else the ingots. */
function showPrice(box: CostHtml, { id, cnt, srcType, price }: Draw, least: number): void {
  if (!id) return;
  // A row without a coin type has no other price to show, so its items are shown however few the
  // player has.
  const isInItems = !srcType || world.data.bag.getItemCountByBaseId(id) >= least;
  box.dataSource = isInItems ? { itemID: id, cost: cnt } : { coinType: srcType, cost: price };
}

/**
 * Zeros and text that is no number are dropped, so "5|0|7" gives [5, 7], and a missing text or "0"
 * gives an empty list.
 */
const readIds = (text = NONE): number[] => text.split("|").map(Number).filter(Boolean);

provideManager("cardTable", CardTable);
