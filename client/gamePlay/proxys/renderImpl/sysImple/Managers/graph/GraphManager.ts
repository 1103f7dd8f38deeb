/*
 * Holds the player's inscriptions and pages as the server tells them, and runs the study panel
 * that shows one page at a time. Messages write into two maps and then run `changed`, which
 * rebuilds the list of placed ids and redraws the views. Requests only send a message, so nothing
 * here changes until an update comes back. What heroes gain is worked out from the same maps
 * through the functions handed to CardTool. The page in view is the list's selection counted from
 * 1, and 0 means that there is none.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import {
  corePlace,
  hasRoomFor,
  type Inscription,
  pageAttributes,
  pageSkills,
  placesOnPage,
  typeOfPlace,
} from "#client/gamePlay/rules/inscriptions";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { emMingwenRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { mingwenUI } from "#ui/mingwenUI";
import { AttrTip } from "../attr/AttrTip";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { forgetPowers } from "../card/cardBase/heroAttrs";
import { CardCmd } from "../card/cmd/CardCmd";
import { found } from "../found";
import { hearing, ManagerBase } from "../ManagerBase";
import { enter } from "../Others/enter";
import { FunID } from "../Others/FunID";
import { partsOf } from "../Others/ListCell";
import { GraphCmd } from "./GraphCmd";
import { GraphPage } from "./GraphPage";
import { findEntry, type Graph, type GraphEntry, scoreOf } from "./graphEntry";
import { GraphBagTip } from "./tip/GraphBagTip";
import { GraphOperPanel } from "./tip/GraphOperPanel";
import { GraphRenameTip } from "./tip/GraphRenameTip";
import { GraphResolveTip } from "./tip/GraphResolveTip";
import { GraphUpTip } from "./tip/GraphUpTip";
import { GraphTpl } from "./tpl/GraphTpl";

const HELP = 1103;
/** The shop and its tab for inscriptions. */
const SHOP = [2, 2] as const;
/**
 * A page with this many `unlockcells` has nothing left to open.
 */
const extraPlaces = 3;

/** What a record tells of the page that a hero wears: its number, or what stands on it. */
type Worn = { readonly mingwen?: number | Partial<netData.stMingwenPageDetail> };

/**
 * The player's inscriptions: the bag, the pages that he writes with them, and the study where he does that. A page can be worn
 * by any number of heroes, and an inscription stand on several pages.
 */
export class GraphManager extends ManagerBase<mingwenUI> {
  protected override readonly rules = HELP;
  protected override readonly keepsOthers = true;

  /**
   * By `onlyId`. A full sync puts a new map here, so don't hold on to the old one.
   */
  private _bagInfo = new Map<number, Graph>();
  /**
   * By page number, from 1. Entries are overwritten but not removed: a page that a sync leaves out
   * keeps its last state.
   */
  private readonly _pageInfo = new Map<number, netData.stMingwenPageInfo>();
  /** What stands on pages: once for each of them. */
  private _equiped: number[] = [];
  private _pageNum = 0;
  private _bagSize = 0;
  /**
   * The levels that the other places must add up to before the core place wakes; 0 until `initTpl`
   * has run.
   */
  private _lev4Open = 0;
  /**
   * Made by `initPanel`. Until then the render methods have nothing to draw on.
   */
  private _page?: GraphPage;

  constructor() {
    super(mingwenUI, "mingwen", "mingwen.json");
  }

  /**
   * The two single updates are ignored when they carry no `info`. A new day redraws only the lock
   * marks, not the page.
   */
  protected override readonly hears = hearing({
    [GraphCmd.MSG_INFO]: data => this.updateInfo(data),
    [GraphCmd.MSG_UPDATE_ONE]: ({ info }) => info && this.updateOne(info),
    [GraphCmd.MSG_UPDATE_TAB]: ({ info }) => info && this.updateTab(info),
    [BASE_LOADED]: () => this.initTpl(),
    [DAY_CHANGED]: () => this.checkLockTip(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.renderPanel(),
    [CardCmd.CARD_REFRESH]: () => this.heroChanged(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_mingwen_tbl", GraphTpl);
    CardTool.bindBounsAttrByID(this.getAttrsByID, this);
    CardTool.bindBounsAttr(record => this.getAttrsByObj(record));
    CardTool.bindBonusCP(this.getCP2, this);
    SendMsgTools.addOperMsgHandler(GraphCmd.RET_CODE, (_id, code) => this.handleRet(code));
  }

  /**
   * Waits for BASE_LOADED. It has to run before `initPanel`, which makes as many page tabs as
   * `_pageNum` says.
   */
  private initTpl(): void {
    this._pageNum = QueryTools.getConstant(constants.INSCRIPTION_PAGES);
    this._bagSize = QueryTools.getConstant(constants.INSCRIPTION_BAG);
    this._lev4Open = QueryTools.getConstant(constants.INSCRIPTION_CORE_LEVELS);
  }

  // ---- what the server tells

  private updateInfo({ packageData, pageData }: netData.stSyncMingwenData): void {
    // `read` gives undefined for an inscription that the tables lack, and the empty array makes
    // flatMap drop it. So whatever is in the bag has both its rows.
    this._bagInfo = new Map(packageData.flatMap(info => this.read(info) ?? []).map(one => [one.onlyId, one]));
    for (const page of pageData) this._pageInfo.set(page.index, page);
    this.changed();
    // Comes after the maps are filled, so the open tips redraw from the new bag.
    for (const tip of [GraphUpTip.getMe(), GraphResolveTip.getMe(), GraphBagTip.getMe()]) if (tip.isOpen) tip.refresh();
  }

  private updateOne(info: netData.stMingwenInfo): void {
    const one = this.read(info);
    // Adds a new inscription or overwrites the one with the same `onlyId`. One that the tables
    // lack is left out, though the views are still redrawn.
    if (one) this._bagInfo.set(one.onlyId, one);
    this.changed();
    if (GraphUpTip.getMe().isOpen) GraphUpTip.getMe().refresh();
  }

  private updateTab(page: netData.stMingwenPageInfo): void {
    this._pageInfo.set(page.index, page);
    this.changed();
  }

  private read(info: netData.stMingwenInfo): Graph | undefined {
    const entry = findEntry(info.baseId);
    return entry && { ...info, ...entry };
  }

  private changed(): void {
    // `itemcount` carries the `onlyId` of the inscription here, and 0 marks an empty place, which
    // `|| []` drops. Pages with 7, 0, 9 and 7, 0 give 7, 9, 7. This must come first, because the
    // redraws below ask what is placed.
    this._equiped = [...this._pageInfo.values()].flatMap(({ onlyIds }) =>
      onlyIds.flatMap(({ itemcount }) => itemcount || []),
    );
    // Hero bonuses depend on the pages, so this goes before the views that show heroes are
    // refreshed.
    forgetPowers();
    this.renderPanel();
    ACGRender.proxy?.commandHandler(GraphCmd.REFRESH_GRAPH, {});
    found("CardPanel")?.getMe().refresh();
  }

  private handleRet(code: number): void {
    if (code === emMingwenRet.NAME_SUCC) GraphRenameTip.getMe().closeMe();
    if (code === emMingwenRet.RESLOVE_SUCC) GraphResolveTip.getMe().clear();
  }

  // ---- what there is

  get bagSize(): number {
    return this._bagSize;
  }

  /** Whether an inscription stands on a page. */
  isEquiped(id: number): boolean {
    return this._equiped.includes(id);
  }

  /** What isn't on a page, or with 0 on none; all with `free` off. `type` 0 takes every type. */
  getUnequips(page = 0, type = 0, free = true): Graph[] {
    // A given page excludes only what stands on that page. If 7 stands on page 1 alone, page 2 is
    // still offered it, while a call with 0 leaves it out.
    const placed = page ? this.idsOn(page) : this._equiped;
    // The result is a new array, so a caller may sort it in its own way.
    return [...this._bagInfo.values()]
      .filter(({ onlyId, tpl }) => !(free && placed.includes(onlyId)) && (!type || tpl.type === type))
      .sort((a, b) => a.onlyId - b.onlyId);
  }

  /** The numbers of the inscriptions on a page, in the order of its places; 0 where none is. */
  private idsOn(page: number): number[] {
    return (this._pageInfo.get(page)?.onlyIds ?? []).map(({ itemcount }) => itemcount);
  }

  /**
   * Ids that the bag doesn't know are skipped, so the result can be shorter than the page and an
   * index in it is not a place. Use `idsOn` where the place matters.
   */
  private rowsOn(page: number, without = 0): Inscription[] {
    const ids = this.idsOn(page).filter(id => id !== without);
    return ids.flatMap(id => this._bagInfo.get(id)?.tpl ?? []);
  }

  /** Whether something of the bag could stand in a place of the page in view. */
  hasCanEquip(place: number): boolean {
    return this.getUnequips(this.selectedPage, typeOfPlace(place)).length > 0;
  }

  // ---- what heroes gain

  private getAttrsByID(heroId: number): Pair[] {
    // A hero without a card or a page asks for page 0, which finds nothing, as pages count from 1.
    return pageAttributes(this.rowsOn(CardTool.getCard(heroId)?.graph ?? 0));
  }

  private getAttrsByObj({ mingwen }: Worn): Pair[] {
    // A bare page number gives nothing here. `getAttrsByID` covers the player's own heroes through
    // their cards.
    return typeof mingwen === "object" ? pageAttributes(rowsOf(mingwen)) : [];
  }

  private getCP2({ mingwen = 0 }: Worn): { dwBaseId: number; dwLevel: number }[] {
    // Unlike `getAttrsByObj`, this also takes a number, and looks it up among the player's own
    // pages.
    const rows = typeof mingwen === "object" ? rowsOf(mingwen) : this.rowsOn(mingwen);
    return pageSkills(rows, this._lev4Open).map(({ id, level }) => ({ dwBaseId: id, dwLevel: level }));
  }

  /** The combat power of an inscription. */
  getCP(tpl: Inscription): number {
    return scoreOf(tpl) + tpl.rank;
  }

  /** Whether a hero could have a page, or with `unlock` another place on his. */
  checkTip(hero?: Card, unlock = true): boolean {
    if (!SysRef.funcopenManager.sysAvailable(FunID.GRAPH) || !hero?.OnlyID) return false;
    // A hero who wears a page can only be told of a place to unlock; the search for a written page
    // below is for team members without one.
    if (hero.graph) return unlock && this.canUnlock(hero.graph);
    if (!CardTool.isInTeam(hero.OnlyID)) return false;
    // Only places before the core count: a page with nothing but a core inscription gives no hint.
    return [...this._pageInfo.keys()].some(page =>
      this.idsOn(page)
        .slice(0, corePlace)
        .some(id => id > 0),
    );
  }

  private canUnlock(page: number): boolean {
    const info = this._pageInfo.get(page);
    // With 2 places unlocked and enough knives this holds; with 3 it doesn't. A page that the
    // server hasn't told yet can't be unlocked either.
    return info !== undefined && info.unlockcells.length < extraPlaces && this.hasExtraPlaces && this.hasKnives;
  }

  private get hasExtraPlaces(): boolean {
    return SysRef.funcopenManager.sysAvailable(FunID.GRAPH_PLACES);
  }

  private get hasKnives(): boolean {
    // The first constant is the item's base id, the second how many of them one place costs.
    const [knife, count] = [constants.INSCRIPTION_KNIFE, constants.INSCRIPTION_KNIVES].map(id =>
      QueryTools.getConstant(id),
    );
    return world.data.bag.getItemCountByBaseId(knife) >= count;
  }

  // ---- requests

  reqRename(szName: string): void {
    this.sendRpcNotice(GraphCmd.REQ_RENAME, { pageVal: this.selectedPage, szName });
  }

  /** Puts an inscription into a place of the page in view, or takes off the one that is there. */
  reqSet(pos: number, onlyId: number): void {
    this.sendRpcNotice(GraphCmd.REQ_SET, { pageVal: this.selectedPage, pos, onlyId });
  }

  reqUp(onlyId: number): void {
    this.sendRpcNotice(GraphCmd.REQ_UP, { onlyId });
  }

  reqResolve(onlyIds: number[]): void {
    this.sendRpcNotice(GraphCmd.REQ_RESOLVE, { onlyIds });
  }

  private reqTakeOn(): void {
    const cardOnlyId = this.hero?.OnlyID;
    if (cardOnlyId) this.sendRpcNotice(GraphCmd.REQ_TAKEON, { pageVal: this.selectedPage, cardOnlyId });
  }

  private reqDropAll(): void {
    this.sendRpcNotice(GraphCmd.REQ_DROP_ALL, { pageVal: this.selectedPage });
  }

  /** Opens an extra place of the page in view. */
  reqUnlock(pos: number): void {
    this.sendRpcNotice(GraphCmd.REQ_UNLOCK, { page: this.selectedPage, ntype: typeOfPlace(pos), pos });
  }

  // ---- the study

  /** The hero for whom the page is written. */
  private get hero(): Card | undefined {
    // Follows whatever card CardPanel shows, so it can change while the study is open, and is
    // undefined without that panel.
    return found("CardPanel")?.getMe().card;
  }

  private get selectedPage(): number {
    // The first tab has index 0 and gives page 1. No selection (-1), or no panel yet, gives 0.
    return (this._ui?.listPage.selectedIndex ?? -1) + 1;
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.GRAPH);
  }

  override initPanel(): void {
    const { listPage } = this._ui;
    this._page = new GraphPage(this._ui);
    listPage.renderHandler = (cell, index) => this.onRender(cell, index);
    listPage.selectHandler = () => this.onPageSelect();
    listPage.array = Array.from({ length: this._pageNum }, (_, index) => index + 1);
  }

  override afterOpen(): void {
    // A hero who wears page 3 opens at index 2. One without a page would give -1, which is raised
    // to the first tab.
    this._ui.listPage.selectedIndex = Math.max(0, (this.hero?.graph ?? 0) - 1);
    // Called directly, so that the panel is drawn even if the list already stood at that index.
    this.onPageSelect();
  }

  private onPageSelect(): void {
    // The colour of a tab depends on the selection and its mark on the hero's page, so the tabs
    // are redrawn along with the page.
    this._ui.listPage.refresh();
    this.renderPanel();
  }

  private heroChanged(): void {
    if (this.isOpen) this.onPageSelect();
  }

  private onRender(cell: Container, index: number): void {
    const { num, equiped } = partsOf<{ num: Label; equiped: Container }>(cell);
    num.text = index + 1;
    num.color = index + 1 === this.selectedPage ? "#87655e" : "#ffffff";
    equiped.visible = index + 1 === this.hero?.graph;
  }

  private renderPanel(): void {
    // Server messages and level changes can arrive before the panel was ever built.
    if (!this._page) return;
    this._ui.subject = this.selectedPage;
    // a page on which nothing was written yet may not have been told
    const { szName = "", unlockcells = [] } = this._pageInfo.get(this.selectedPage) ?? {};
    this._ui.labName.text = szName;
    this.renderGraph(unlockcells);
    const { hero } = this;
    // Without a hero the page is still shown, but the button for wearing it stays as it was.
    if (!hero) return;
    const { btnTakeOn } = this._ui;
    btnTakeOn.disabled = hero.graph === this.selectedPage;
    btnTakeOn.label = btnTakeOn.disabled ? "已穿戴" : "穿戴";
  }

  private renderGraph(unlockcells: netData.stBaseItemInfo[]): void {
    const ids = this.idsOn(this.selectedPage);
    // An empty place has id 0, and one past the end of `ids` has none; both find nothing in the
    // bag and give undefined, so the list has an entry for each place.
    const places = Array.from({ length: placesOnPage }, (_, place) => this._bagInfo.get(ids[place]));
    // In `unlockcells` the `itemcount` is the index of an opened place, not an inscription's id as
    // in `onlyIds`.
    const opened = unlockcells.map(({ itemcount }) => itemcount);
    this._ui.box6.visible = this.hasExtraPlaces;
    // Gives the cells their data, which `checkLockTip` reads below, so the order matters. `_page`
    // is there because `renderPanel` has checked it.
    const levels = this._page!.show(places, opened, this._lev4Open);
    // With `false` a hero who already wears a page gets no hint, even if he could unlock a place.
    this._ui.imgTipTake.visible = levels > 0 && this.checkTip(this.hero, false);
    this.checkLockTip();
  }

  private checkLockTip(): void {
    this._page?.showLockTips(this.hasKnives);
  }

  protected override recount(): void {
    this.checkLockTip();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnRename, btnAGift, btnDorpAll, btnTakeOn, btnAttr, btnShop } = this._ui;
    // Keyed by the button objects themselves; a click on anything else finds no entry and does
    // nothing.
    const ways = new Map<unknown, () => void>([
      [btnRename, () => GraphRenameTip.getMe().open({})],
      [btnAGift, () => GraphBagTip.getMe().openMe()],
      [btnDorpAll, () => this.reqDropAll()],
      [btnTakeOn, () => this.reqTakeOn()],
      [btnAttr, () => this.openAttr()],
      [btnShop, () => enter(SysRef.shopManager, shop => shop.openByType(...SHOP))],
    ]);
    ways.get(target)?.();
  }

  private openAttr(): void {
    AttrTip.getMe().open({ attr: pageAttributes(this.rowsOn(this.selectedPage)) });
  }

  /** Offers what could stand in a place of the page in view. */
  openOper(equip: GraphEntry | undefined, index: number): void {
    // The inscription that stands in the place is left out, since its room becomes free when
    // another replaces it. For an empty place nothing is left out.
    const others = this.rowsOn(this.selectedPage, equip?.onlyId);
    const fitting = this.getUnequips(this.selectedPage, typeOfPlace(index));
    // Those without room stay in the list, only marked.
    const bag = fitting.map(one => ({ ...one, isFull: !hasRoomFor(one.tpl, others) }));
    GraphOperPanel.getMe().open({ bag, equip, index });
  }
}

/** The inscriptions that somebody else's page names. */
const rowsOf = ({ baseid = [] }: Partial<netData.stMingwenPageDetail>): Inscription[] =>
  baseid.flatMap(id => QueryTools.findTpl(id, "mydb_mingwen_tbl") ?? []);

provideManager("graphMan", GraphManager);
