/*
 * Lets the player lay three matching gems into places, shows what they would become and its price,
 * and sends their template ids to the server. Selecting a tab rebuilds the list for one equipment
 * position and empties the places; list cells then add or remove gems through `addUpGem` and
 * `refreshState`. All drawing goes by `_slots`, and `_merging` remembers which array was last
 * sent. The panel also plans merges of the whole bag, opens melting and recasting, and works out
 * the red dots.
 */
import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { type MergeStep, merged, planMerges, topLevel } from "#client/gamePlay/rules/gems";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { baoshihechengUI } from "#ui/baoshihechengUI";
import { EquipType } from "../item/EquipType";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { ItemTips } from "../tips/ItemTips";
import { GemCmd } from "./GemCmd";
import { GemComPanel } from "./GemComPanel";
import { GemOperType } from "./GemOperType";
import { byLevel, canJoin, type Gem, gemItem, rowOf, sortGems } from "./gem";
import { gemObTips } from "./gemObTips";
import { RecastPanel } from "./RecastPanel";

const RULES = 1044;
const GEM_SHOP = 4;
const MERGED = "1001";
/**
 * Stands for an opening without a wish; `afterOpen` turns it into tab 0.
 */
const NONE = -1;

/** The page of the synthesis where three gems become one, and the way to all else that is done with gems. */
export class GemOperPanel extends ManagerBase<baoshihechengUI> {
  protected override readonly rules = RULES;
  protected override readonly keepsOthers = true;

  /** What the next opening begins with. */
  private _operation = NONE;
  private _gem?: Gem | ItemInfo;
  private _oneClick = false;
  /**
   * May be shorter than three or have holes. While it is the same array as `_merging`, the choice
   * hasn't changed since it was sent, so code that changes a full choice must put a new array
   * here.
   */
  private _slots: (Gem | undefined)[] = [];
  /** Those that were last sent to become one. */
  private _merging?: (Gem | undefined)[];

  static readonly getMe = single(() => create(GemOperPanel, baoshihechengUI, "baoshihecheng", "combine.json"));

  override initManager(): void {
    // Only a plain false withdraws the tab; a missing manager counts as available.
    const isOffered = () => SysRef.funcopenManager?.sysAvailable(FunID.GEM) !== false;
    this.standOnTab(SysRef.combineManager, "tabOper", 2, "boxGem", isOffered);
    SendMsgTools.addOperMsgHandler(GemCmd.RET_OPER, (_id, code) => this.showMerged(code));
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager?.panelCanOpen(FunID.GEM) ?? true;
  }

  /** Opens with something to do, a number of `GemOperType`, and the gem that it is about. */
  openByIndex(operation: number, gem?: Gem | ItemInfo, oneClick = false): void {
    // otherwise the hub would open with nothing in it
    if (!this.beforeOpen()) return;
    // These are stored before opening because `afterOpen` reads them.
    this._operation = operation;
    this._gem = gem;
    this._oneClick = oneClick;
    SysRef.combineManager.openMan(this);
  }

  override initPanel(): void {
    const { tabGem, listGem, imgNext, imgUpSrc } = this._ui;
    for (const [place, slot] of this.places.entries()) slot.on("click", this, () => this.openTips(place));
    imgUpSrc.on("click", this, this.openCoin);
    tabGem.selectHandler = () => this.renderList();
    UITools.bindListScrollTip(listGem, imgNext);
  }

  override afterOpen(): void {
    const { _operation: operation, _gem: gem, _oneClick: oneClick } = this;
    const { tabGem } = this._ui;
    // The wishes are used up here, so a later opening from the tab doesn't repeat them.
    this._operation = NONE;
    this._gem = undefined;
    this._oneClick = false;
    this.checkTip();
    const tab = Math.max(operation, 0);
    // The handler of the tab draws the list on a change. When the wanted tab is already selected
    // there is no change to rely on, so the list is drawn directly. The operation doubles as the
    // tab: MELT, which is 3, selects tab 3 and then opens melting too.
    if (tabGem.selectedIndex === tab) this.renderList();
    else tabGem.selectedIndex = tab;
    if (operation === GemOperType.MELT) this.openMelt(gem);
    if (operation === GemOperType.RECAST) this.openRecast(gem);
    // This comes after the tab is set, since `position` is read from the selected tab.
    if (oneClick) this.gemCalculate(this.position);
  }

  override afterClose(): void {
    this.clear();
  }

  /** The slot of equipment that the selected tab is about. */
  private get position(): number {
    return EquipType.equipEnum[this._ui.tabGem.selectedIndex];
  }

  // ---- the list

  /** The bag has changed. */
  refresh(): void {
    if (!this.isOpen) return;
    // Ids are noted before `renderList` empties the places. If the places still hold the array
    // that was sent, those gems were meant to be used up and nothing is put back.
    const chosen = this._slots === this._merging ? [] : this._slots.map(gem => gem?.tpl.id);
    this.renderList();
    // what he has chosen while others were merged stays
    const gems = this._ui.listGem.array as Gem[];
    // A gem that already lies in a place is skipped, so two chosen gems of one kind need two
    // separate entries. Empty places give an undefined id, which matches nothing, and a gem that
    // has left the bag is dropped.
    for (const kind of chosen) {
      const gem = gems.find(one => one.tpl.id === kind && !this.isInUpArr(one));
      if (gem) this.addUpGem(gem);
    }
  }

  private renderList(): void {
    const { listGem, imgTipCom } = this._ui;
    const { position } = this;
    this._ui.subject = position;
    // Emptied before the list is filled, so that no cell is drawn with the mask of an earlier
    // choice.
    this.clear();
    // `showID` leads to the row of the next level; 0 means that the gem can't be merged by hand.
    const fits = ({ tpl }: Gem): boolean => tpl.pos === position && tpl.showID !== 0;
    listGem.array = sortGems(SysRef.gemManager.getGemBag(false).filter(fits), false, false);
    imgTipCom.visible = this.tipGemCom(position);
  }

  // ---- the three places

  private get places(): readonly Container[] {
    const { imgItem0, imgItem1, imgItem2 } = this._ui;
    // The order matters: a place's index here is its index in `_slots`.
    return [imgItem0, imgItem1, imgItem2];
  }

  /** The gem whose next level comes of them. */
  private get reference(): Gem | undefined {
    return this._slots.find(Boolean);
  }

  private get isFull(): boolean {
    return this._slots.filter(Boolean).length === merged;
  }

  private clear(): void {
    this._slots = [];
    // Without a user interface only the data is emptied.
    if (this._ui) this.refreshUp();
  }

  isInUpArr({ index }: Gem): boolean {
    // Compared by index and not by object, so another object for the same bag entry still counts
    // as chosen.
    return this._slots.some(gem => gem?.index === index);
  }

  addUpGem(gem: Gem): void {
    if (this.isFull) return SendMsgTools.message("达到最大数量");
    if (!canJoin(gem, this.reference)) return SendMsgTools.message("只能同品类同等级宝石可合成");
    // The search runs over the three places and not over `_slots`, because an empty array would
    // give -1. With gems in places 0 and 2, the new one goes to place 1.
    this._slots[this.places.findIndex((_, place) => !this._slots[place])] = gem;
    this.slotsChanged();
  }

  /** Takes a gem out of its place again. */
  refreshState({ index }: Pick<Gem, "index">): void {
    // The others keep their places and a hole stays behind. The new array also parts the choice
    // from `_merging`, so a later refresh restores what is left.
    this._slots = this._slots.map(gem => (gem?.index === index ? undefined : gem));
    this.slotsChanged();
  }

  private slotsChanged(): void {
    // The cells ask `isInUpArr` for their masks and have to be drawn anew whenever a place
    // changes.
    this._ui.listGem.refresh();
    this.refreshUp();
  }

  private refreshUp(): void {
    const { imgItemUp, imgLev, labLev, labTipUp, btnUpAuto } = this._ui;
    const { reference, places } = this;
    for (const [place, slot] of places.entries()) showIn(slot, this._slots[place]?.data);
    // Without a reference, or without a row for the next level, `next` is undefined and the
    // result's place is emptied.
    const next = reference && QueryTools.findTpl(reference.tpl.showID, "mydb_baoshishuxing_tbl");
    showIn(imgItemUp, next && gemItem(next));
    imgLev.visible = labLev.visible = reference !== undefined;
    labTipUp.visible = !reference;
    if (reference) labLev.text = `${reference.tpl.lev + 1}级`;
    // The label and the press in `mouse_click` both go by `isFull`, so they have to change
    // together.
    btnUpAuto.label = this.isFull ? "合 成" : "一键放入";
    this.recount();
  }

  protected override recount(): void {
    const { boxUpSrc, imgUpSrc, labUpSrc } = this._ui;
    // The cost is a pair of coin and price. An empty one gives a price of 0, which hides the whole
    // box.
    const [coin = 0, price = 0] = this.reference?.tpl.upSrcCost ?? [];
    boxUpSrc.visible = price > 0;
    if (!price) return;
    imgUpSrc.skin = CoinType.getCoinIcon(coin);
    labUpSrc.text = StrTools.getCurrencyStr(price);
    labUpSrc.color = CoinType.getCoinNum(coin) < price ? "#fa5050" : "#ffffff";
  }

  private openCoin(): void {
    const [coin] = this.reference?.tpl.upSrcCost ?? [];
    if (coin) ItemTips.getIns().openId(CoinType.getCoinItem(coin));
  }

  private openTips(place: number): void {
    const gem = this._slots[place];
    if (gem) gemObTips.getMe().open(gem, undefined, true, true);
  }

  private showMerged(code: number): void {
    // The effect plays only while the sent gems are still the ones on show; a changed choice, a
    // closed page or an open `RecastPanel` suppresses it.
    if (code === 0 && this.isOpen && this._slots === this._merging && !RecastPanel.getMe().isOpen)
      ResGetTools.playSkEffect(this._ui.imgItemUp, MERGED, "texiao", false);
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnUpAuto, btnCom, btnMelt, btnRecast, btnShop } = this._ui;
    // A target that isn't in the map does nothing. For `btnCom`, `checkComOpen` tells the player
    // why it is closed and stops the planning.
    const ways = new Map<Container, () => void>([
      [btnUpAuto, () => (this.isFull ? this.reqUp() : this.autoPlace())],
      [btnCom, () => this.checkComOpen() && this.gemCalculate(this.position)],
      [btnMelt, () => this.openMelt()],
      [btnRecast, () => this.openRecast()],
      [btnShop, () => enter(SysRef.shopManager, shop => shop.openByType(GEM_SHOP))],
    ]);
    ways.get(target)?.();
  }

  private reqUp(): void {
    // The array itself is kept, not a copy, as `refresh` and `showMerged` compare by identity.
    this._merging = this._slots;
    // Needs all three places filled, which `mouse_click` has checked through `isFull`.
    const [stoneId, parm1, parm2] = this._slots.map(gem => gem!.tpl.id);
    this.sendRpcNotice(GemCmd.REQ_UP, { stoneId, parm1, parm2 });
  }

  /** Takes the first three that go together. */
  private autoPlace(): void {
    const list = this._ui.listGem.array as Gem[];
    for (const [place, gem] of list.entries()) {
      // Only later entries are searched. In a list of A, B, A, A the first A finds two partners,
      // and these three are placed.
      const partners = list.slice(place + 1).filter(other => canJoin(gem, other));
      if (partners.length < merged - 1) continue;
      // Gems laid in by hand make way first; otherwise `addUpGem` could refuse the new ones as too
      // many or as unlike the first.
      this._slots = [];
      for (const one of [gem, ...partners.slice(0, merged - 1)]) this.addUpGem(one);
      return;
    }
    SendMsgTools.message("宝石不足");
  }

  private openMelt(gem?: Gem | ItemInfo): void {
    RecastPanel.getMe().showPanel(sortGems(SysRef.gemManager.getGemBag(false), false, false), true, gem && rowOf(gem));
  }

  private openRecast(gem?: Gem | ItemInfo): void {
    // Only gems whose row names something in `recastGem` can be recast.
    const refined = SysRef.gemManager.getGemBag(false).filter(({ tpl }) => tpl.recastGem.length);
    RecastPanel.getMe().showPanel(sortGems(refined, false, false), false, gem && rowOf(gem));
  }

  // ---- the whole bag at once

  /** Combining opens by VIP level or, for everybody, by day. */
  checkComOpen(tell = true): boolean {
    const { reqVip = 0, daysOpen = 0 } = QueryTools.findTpl(FunID.GEM_COM, "mydb_FunctionOpen_tbl") ?? {};
    // Either condition is enough. With `daysOpen` 3 the day rule holds from day 4 on, hence the `+
    // 1` in the message. Without a row both are 0, so a VIP level of 0 already passes.
    const isOpen = reqVip <= MyLogicData.VipLev || daysOpen < world.data.openSrvDay;
    if (!isOpen && tell) SendMsgTools.message(`开服第${daysOpen + 1}天开启或vip${reqVip}开启`);
    return isOpen;
  }

  /** Plans what comes of all gems for a slot, and lets the player choose among them. */
  gemCalculate(position: number): void {
    const rows = QueryTools.getTplList("mydb_baoshishuxing_tbl") ?? [];
    // Counts by `comType`, then by level: stacks of 4 and 2 with the same type and level add up to
    // 6.
    const counts = new Map<number, Map<number, number>>();
    for (const { tpl, data } of this.mergeable(position)) {
      const levels = counts.get(tpl.comType) ?? new Map<number, number>();
      counts.set(tpl.comType, levels.set(tpl.lev, (levels.get(tpl.lev) ?? 0) + (data.dwCount ?? 0)));
    }
    const top = topLevel(rows);
    const plan = new Map<number, readonly MergeStep[]>();
    // Sorted by kind, so that the plan, which keeps the order of insertion, lists the kinds in
    // ascending order.
    for (const [kind, levels] of [...counts].sort(([a], [b]) => a - b)) {
      const priceOf = (level: number): number =>
        rows.find(({ comType, lev }) => comType === kind && lev === level)?.upSrcCost[1] ?? 0;
      plan.set(kind, planMerges(levels, top, priceOf).steps);
    }
    GemComPanel.getMe().showPanel(plan);
  }

  private mergeable(position: number): Gem[] {
    return SysRef.gemManager.getGemBag().filter(({ tpl }) => tpl.pos === position && tpl.comType !== 0);
  }

  // ---- red dots

  /** Whether the gems for a slot can be merged all at once. */
  private tipGemCom(position: number): boolean {
    // Asked without a message, since this runs while lists and dots are drawn and not on a press.
    if (!this.checkComOpen(false)) return false;
    const gems = this.mergeable(position).filter(({ tpl }) => !tpl.isMax);
    // The key joins type and level, so type 2 at level 3 is counted as "2_3" and never with
    // another type.
    return hasEnough(gems, ({ tpl }) => `${tpl.comType}_${tpl.lev}`);
  }

  /** Whether three gems for a slot can be merged by hand. */
  private canUp(position: number): boolean {
    const gems = SysRef.gemManager.getGemBag().filter(({ tpl }) => tpl.pos === position && tpl.showID);
    const firsts = new Map<number, Gem>();
    // Keeps the first gem of each level, in the order of `byLevel`, as the one to merge with.
    for (const gem of [...gems].sort(byLevel)) if (!firsts.has(gem.tpl.lev)) firsts.set(gem.tpl.lev, gem);
    // Counts only gems that the first one of their level names in its `upItemCost`; the lookup
    // can't fail, as each gem's level was entered above.
    const joins = (gem: Gem): boolean => firsts.get(gem.tpl.lev)!.tpl.upItemCost.includes(String(gem.tpl.id));
    return hasEnough(gems.filter(joins), ({ tpl }) => String(tpl.lev));
  }

  /** Shows the dots of the tabs and of the bag; gives whether a whole bag can be merged. */
  checkTip(): boolean {
    // Worked out even while the page is closed, because the dots of the bag need it. Merging by
    // hand lights only a tab's dot, not those of the bag.
    const canMerge = EquipType.equipEnum.map(position => this.tipGemCom(position));
    if (this.isOpen) {
      const { imgTip0, imgTip1, imgTip2, imgTip3 } = this._ui;
      for (const [tab, dot] of [imgTip0, imgTip1, imgTip2, imgTip3].entries())
        dot.visible = canMerge[tab] || this.canUp(EquipType.equipEnum[tab]);
    }
    const any = canMerge.includes(true);
    for (const dot of [RDType.BAG_GEM_COM, RDType.BAG_GEM_TAB]) RDBinder.sendTip(this, dot, any);
    return any;
  }
}

/** Whether there are three gems of one group. */
function hasEnough(gems: readonly Gem[], groupOf: (gem: Gem) => string): boolean {
  const counts = new Map<string, number>();
  // Sums the stacks, so one stack of 3 is as good as stacks of 2 and 1.
  for (const gem of gems) counts.set(groupOf(gem), (counts.get(groupOf(gem)) ?? 0) + (gem.data.dwCount ?? 0));
  return [...counts.values()].some(count => count >= merged);
}

/** Shows a single gem in a place, or empties it. */
function showIn(place: Container, gem?: ItemInfo): void {
  // Shown from a copy with a count of 1, since a place stands for one gem of a stack.
  if (gem) UITools.showItem(place, { ...gem, dwCount: 1 }).canOperate = false;
  else UITools.removeIcon(place)?.destroy();
}
