import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { actsIn, type FateLevel, fateAttributes, fitsCell } from "#client/gamePlay/rules/fates";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { yunshiUI } from "#ui/yunshiUI";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { CardCmd } from "../card/cmd/CardCmd";
import { found } from "../found";
import { hearing, ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { offerRoom } from "../tips/offerRoom";
import { FateAttrPanel } from "./FateAttrPanel";
import { FateBagTips } from "./FateBagTips";
import { FateCmd } from "./FateCmd";
import { FateDevourTip } from "./FateDevourTip";
import { FatePage } from "./FatePage";
import { byRank, entryOf, type Fate, type FateEntry, findFate } from "./fateEntry";
import { placesOf, placeTypes } from "./tpl/FateGridTpl";
import { FateTpl } from "./tpl/FateTpl";

const EXPERIENCE_FATE = 600_001;
/** Results that tell of a full bag. */
const NO_ROOM = ["3.66.8", "3.69.6"];
/** The shop's tab for fates. */
const SHOP = [1, 9] as const;

/** The fates that act on whoever wears these. */
const actingOf = (worn: readonly Fate[]): FateLevel[] =>
  worn.flatMap(({ baseId, level, cellIndex }) => {
    const row = findFate(baseId, level);
    return row && actsIn(cellIndex, row) ? row : [];
  });

/** The player's fates: those of his bag, those that heroes wear, and the page of a hero's screen where they put them on. */
export class FateManager extends ManagerBase<yunshiUI> {
  /** The star that opens each cell of a hero. */
  readonly openGrid: Record<number, number> = {};
  private _bagSize = 0;
  /** The bag, by the fates' own ids. */
  private _bag = new Map<number, Fate>();
  /** What heroes wear, and who does. */
  private _worn = new Map<number, { fate: Fate; hero: Card }>();
  /** Whose page shows, -1 for nobody's. */
  private _openCard = -1;
  private _page?: FatePage;

  constructor() {
    super(yunshiUI, "yunshi", "zhanbu.json");
  }

  protected override readonly hears = hearing({
    [FateCmd.MSG_BAG_INFO]: ({ infos }) => this.updateInfo(infos),
    [BASE_LOADED]: () => this.initTpl(),
    [DAY_CHANGED]: () => refreshHero(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTip(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.levelChanged(),
    [CardCmd.CARD_REFRESH]: (change?: { onlyid: number }) => this.heroChanged(change?.onlyid),
    [CardCmd.BAG_REFRESH]: () => this.heroChanged(),
    logicShowOffLine: () => this._worn.clear(),
    [CardCmd.FORMAT_REFRESH]: () => this.checkTip(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_yunshi_tbl", FateTpl);
    offerRoom(NO_ROOM, "运势背包已满，去吞噬多余的运势？", () => FateDevourTip.getMe().makeRoom());
    CardTool.bindBounsAttrByID(this.getAttrsByID, this);
    CardTool.bindBounsAttr(({ fates = [] }) => fateAttributes(actingOf(fates)));
  }

  private initTpl(): void {
    this._bagSize = QueryTools.getConstant(constants.FATE_BAG);
    for (const type of [placeTypes.fate, placeTypes.fairyFate])
      for (const { gid, star } of placesOf(type)) this.openGrid[gid] = star;
    this.checkTip();
  }

  // ---- what there is

  private updateInfo(infos: readonly Fate[]): void {
    this._bag = new Map(infos.map(fate => [fate.onlyId, fate]));
    this.updataEquip();
    if (this.isOpen) this._page!.showBag(this.BagInfo);
    SysRef.divineManager.checkTip();
    this.checkTip();
  }

  private heroChanged(heroId?: number): void {
    this.updataEquip();
    if (!this.isOpen) return;
    // what he has taken off may have come into the bag before
    this._page!.showBag(this.BagInfo);
    if (heroId === this._openCard) this.renderEquip();
  }

  /** Finds out anew who wears what, and tells the windows that show it. */
  private updataEquip(): void {
    const worn = SysRef.cardBagManager.Cards.flatMap(hero => hero.Fates.map(fate => ({ fate, hero })));
    this._worn = new Map(worn.map(one => [one.fate.onlyId, one]));
    for (const tip of [FateBagTips.getMe(), FateDevourTip.getMe()]) if (tip.isOpen) tip.refresh();
  }

  /** The bag, by the fates' own ids. */
  get Bag(): ReadonlyMap<number, Fate> {
    return this._bag;
  }

  /** The same with what heroes wear. */
  getAllBag(): Fate[] {
    const worn = [...this._worn.values()].map(({ fate }) => fate);
    return [...worn, ...[...this._bag.values()].filter(({ onlyId }) => !this.is_equiped(onlyId))];
  }

  getInfoById(fateId: number): Fate | undefined {
    return this._bag.get(fateId) ?? this._worn.get(fateId)?.fate;
  }

  is_equiped(fateId: number): boolean {
    return this._worn.has(fateId);
  }

  /** Who wears a fate, -1 for nobody. */
  fateInCard(fateId: number): number {
    return this._worn.get(fateId)?.hero.OnlyID ?? -1;
  }

  /** The bag, the best first. */
  get BagInfo(): { list: FateEntry[]; maxsize: number } {
    const free = [...this._bag.values()].filter(({ onlyId }) => !this.is_equiped(onlyId));
    return { list: free.map(entryOf).sort(byRank), maxsize: this._bagSize };
  }

  /** The same behind what heroes wear; `listLength` counts the bag alone. */
  getAllBagInfo(): { list: FateEntry[]; maxsize: number; listLength: number } {
    const { list, maxsize } = this.BagInfo;
    const worn = [...this._worn.values()].map(({ fate }) => entryOf(fate)).sort(byRank);
    return { list: [...worn, ...list], maxsize, listLength: list.length };
  }

  /** How many fates there are that only serve as fodder. */
  get FateExProp(): number {
    return [...this._bag.values()].filter(({ baseId }) => baseId === EXPERIENCE_FATE).length;
  }

  // ---- what heroes gain

  private getAttrsByID(heroId: number): Pair[] {
    return fateAttributes(actingOf(CardTool.getCard(heroId)?.Fates ?? []));
  }

  // ---- requests

  /** Has the hero in view wear a fate. */
  reqtTakeOn(item64Id: number, pos: number): void {
    this.sendRpcNotice(FateCmd.REQ_TAKE_ON_FATE, { item64Id, pos, cardonlyid: this._openCard });
  }

  /** Takes a fate off a hero; without one, off the hero in view. */
  reqTakeOff(fateonlyid: number, cardonlyid = this._openCard): void {
    this.sendRpcNotice(FateCmd.REQ_TAKE_OFF_FATE, { cardonlyid, fateonlyid });
  }

  // ---- red dots

  /** The kinds of fates in the bag that can be worn. */
  private get wearable(): FateLevel[] {
    const kinds = new Set([...this._bag.values()].map(({ baseId }) => baseId));
    return [...kinds].flatMap(id => findFate(id) ?? []).filter(({ isExpProp }) => !isExpProp);
  }

  /** Whether a hero has a free cell for a fate, and none of its type. */
  checkCanEquip(row: FateLevel, hero?: Card): boolean {
    return !row.isFairy && canWear(row, hero, CardTool.getFateGrid(hero));
  }

  /** The same for the cells that come with the ascension. */
  checkCanEquipFairy(row: FateLevel, hero?: Card): boolean {
    return row.isFairy === 1 && canWear(row, hero, CardTool.getFairyFateGrid(hero));
  }

  /** Whether a hero could wear something that he doesn't. */
  getFateTip(hero?: Card): boolean {
    return isAvailable() && this.wearable.some(row => this.checkCanEquip(row, hero));
  }

  private checkTip(): void {
    if (!isAvailable()) return;
    const { wearable } = this;
    const isMissing = (hero: Card): boolean =>
      wearable.some(row => this.checkCanEquip(row, hero) || this.checkCanEquipFairy(row, hero));
    const team = SysRef.cardBagManager.Cards.filter(({ OnlyID }) => CardTool.isInTeam(OnlyID));
    RDBinder.sendTip(this, RDType.FATE_TAB, team.some(isMissing));
    this.renderEquipTip();
  }

  private levelChanged(): void {
    this.checkTip();
    refreshHero();
  }

  // ---- the page of a hero's screen

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.FATE);
  }

  openByOnly(heroId: number): void {
    this._openCard = heroId;
    this.openMe();
  }

  /** The hero in view. */
  get SelectedItem(): Card | undefined {
    return CardTool.getCard(this._openCard);
  }

  override initPanel(): void {
    const screen = found("CardPanel")!.getMe();
    this.setMasterManager(screen);
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: screen.View.boxFate, fixUI: true });
    this._page = new FatePage(this._ui);
  }

  override afterOpen(): void {
    this._page!.showBag(this.BagInfo);
    this.renderEquip();
  }

  override afterClose(): void {
    this._openCard = -1;
  }

  private renderEquip(): void {
    const hero = this.SelectedItem;
    if (!this._page || !hero) return;
    this._page.showHero(hero, actingOf(hero.Fates), this.openGrid);
    this.renderEquipTip();
  }

  private renderEquipTip(): void {
    const hero = this.SelectedItem;
    if (!this._page || !hero) return;
    const { wearable } = this;
    const canWear = wearable.some(row => this.checkCanEquip(row, hero));
    const canWearFairy = wearable.some(row => this.checkCanEquipFairy(row, hero));
    this._page.showDots(canWear, canWearFairy);
    RDBinder.sendTip(this, RDType.FATE_CARD, canWear || canWearFairy);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnAttr, btnRoutte, btnShop } = this._ui;
    if (target === btnAttr) FateAttrPanel.getMe().open(actingOf(this.SelectedItem?.Fates ?? []));
    else if (target === btnRoutte) SysRef.divineManager.openMe();
    else if (target === btnShop) enter(SysRef.shopManager, shop => shop.openByType(...SHOP));
  }

  /** The first free cell of the hero in view that a fate fits, -1 for none. */
  findCell({ tpl }: FateEntry): number {
    const hero = this.SelectedItem;
    if (!tpl || !hero) return -1;
    const free = [...CardTool.getFateGrid(hero), ...CardTool.getFairyFateGrid(hero)].filter(cell =>
      fitsCell(cell, tpl),
    );
    return canWear(tpl, hero, free) ? free[0] : -1;
  }
}

/** The tab on a hero's screen may have opened. */
const refreshHero = (): void => found("CardPanel")?.getMe().refresh();
const isAvailable = (): boolean => SysRef.funcopenManager.sysAvailable(FunID.FATE);

function canWear({ type }: FateLevel, hero: Card | undefined, cells: readonly number[]): boolean {
  return cells.length > 0 && hero!.Fates.every(({ baseId }) => findFate(baseId)?.type !== type);
}

provideManager("fateManager", FateManager);
