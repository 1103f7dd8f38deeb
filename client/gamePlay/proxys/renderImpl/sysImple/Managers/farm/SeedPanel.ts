/*
 * Shows one seed for one plot and sends what the player decides: raise its quality, sow it, or set
 * or cancel it as the next one. `showMe` keeps the offer and `afterOpen` draws it; the quality is
 * asked of the farm manager each time, so `refresh` shows a raised one without a new offer.
 * Whether sowing is meant for now or for later hangs on the manager's `preSet`, which changes the
 * texts, the requests and the meaning of the sow button. The cells of the quality list read
 * `curQua` and `isRaised` back from this panel while they draw.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { farm1UI } from "#ui/farm1UI";
import { ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { single } from "../Others/single";
import { ItemTips } from "../tips/ItemTips";
import { FarmReqType } from "./FarmReqType";
import { gainOf, harvestOf, landOf, type SeedRow, seedsOf } from "./farmRows";
import type { SeedOffer } from "./SeedCell";

/** The tip of the first quality stands here, and each further one a cell more to the right. */
const tipX = 122;
const cellWidth = 96;

/** A seed for a plot: its qualities, what it brings, and whether it is sown now or next. */
export class SeedPanel extends ManagerBase<farm1UI> {
  protected override readonly keepsOthers = true;
  private _data!: SeedOffer;
  /**
   * Must be set before the list is filled, because the cells look at it to play the effect of a
   * raise.
   */
  private _isRaised = false;
  /** The plot for which a seed was chosen last. */
  sownPlot?: number;

  static readonly getMe = single(() => create(SeedPanel, farm1UI, undefined, "farm.json"));

  showMe(offer: SeedOffer): void {
    this._data = offer;
    this.openMe();
  }

  /** The server has told the farm anew, or the quality was raised. */
  refresh(isRaised = false): void {
    if (!this.isOpen) return;
    this._isRaised = isRaised;
    this.render();
  }

  // ---- the seed

  get plot(): number | undefined {
    // Undefined until a seed has been shown for the first time.
    return this._data?.landindex;
  }

  /** The quality that the seed has now. */
  get curQua(): number {
    // The offer's own row may be of an older quality, so only its seed number is used here.
    return SysRef.farmManager.qualityOf(this._data.landindex, this._data.tpl.id);
  }

  /** Whether the seed has just got its quality. */
  get isRaised(): boolean {
    return this._isRaised;
  }

  private get rows(): SeedRow[] {
    return seedsOf(this._data.tpl.id);
  }

  /**
   * Qualities count from 1 and rows from 0: quality 3 is `rows[2]`. This needs the rows in order
   * of quality, without gaps.
   */
  private get row(): SeedRow {
    return this.rows[this.curQua - 1];
  }

  private get isMax(): boolean {
    return this.curQua === this.rows.length;
  }

  /** Whether this seed is the one that is sown next. */
  private get isNext(): boolean {
    const { landindex, tpl } = this._data;
    return SysRef.farmManager.preSet && SysRef.farmManager.hasPre(landindex) === tpl.id;
  }

  // ---- the screen

  override afterOpen(): void {
    // Opening is no raise, so a flag left from the last refresh must not play the effect again.
    this._isRaised = false;
    this._ui.boxTip.visible = false;
    this.render();
  }

  private render(): void {
    const { labPanelTitle, labName, labDesc, listSeed, labCount, labGetName, btnSow } = this._ui;
    const { row, rows, isNext } = this;
    const { landindex, landQua } = this._data;
    const { farmManager: farm } = SysRef;
    const left = farm.timesLeft(row);
    labPanelTitle.text = farm.preSet ? "种植预设" : "种植";
    labName.text = `【${row.name}${farm.preSet ? "预设" : ""}】`;
    labDesc.text = row.desc;
    // A seed that can be sown without limit has no finite number to show.
    labCount.visible = Number.isFinite(left);
    labCount.text = left;
    btnSow.label = farm.preSet ? (isNext ? "取消预设" : "预设") : "种植";
    // For 4 qualities and a space of 10 this gives 4 * 96 + 3 * 10 = 414.
    listSeed.width = cellWidth * rows.length + (rows.length - 1) * listSeed.spaceX;
    listSeed.array = rows.map((tpl): SeedOffer => ({ tpl, landindex, landQua }));
    const { baseInfo, dwCount } = gainOf(landQua, row, farm.isAct);
    labGetName.text = `[${baseInfo.name}*${dwCount}]`;
    this.renderCondition(left);
    this.renderCost();
  }

  private renderCondition(left: number): void {
    const { labTip, boxCost, btnRefresh, btnSow } = this._ui;
    const { row, isMax, isNext } = this;
    const { landQua } = this._data;
    const { farmManager: farm } = SysRef;
    const grows = farm.grows(row, landQua);
    // Decides which condition is named: a seed for card owners asks for the card first, even if
    // the land is too poor as well.
    const isShort = row.pre !== 0 && !farm.isAct;
    labTip.visible = !grows;
    labTip.text = isShort ? "种植条件：需开通农场月卡" : `需土地升级到${landOf(row.reqQua)?.name}`;
    boxCost.visible = grows && !isMax;
    // `left` is 0 when today's sowings are used up; an infinite count passes as true.
    btnRefresh.disabled = !grows || isMax || !left;
    // what was chosen can always be taken back
    btnSow.disabled = !isNext && (!grows || !left);
  }

  /**
   * Redraws the cost alone, since what the player owns decides between things and ingots.
   */
  protected override recount(): void {
    this.renderCost();
  }

  /** What the next quality takes: things, or ingots for who has too few. */
  private renderCost(): void {
    const { boxCost } = this._ui;
    const [thing] = this.row.itemCost;
    const [money] = this.row.srcCost;
    if (!thing) return;
    const hasThings = this.hasThings;
    // One of the two is always set to 0, so that the icon of the other way to pay doesn't remain.
    boxCost.Icon.coinType = hasThings ? 0 : money.type;
    boxCost.Icon.itemID = hasThings ? thing.type : 0;
    boxCost.setCost(-1, hasThings ? thing.value : money.value);
  }

  private get hasThings(): boolean {
    // Things pay only if there are enough of every kind; a single shortage turns the whole price
    // to ingots. An empty cost counts as met.
    return this.row.itemCost.every(({ type, value }) => world.data.bag.getItemCountByBaseId(type) >= value);
  }

  /** Tells what a quality brings, over its cell. */
  showTip(row: SeedRow): void {
    const { boxTip, imgTipBg, labTipDesc, listSeed } = this._ui;
    const { desc, preDesc } = harvestOf(this._data.landQua, row);
    labTipDesc.text = SysRef.farmManager.isAct ? preDesc : desc;
    // The text is set first because its width is measured here. The left margin is repeated on the
    // right: a margin of 12 and a text of 200 make 224.
    boxTip.width = imgTipBg.width = 2 * (labTipDesc.x - imgTipBg.x) + labTipDesc.textWidth;
    // With a space of 10, the tip of quality 3 stands at 122 + 2 * 106 = 334.
    boxTip.x = tipX + (row.quality - 1) * (cellWidth + listSeed.spaceX);
    boxTip.visible = true;
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    const { boxTip, listSeed, btnRefresh, btnSow, labGetName } = this._ui;
    // A press inside the list leaves the tip alone, since the cell that was hit shows its own.
    if (!listSeed.contains(target)) boxTip.visible = false;
    if (target === btnRefresh) this.reqRefresh();
    if (target === btnSow) this.checkPreOrSow();
    if (target === labGetName) ItemTips.getIns().openId(this.gain);
  }

  private get gain(): number {
    return gainOf(this._data.landQua, this.row, SysRef.farmManager.isAct).dwBaseId;
  }

  private reqRefresh(): void {
    const { farmManager: farm } = SysRef;
    // While one raise is under way, further presses send nothing.
    if (farm.isRaising) return;
    const { landindex, tpl } = this._data;
    const price = this.row.srcCost[0]?.value ?? 0;
    if (!this.hasThings && world.data.wealth.yb < price) return SendMsgTools.message("元宝不足");
    // For the next sowing the request names plot and seed; for sowing now, the seed alone.
    if (farm.preSet) farm.request(FarmReqType.UP_PRE_SEED, { parm1: landindex, parm2: tpl.id });
    else farm.request(FarmReqType.UP_SEED, { parm1: tpl.id });
  }

  private checkPreOrSow(): void {
    const { farmManager: farm } = SysRef;
    const { landindex, tpl } = this._data;
    // Noted before any request goes out, and also when a choice is taken back or the question is
    // declined.
    this.sownPlot = landindex;
    // The quality is read when this runs, so after a question it is the one held at the time of
    // the answer.
    const choose = (): void =>
      farm.request(FarmReqType.PRE_SEED, { parm1: landindex, parm2: tpl.id, parm3: this.curQua });
    // The order matters: the seed already set is cancelled, while another seed replaces it at
    // once. Only an idle plot with nothing set leads to the question.
    if (!farm.preSet) farm.reqSow(landindex, tpl.id, this.curQua);
    else if (this.isNext) farm.request(FarmReqType.CANCEL_PRE, { parm1: landindex });
    else if (farm.hasPre(landindex) || !farm.isIdle(landindex)) choose();
    else MessageBox.showMsg(`该土地当前为空闲状态，是否确定种植${tpl.name}`, choose);
  }
}
