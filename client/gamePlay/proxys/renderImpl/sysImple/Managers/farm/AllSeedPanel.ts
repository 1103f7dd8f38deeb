/*
 * Lets the player pick a seed and one of its qualities, then sends one request that sows it on, or
 * presets it for, the plots that planSeeds finds. Every selection runs render, which stores a
 * fresh plan and from it draws the gain and the cost; the price, the obstacles and the request
 * read that same stored plan, so what is sent is what was last drawn. The mode is set before
 * opening, since both the first selection and the drawing depend on it. FarmManager calls refresh
 * when the server's news arrive.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PRICE_OF_MISSING } from "#client/gamePlay/rules/farm";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { farm4UI } from "#ui/farm4UI";
import type { KnownItem } from "../item/ItemTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { TipsWrapper } from "../tips/TipsWrapper";
import type { SeedChoice } from "./AllSeedCell";
import { FarmReqType } from "./FarmReqType";
import { gainOf, landOf, type SeedRow, seedsOf } from "./farmRows";
import { planSeeds, type SeedPlan } from "./planSeeds";

/** Sows one seed on as many plots as possible, or has it sown next there. */
export class AllSeedPanel extends ManagerBase<farm4UI> {
  protected override readonly keepsOthers = true;
  private _isPre = false;
  private _seeds: readonly SeedRow[] = [];
  private _plan!: SeedPlan;
  private _rwd!: KnownItem;

  static readonly getMe = single(() => create(AllSeedPanel, farm4UI, undefined, "farm.json"));

  /** @param isPre they are sown next */
  showPanel(isPre: boolean): void {
    this._isPre = isPre;
    this.openMe();
  }

  // ---- what can be chosen

  /** The best land of the player. */
  private get _maxQua(): number {
    // The leading 0 keeps the result at 0 when no plot is open; Math.max of nothing would be minus
    // infinity.
    return Math.max(0, ...SysRef.farmManager.fields.map(({ fieldlandindex }) => fieldlandindex));
  }

  private canGrow(seed: SeedRow): boolean {
    return SysRef.farmManager.grows(seed, this._maxQua);
  }

  private canSow(seed: SeedRow): boolean {
    return planSeeds(seed, this._isPre).entries.length > 0;
  }

  /** The place of the best seed that can be sown now. */
  private get _best(): number {
    // Later seeds in the list count as better. If places 0 and 2 can be sown the result is 2; if
    // none can, findLastIndex gives -1 and the first seed is taken.
    return Math.max(
      this._seeds.findLastIndex(seed => this.canSow(seed)),
      0,
    );
  }

  /** The seed in the quality that is chosen. */
  private get chosen(): SeedRow {
    const { listSeed, listQua } = this._ui;
    // The first list picks the seed, the second a row among its qualities: place 1 in listQua is
    // the second quality.
    return seedsOf(this._seeds[listSeed.selectedIndex].id)[listQua.selectedIndex];
  }

  override initPanel(): void {
    const { listSeed, listQua } = this._ui;
    this._seeds = landOf(1)!.type.map(seed => seedsOf(seed)[0]);
    // The choice is made here and not in afterOpen, so a panel that is opened again keeps what the
    // player chose. The handlers follow it, so this first choice draws nothing before afterOpen
    // does.
    listSeed.selectedIndex = this._best;
    listQua.selectedIndex = 0;
    listSeed.selectHandler = listQua.selectHandler = () => this.render();
  }

  override afterOpen(): void {
    this.render();
  }

  /** The server has told the farm anew. */
  refresh(): void {
    if (this.isOpen) this.render();
  }

  // ---- the screen

  private render(): void {
    const { listSeed, listQua, labPanelTitle, labName, labDesc, btnSow } = this._ui;
    const { chosen } = this;
    const choose = (tpl: SeedRow, isGray: boolean): SeedChoice => ({ tpl, isGray });
    listSeed.array = this._seeds.map(seed => choose(seed, !this.canGrow(seed)));
    // Rows are compared by identity, so seedsOf has to hand out the same objects on each call;
    // otherwise the chosen quality would be gray as well.
    listQua.array = seedsOf(chosen.id).map(seed => choose(seed, seed !== chosen));
    labName.text = `【${chosen.name}】`;
    labDesc.text = chosen.desc;
    labPanelTitle.text = btnSow.label = this._isPre ? "一键预设" : "一键种植";
    this._plan = planSeeds(chosen, this._isPre);
    this.renderPlan(chosen);
    this.renderCost();
  }

  private renderPlan(seed: SeedRow): void {
    const { labTip, labCount, labGetName } = this._ui;
    const { entries, eligible, gain } = this._plan;
    const { farmManager: farm } = SysRef;
    // val3 of an entry is a plot number. The land of the first planned plot decides which reward
    // is shown; with an empty plan, land 1 stands in.
    const best = entries.length ? farm.fields.find(({ fieldindex }) => fieldindex === entries[0].val3) : undefined;
    this._rwd = gainOf(best?.fieldlandindex ?? 1, seed, farm.isAct);
    const count = `${this._isPre ? "可预设" : "可种植"}地块数量：${eligible}`;
    labTip.text = this.canGrow(seed) ? count : seed.con;
    labCount.text = farm.timesLeft(seed);
    labGetName.text = `[${this._rwd.baseInfo.name}*${gain}]`;
  }

  /** How many things are missing, and what stands for them. */
  private get price(): number {
    // With 5 things needed and 1 in the bag, 4 are paid for; a fuller bag gives 0, never a
    // negative price.
    return Math.max(this._plan.things - this.spare, 0) * PRICE_OF_MISSING;
  }

  private get spare(): number {
    return world.data.bag.getItemCountByBaseId(this.thing);
  }

  /** What raises the quality of seeds. */
  private get thing(): number {
    // Read from the first seed whichever one is chosen, so it holds only while the seeds share
    // this thing.
    return this._seeds[0].itemCost[0].type;
  }

  /**
   * Draws only the cost again, from the stored plan and a new count of the bag.
   */
  protected override recount(): void {
    this.renderCost();
  }

  private renderCost(): void {
    const { boxCost } = this._ui;
    const { price, spare, thing } = this;
    const { things } = this._plan;
    boxCost.visible = things > 0;
    boxCost.Icon.itemID = thing;
    boxCost.Icon1!.coinType = CoinType.YB;
    boxCost.setCost(-1, Math.min(things, spare), undefined, undefined, false, 24, -1, price);
  }

  // ---- clicks

  override mouse_click({ target }: ClickEvent): void {
    const { btnSow, labGetName } = this._ui;
    if (target === btnSow) this.allSow();
    if (target === labGetName) TipsWrapper.getMe().showTips(this._rwd);
  }

  /**
   * The first reason that applies is the one told, and ingots come last; undefined means that
   * nothing stands in the way.
   */
  private get obstacle(): string | undefined {
    const { chosen, _isPre: isPre } = this;
    const { farmManager: farm } = SysRef;
    if (chosen.pre && !farm.isAct) return "开通农场月卡解锁该种子";
    if (chosen.reqQua > this._maxQua) return `土地达到${chosen.reqQua}级解锁该种子`;
    if (!farm.timesLeft(chosen)) return `无剩余${isPre ? "预设" : "种植"}次数`;
    if (!this._plan.entries.length) return isPre ? "暂无可预设地块" : "暂无可种植地块";
    return CoinType.getCoinNum(CoinType.YB) < this.price ? "刷新资源不足" : undefined;
  }

  private allSow(): void {
    const { obstacle } = this;
    const { farmManager: farm } = SysRef;
    // Things already being taken for another raise still count as spare here, so the price would
    // be too low. The tap is dropped without a message and the panel stays open.
    if (farm.isRaising) return;
    if (obstacle) return SendMsgTools.message(obstacle);
    const { entries } = this._plan;
    if (this._isPre) farm.request(FarmReqType.ALL_UP, { parm5: entries });
    else farm.request(FarmReqType.ALL_SOW, { parm6: entries });
    this.closeMe();
  }
}
