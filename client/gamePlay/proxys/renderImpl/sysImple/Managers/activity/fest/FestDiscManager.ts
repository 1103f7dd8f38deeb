import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { GRAND } from "#client/gamePlay/rules/festival";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { Tween } from "#engine/Tween";
import { stZiXuanLottery as codes } from "#messages/codes";
import { lastRequest } from "#sys/exchange";
import { huodongzi13UI } from "#ui/huodongzi13UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import type { TabPlace } from "../ActivityImpl";
import { ActivityCmd } from "../cmd/ActivityCmd";
import { hasBit, linesOf } from "../details";
import type { RewardLine } from "../GoalCell";
import { type LotteryControls, LotteryPage } from "../ybLottery/LotteryPage";
import type { FestActManager } from "./FestActManager";
import type { WheelSlot } from "./FestDiscCell";
import { FestDiscJLManager } from "./FestDiscJLManager";
import { FestDiscMBManager } from "./FestDiscMBManager";
import { FestDiscShop } from "./FestDiscShop";
import { FestType } from "./FestType";

const RULES = 1139;
const ATTENTION = "1067";
const SLOTS = 12;
const SECOND = 2;
/** The way of the light: two rounds, and then on to the prize. */
const light = { rounds: 2, ms: 1500 } as const;
/** Constants: the slots of the two upper tiers, from 1. */
const upperSlots = { grand: 564, second: [565, 566] } as const;

/** How far the player is, and what lies on his wheel. */
type Told = Pick<netData.stSyncZixuanLottery, "times" | "timestotal" | "free" | "items">;

const keyOf = (id: number, count: number): string => `${id}_${count}`;

/** A wheel on which the player puts the prizes that he wants, and draws until the grand one has come. */
export class FestDiscManager extends LotteryPage<huodongzi13UI> {
  protected override readonly rules = RULES;
  protected override readonly price = { item: constants.FESTIVAL_TICKET };
  protected override readonly label = "许愿风车";
  private readonly _festDiscShop = create(FestDiscShop, this.MAIN_TYPE, FestType.WHEEL_SHOP, this.Master, "转盘礼包");

  private _told: Told = { times: 0, timestotal: 0, free: 0, items: [] };
  /** What the page has heard while the light runs: the prize still lies there. */
  private _news?: Told;
  /** Where each prize lies. */
  private _itemIndex = new Map<string, number>();
  /** Shows the prizes, once the light has found them. */
  private _reveal?: () => void;
  private _listIndex = -1;
  /** The grand prizes when the window of the rewards for them was opened: it goes on telling these. */
  private _count = 0;
  /** The slot of the last prize. */
  private _target = -1;

  constructor(...place: TabPlace) {
    super(huodongzi13UI, "huodongzi13", "", false, place);
  }

  protected override readonly hears = hearing({
    [ActivityCmd.RET_ZX_LOTTERY]: ({ errcode, itemret }) => {
      if (this.isOpen) SendMsgTools.msgByOper(ActivityCmd.RET_ZX_LOTTERY, errcode);
      // the hubs' wheels hear each other's answers
      if (!this._isWaiting || this._reveal) return;
      const isTen = lastRequest(ActivityCmd.REQ_ZX_LOTTERY)?.cjtype === codes.ZX_TEN;
      this.grant(isTen, errcode ? undefined : itemret);
    },
    [ActivityCmd.MSG_ZX_LOTTERY]: told => {
      if (this._reveal) {
        this._news = told;
        return;
      }
      this._told = told;
      this.render();
    },
  });

  protected override get controls(): LotteryControls {
    const { boxCost1, boxCost10, labFree, imgTipFree, btnLibao, labJinDu, imgTipRwd } = this._ui;
    return {
      cost1: boxCost1,
      cost10: boxCost10,
      free: [labFree, imgTipFree],
      goal: btnLibao,
      progress: labJinDu,
      goalDot: imgTipRwd,
    };
  }

  /** The grand prizes. */
  protected override get drawn(): number {
    return this._told.timestotal;
  }

  protected override get isFree(): boolean {
    return !this._told.free;
  }

  private get isChosen(): boolean {
    return this._told.items.length > 0;
  }

  // ---- the screen

  override initPanel(): void {
    super.initPanel();
    const { listItems, btnGift } = this._ui;
    listItems.renderHandler = (cell, index) => this.place(cell, index);
    UITools.playBtnEff(btnGift, ATTENTION, "texiao", true);
  }

  /** The slots stand in a circle, the first one at its top. */
  private place(cell: Container, index: number): void {
    const { width, height } = this._ui.listItems;
    const radius = (width - cell.width) / 2;
    const angle = (index / SLOTS) * 2 * Math.PI;
    cell.pos(
      (width - cell.width) / 2 + Math.sin(angle) * radius,
      (height - cell.height) / 2 - Math.cos(angle) * radius,
    );
  }

  override afterOpen(): void {
    super.afterOpen();
    this.listIndex = -1;
    this.render();
  }

  protected override renderPanel(): void {
    if (!this._reveal) this.render();
  }

  private render(): void {
    if (!this._ui) return;
    const { labStr, listItems, listZSItem, btnFRJL, boxDraw, progBar } = this._ui;
    if (!this.isChosen) this.listIndex = -1;
    labStr.text = QueryTools.getConstant(constants.FESTIVAL_PROMISE) - this._told.times;
    listItems.array = this.slots;
    btnFRJL.visible = !this.isChosen;
    boxDraw.visible = this.isChosen;
    const finest = this.Master.getSubID(this.MAIN_TYPE, FestType.WHEEL_PRIZES);
    listZSItem.array = ItemTool.splitAsItems(linesOf(finest)[0]?.desc ?? "", "|", ":");
    this.showCosts();
    this.showGoal();
    const next = this._subTpls.find(tpl => !hasBit(this._info.awardedBit, tpl)) ?? this._subTpls.at(-1);
    progBar.value = next ? Math.min(1, this.drawn / next.param1) : 0;
    if (!this._subTpls.length) return;
    this.checkTip();
    if (FestDiscMBManager.getMe().shows(this)) this.openGoals();
  }

  /** The tier that belongs into each slot. */
  private get tiers(): number[] {
    const grand = QueryTools.getConstant(upperSlots.grand) - 1;
    const second = upperSlots.second.map(id => QueryTools.getConstant(id) - 1);
    return Array.from({ length: SLOTS }, (_, slot) =>
      slot === grand ? GRAND : second.includes(slot) ? SECOND : SECOND + 1,
    );
  }

  private get slots(): WheelSlot[] {
    this._itemIndex.clear();
    const left = [...this._told.items];
    return this.tiers.map((tier, slot) => {
      const at = left.findIndex(({ type }) => type === tier);
      const [prize] = at < 0 ? [] : left.splice(at, 1);
      if (prize) this._itemIndex.set(keyOf(prize.itemid, prize.itemcount), slot);
      return { tier, prize };
    });
  }

  override checkTip(): void {
    (this.Master as FestActManager).updateSubActTipForce(this.MAIN_TYPE, this.SUB_TYPE, this.isFree || this.hasPrize);
  }

  protected override openGoals(): void {
    const { drawn, _count: count, _info: info } = this;
    const goals = this._subTpls.map((tpl): RewardLine => {
      const hasGet = hasBit(info.awardedBit, tpl);
      return { tpl, count, total: tpl.param1, canGet: drawn >= tpl.param1, hasGet };
    });
    FestDiscMBManager.getMe().showPanel(goals, this);
  }

  // ---- a draw

  /** After the grand prize the wheel has to be filled first. */
  protected override get goesOn(): boolean {
    return this.isOpen && this.isChosen;
  }

  protected override ask(isTen: boolean): void {
    this.sendRpcNotice(ActivityCmd.REQ_ZX_LOTTERY, {
      cjtype: isTen ? codes.ZX_TEN : codes.ZX_ONE,
      optype: codes.ZX_LOTTERY,
    });
  }

  protected override grant(isTen: boolean, things?: readonly netData.stBaseItemInfo[]): void {
    const last = things?.at(-1);
    this._target = (last && this._itemIndex.get(keyOf(last.itemid, last.itemcount))) ?? -1;
    super.grant(isTen, things);
  }

  /** A light runs along the slots and stops at the last prize. */
  protected override play(done: () => void): void {
    this._reveal = () => {
      this._reveal = undefined;
      this._told = this._news ?? this._told;
      this._news = undefined;
      Tween.clearAll(this);
      if (this._target < 0) this.listIndex = -1;
      this.render();
      done();
    };
    const end = light.rounds * SLOTS + Math.max(0, this._target);
    this.listIndex = 0;
    Tween.to<FestDiscManager>(this, { listIndex: end }, light.ms, { done: () => this._reveal?.() });
  }

  get listIndex(): number {
    return this._listIndex;
  }
  set listIndex(value: number) {
    this._listIndex = value;
    this._ui.listItems.selectedIndex = value < 0 ? -1 : Math.floor(value) % SLOTS;
  }

  /** Whoever doesn't wait for the light has his prizes at once. */
  override afterClose(): void {
    this._reveal?.();
    super.afterClose();
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnGet1, btnGet10, btnGift, btnLibao, btnFRJL, listItems } = this._ui;
    if (target === btnGet1 || target === btnGet10) this.draw(target === btnGet10);
    if (target === btnGift) this._festDiscShop.openMe();
    if (target === btnLibao && this._mainTpl) {
      this._count = this.drawn;
      this.openGoals();
    }
    // an empty slot asks for a prize
    if (target === btnFRJL || (!this.isChosen && listItems.contains(target))) FestDiscJLManager.getMe().openMe();
  }
}
