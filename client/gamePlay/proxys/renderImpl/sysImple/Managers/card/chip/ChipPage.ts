/*
 * Runs the curio room of a hero's screen, which shows either the hero's grid or his cabinet, with
 * the player's curios below. Data comes from the manager: a tab, a filter or a press changes a
 * private field here, and the render methods then read the manager again and refill the lists.
 * Storing and clearing the cabinet go out as requests, and nothing is redrawn at that point. begin
 * resets the tabs and draws, end goes back to the grid, and press hands a click to its button's
 * action.
 */
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { SysRef } from "#sys/SysRef";
import type { gudongUI } from "#ui/gudongUI";
import { showWhenOpen } from "../../funcOpen/locks";
import { covers } from "../../Others/covers";
import { enter } from "../../Others/enter";
import { FunID } from "../../Others/FunID";
import { IntroPanel } from "../../Others/IntroPanel";
import { CardPanel } from "../CardPanel";
import type { Card } from "../cardBase/Card";
import { CardCamp } from "../type/CardCamp";
import { CardJob } from "../type/CardJob";
import { ChipCmd } from "./ChipCmd";
import type { ChipManager } from "./ChipManager";
import { ChipType } from "./ChipType";
import { isForCabinet } from "./cabinet";
import { by, type Chip, isInCabinet } from "./chip";
import type { ChipCollectBox } from "./runtime/ChipCollectBox";
import type { ChipList } from "./runtime/ChipList";
import { reachedSuits } from "./suits";
import { ChipAttrPanel } from "./tip/ChipAttrPanel";

const HELP = 1145;
/** What the tabs of the filters stand for. */
const shapes = [-1, ChipType.LARGE, ChipType.WIDE, ChipType.TALL, ChipType.SMALL];
/**
 * The position is the index of the tab, so the order must follow tabJob; an index beyond the end
 * falls back to -1, which means all.
 */
const jobs = [-1, CardJob.WAR, CardJob.SOR, CardJob.TANK, CardJob.PRIEST];
const FOLDED = 0;
const OPENED = 180;

/** Marks for what somebody has, and what the hero in view has. */
type Listed = Chip & { equip1: boolean; equip2: boolean };

/** The room of curios in a hero's screen: his grid or his cabinet, and below what the player has. */
export class ChipPage {
  private _collectVis = false;
  /**
   * Starts as true although the box is to be hidden: the setter ignores an equal value, so the
   * constructor's false would otherwise change nothing on the screen.
   */
  private _filterVis = true;
  /** The filters of the bag; -1 for all. */
  private _type = -1;
  /**
   * Holds a value from CardCamp.campArr, not the index of the tab.
   */
  private _camp = -1;
  private _job = -1;
  /**
   * The hero drawn last, kept so that renderPanel can tell a redraw of the same hero from a turn
   * to another.
   */
  private _prevCardOnlyID = 0;

  constructor(
    private readonly _ui: gudongUI,
    private readonly _man: ChipManager,
  ) {
    UIStage.getInstance().setStagePosConfig(_ui, { uiStage: CardPanel.getMe().View.boxChip, fixUI: true });
    const { tabTask, tabType, tabCamp, tabJob } = _ui;
    // showView selects this tab too. If that calls the handler again, the setter finds an equal
    // value and stops there.
    tabTask.selectHandler = index => {
      this.collectVis = index > 0;
    };
    tabType.selectHandler = index => this.filter({ _type: shapes[index] ?? -1 });
    // Tab 0 stands for all, so the camps are shifted by one: tab 1 takes campArr[0].
    tabCamp.selectHandler = index => this.filter({ _camp: index > 0 ? CardCamp.campArr[index - 1] : -1 });
    tabJob.selectHandler = index => this.filter({ _job: jobs[index] ?? -1 });
    const list = this.grid;
    // One empty entry per cell, so the list has its full size before any curio is laid on it.
    list.array = Array.from({ length: list.repeatX * list.repeatY }, () => ({}));
    // Turns a cell's index into column and row: with repeatX 7, index 16 becomes x 2 and y 2.
    list.moveHandler = ({ grid, index }) =>
      _man.reqMove(grid.info.chipInfo.onlyid, index % list.repeatX, Math.floor(index / list.repeatX));
    list.errHandler = () => SendMsgTools.message("收藏柜中无位置可放置该古董");
    this.filterVis = false;
    // Called directly, because _collectVis is already false and its setter would return at once.
    this.showView();
  }

  private get grid(): ChipList {
    return this._ui.listChip;
  }

  /**
   * 0 while no hero is in view; lookups and requests then run with 0.
   */
  private get heroId(): number {
    return this._man.card?.OnlyID ?? 0;
  }

  begin(): void {
    const { tabType, tabCamp, tabJob, tabTask, btnCollect } = this._ui;
    for (const tabs of [tabType, tabCamp, tabJob]) tabs.selectedIndex = 0;
    for (const part of [tabTask, btnCollect]) showWhenOpen(part, FunID.CHIP_COLLECT);
    // Drawn here outright, so the lists are fresh even when the tabs already stood at 0.
    this.renderBag();
    this.renderPanel();
  }

  end(): void {
    this._ui.tabType.selectedIndex = 0;
    this.collectVis = false;
  }

  // ---- views

  get collectVis(): boolean {
    return this._collectVis;
  }
  set collectVis(value: boolean) {
    // Besides sparing a redraw, this ends the round trip through tabTask, whose selection showView
    // sets.
    if (value === this._collectVis) return;
    // Must be set before the calls below, since showView and hasMore read it.
    this._collectVis = value;
    this.showView();
    this.renderBag();
    this.renderPanel2();
  }

  private showView(): void {
    const { boxChip, boxChip2, btnCollect, tabTask, btnAutoSet, btnAutoOff } = this._ui;
    const isCabinet = this._collectVis;
    // The same two buttons serve both views; press decides by the same field whether they act on
    // the grid or on the cabinet.
    btnAutoSet.meaning = btnAutoOff.meaning = isCabinet;
    boxChip.visible = !isCabinet;
    boxChip2.visible = isCabinet;
    btnCollect.label = isCabinet ? "前往古董" : "前往收藏";
    tabTask.selectedIndex = Number(isCabinet);
  }

  private set filterVis(value: boolean) {
    if (value === this._filterVis) return;
    this._filterVis = value;
    this._ui.boxFilter.visible = value;
    this._ui.btnBoxFilter.rotation = value ? OPENED : FOLDED;
  }

  /**
   * The keys are the names of the private fields, which Object.assign writes directly; a filter
   * that isn't named in the change keeps its value.
   */
  private filter(change: Partial<Record<"_type" | "_camp" | "_job", number>>): void {
    Object.assign(this, change);
    this.renderBag();
  }

  // ---- what the player has

  renderBag(): void {
    if (!this._man.isOpen) return;
    const { listBag, listBag2, labCount } = this._ui;
    // What stands in a cabinet is left out here, as it belongs to the second list.
    const filtered = this._man.getChipByFilter(this._type, this._camp, this._job).filter(chip => !isInCabinet(chip));
    listBag.array = this.inOrder(filtered, false);
    // Not touched by the filters. Curios already in a cabinet stay in this list, because
    // isForCabinet excludes just those on a grid.
    listBag2.array = this.inOrder(this._man.bags.filter(isForCabinet), true);
    labCount.text = `${this._man.bag.size}/${QueryTools.getConstant(constants.CURIO_BAG)}`;
  }

  /** What is in use comes first, then what is best. */
  private inOrder(chips: readonly Chip[], cabinet: boolean): Listed[] {
    // Keys are negated to sort downwards: levels 3 and 5 compare as -3 and -5, so 5 comes first. A
    // later key counts only when the earlier ones are equal, and onlyid settles the rest.
    const order = by<Chip>(
      chip => -this._man.checkEquip(chip, cabinet),
      ({ chipTpl }) => -chipTpl.quality,
      ({ chipTpl2 }) => -chipTpl2.camp,
      ({ dwBaseId }) => -dwBaseId,
      ({ chipInfo }) => -chipInfo.level,
      ({ chipInfo }) => -chipInfo.onlyid,
    );
    return chips.toSorted(order).map(chip => {
      const equip1 = this._man.checkEquip(chip, cabinet) === 1;
      // The marks go onto a copy, so the manager's curios don't carry them. equip2 implies equip1.
      return { ...chip, equip1, equip2: equip1 && chip.chipInfo.cardonlyid === this.heroId };
    });
  }

  // ---- the hero

  renderPanel(): void {
    const { card: hero, isOpen } = this._man;
    if (!hero || !isOpen) return;
    const { labName, btnPrev, btnNext } = this._ui;
    labName.text = hero.Name;
    this.renderGrid();
    const screen = CardPanel.getMe();
    // Runs when the same hero is drawn again, as after a change to his curios, and not on a turn
    // to another. The id must be stored after this comparison.
    if (this._prevCardOnlyID === hero.OnlyID) screen.updateCP();
    this._prevCardOnlyID = hero.OnlyID;
    screen.refChipTip();
    btnPrev.visible = this.findNeighbour("Prev") !== undefined;
    btnNext.visible = this.findNeighbour("Next") !== undefined;
    this.renderPanel2();
  }

  private renderGrid(): void {
    const { grid } = this;
    // The grid is built anew each time, so pieces of the former hero or of an old position can't
    // remain.
    grid.disPoseAll();
    for (const chip of this._man.getItemByCard(this.heroId)) {
      const { posx, posy } = chip.chipInfo;
      const piece = this.pieceOf(chip);
      // A piece that the grid refuses is disposed of at once instead of lingering without a cell.
      if (!grid.setGridXY(piece, posx, posy)) piece.disPose();
    }
  }

  private pieceOf(chip: Chip) {
    // Here row is the width and col the height, as areaOf reads them too.
    const { resID, row, col } = chip.chipTpl;
    return this.grid.createNew(resID, row, col, 0, chip);
  }

  /** Lays a curio into the first cells that have room, and tells which. */
  findPlace(chip: Chip): { x: number; y: number } | undefined {
    const piece = this.pieceOf(chip);
    return this.grid.autoSet(piece) ? { x: piece.posx, y: piece.posy } : undefined;
  }

  /** The hero before or after this one; deputies are passed over, and who has no grid isn't shown. */
  private findNeighbour(way: "Prev" | "Next"): Card | undefined {
    let hero = this._man.card?.[way];
    // Without cardFukushoGrid the condition is undefined, so nobody is passed over. The grid is
    // checked just for the hero where the loop stops: if he has none, the search doesn't go on to
    // the one behind him.
    while (hero && SysRef.cardFukushoGrid?.isSISCard(hero.OnlyID)) hero = hero[way];
    return hero && this._man.hasGrid(hero) ? hero : undefined;
  }

  // ---- the cabinet

  renderPanel2(): void {
    const stored = this._man.getCollectByCard(this.heroId);
    // The index of a slot is its place and the key in the stored map; a free slot gets undefined
    // as data.
    this._ui.listChip2.array = this._man.slots.map((tpl, place) => ({ tpl, data: stored.get(place) }));
    this._ui.imgTip.visible = this.hasMore;
  }

  /** Whether one press would add something to what shows. */
  private get hasMore(): boolean {
    const { card: hero } = this._man;
    return this._collectVis ? this._man.checkCollectSuit().length > 0 : hero !== undefined && this._man.checkTip(hero);
  }

  /** Puts a curio into the only free place, or lets the player choose one of several. */
  offerSlots({ chipInfo: { onlyid: collectiononlyid } }: Chip): void {
    const free = this._man.freeSlots();
    if (!free.length) return SendMsgTools.message("无可放入的收藏槽");
    if (free.length === 1) return this.store([{ collectiononlyid, posx: free[0] }]);
    // A place is also the index of its cell, because renderPanel2 fills listChip2 in the order of
    // the slots.
    for (const posx of free) (this._ui.listChip2.getCell(posx) as ChipCollectBox).showBtn([{ collectiononlyid, posx }]);
  }

  /**
   * posx is the place in the cabinet. There is no posy, since a cabinet has no rows.
   */
  private store(storeinfos: { collectiononlyid: number; posx: number }[]): void {
    this._man.sendRpcNotice(ChipCmd.REQ_COLLECT, { cardonlyid: this.heroId, storeinfos });
  }

  private fillCabinet(): void {
    const places = this._man.checkCollectSuit();
    if (places.length) this.store(places);
    else SendMsgTools.message("收藏槽已满");
  }

  private clearCabinet(): void {
    // The keys of the map are the occupied places, and these are sent rather than the ids of the
    // curios.
    const storeids = [...this._man.getCollectByCard(this.heroId).keys()];
    this._man.sendRpcNotice(ChipCmd.REQ_UNCOLLECT, { cardonlyid: this.heroId, storeids });
  }

  // ---- presses

  openAttr(): void {
    const attrs = this._man.getAttrByOnlyid(this.heroId);
    ChipAttrPanel.getMe().open({ attrs, suits: reachedSuits(this._man.getCounted(this.heroId)) });
  }

  press({ target, stageX, stageY }: ClickEvent): void {
    const { _ui: ui, _man: man, _collectVis: isCabinet } = this;
    // A press outside the box folds the filters. btnBoxFilter is excepted because its own action
    // toggles: folded here first, the box would open again.
    if (target !== ui.btnBoxFilter && target !== ui.btnAutoSet && !covers(ui.boxFilter, stageX, stageY))
      this.filterVis = false;
    // Keyed by the pressed object; just the matching action runs, and a press on anything else
    // does nothing more.
    const ways = new Map<unknown, () => void>([
      [ui.btnAutoSet, () => (isCabinet ? this.fillCabinet() : man.autoSet())],
      [ui.btnAutoOff, () => (isCabinet ? this.clearCabinet() : man.autoOff(this.heroId))],
      [ui.btnAttr, () => this.openAttr()],
      [ui.btnIntro, () => IntroPanel.getMe().showIntro(HELP)],
      [ui.btnGo, () => enter(SysRef.curioTrea, treasure => treasure.openMe())],
      [ui.btnBoxFilter, () => (this.filterVis = !this._filterVis)],
      [ui.btnCollect, () => (this.collectVis = !isCabinet)],
      [ui.btnPrev, () => this.turn("Prev")],
      [ui.btnNext, () => this.turn("Next")],
    ]);
    ways.get(target)?.();
  }

  private turn(way: "Prev" | "Next"): void {
    // Looked up again at the press, so a neighbour that has gone since the last drawing is simply
    // ignored.
    const hero = this.findNeighbour(way);
    if (hero) this._man.turnTo(hero);
  }
}
