import { world } from "#client/game/acg/logic/world";
import type { List } from "#engine/controls/List";
import { CardStarBag } from "../CardStarBag";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import type { IStarUp, Selection, SlotCounts } from "../IStarUp";
import type { Cost, CostEntry } from "./CostEntry";
import { readCosts } from "./readCosts";
import { findReady } from "./readiness";
import { NAMED } from "./SelectionStore";

/** The width of a cost's cell. */
const CELL = 127;

/**
 * What a growth step takes, in a list of cost cells. Heroes whom it names are chosen by themselves, as far as they are free;
 * the player chooses the others in the picker.
 */
export class CostList implements IStarUp {
  private _entries: readonly CostEntry[] = [];
  /** For each, whether the player has what it takes. */
  private _ready: readonly boolean[] = [];
  private _isDone = false;
  private _selection: Selection = {};

  /**
   * @param _changed called when other things are chosen
   * @param _isTask the costs are those of a star task
   */
  constructor(
    private readonly _list: List,
    private readonly _changed: () => void,
    private readonly _isTask = false,
  ) {}

  /** Shows the costs of another step, for which nothing is chosen yet; or of one that is done. */
  show(costs: readonly Cost[], { OnlyID }: Card, isDone = false): void {
    const marks = { onlyid: OnlyID, istask: this._isTask, noClick: isDone, curCount: 0 };
    this._isDone = isDone;
    this._entries = costs.map((cost, index) => ({ ...cost, ...marks, index }));
    this._list.array = this._entries;
    this._list.width = Math.max(0, costs.length * (CELL + this._list.spaceX) - this._list.spaceX);
    CardStarBag.getMe().initData();
    if (!isDone) this.fill();
    this.refresh();
  }

  /** Chooses the heroes whom it names, as far as some are still missing. */
  fill(): void {
    for (const { index, hero, onlyid, count } of this._entries)
      if (hero && CardStarBag.getMe().getCount(index) < count)
        CardStarBag.getMe().showMe(index, hero.id, onlyid, count, 0, 0, false, this._isTask, this);
  }

  refreshCardData(_counts: SlotCounts, selection: Selection): void {
    this._selection = selection;
    this.refresh();
  }

  /** Shows how much of each cost is there now. */
  refresh(): void {
    this._ready = this._isDone ? [] : findReady(this._entries, this._entries[0]?.onlyid ?? 0);
    this._entries.forEach((entry, index) => {
      entry.curCount = this.countFor(entry);
      entry.tip = !entry.hero && this._ready[index] && entry.curCount < entry.count;
    });
    this._list.refresh();
    this._changed();
  }

  private countFor({ index, item, items, count }: CostEntry): number {
    if (item && !items) return world.data.bag.getItemCountByBaseId(item.id);
    return this._isDone ? count : CardStarBag.getMe().getCount(index);
  }

  /** All that it takes is chosen. */
  get isPaid(): boolean {
    return this._entries.every(({ curCount, count }) => curCount >= count);
  }

  /** The player has all that it takes, chosen or not. */
  get isReady(): boolean {
    return this._ready.every(Boolean);
  }

  /** The heroes who are chosen for a cost that names them. */
  heroesFor(index: number): number[] {
    return Object.keys(this._selection[NAMED]?.[index] ?? {}).map(Number);
  }

  /** Whether a hero who is chosen is gone, or another by now than the cost names. */
  get isOutdated(): boolean {
    const isThere = (id: number, template?: number): boolean => {
      const card = CardTool.getCard(id);
      return card?.disposed === false && (template === undefined || card.CardID === template);
    };
    return (
      this.chosen.Parm2OnlyId.some(id => !isThere(id)) ||
      this._entries.some(({ index, hero }) => hero && this.heroesFor(index).some(id => !isThere(id, hero.id)))
    );
  }

  /** What is chosen, as requests name it. */
  get chosen() {
    return readCosts(this._selection);
  }
}
