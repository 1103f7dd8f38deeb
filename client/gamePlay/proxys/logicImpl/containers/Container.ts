import { isSpare } from "#client/gamePlay/rules/spareItems";
import { type Id, IdMap } from "../IdMap";
import { Record } from "../Record";
import type { Item } from "./Item";

interface ContainerValues {
  /** Open cells. */
  maxGrid: number;
  /** Occupied cells. */
  usedGrid: number;
  items: IdMap<Item>;
  /** Of a bag: cells bought, and the most that it can have. */
  ybGrid: number;
  canMaxGrid: number;
}

/** A place where items can be, such as the bag or the warehouse. */
export class Container extends Record<ContainerValues> {
  constructor() {
    super();
    this._data = { maxGrid: 0, usedGrid: 0, items: new IdMap(), ybGrid: 0, canMaxGrid: 0 };
  }

  get maxGrid(): number {
    return this._data.maxGrid;
  }
  get usedGrid(): number {
    return this._data.usedGrid;
  }
  get leftGrid(): number {
    return this.maxGrid - this.usedGrid;
  }
  get full(): boolean {
    return this.maxGrid <= this.usedGrid;
  }
  /** The items by their own id, `i64Id`. */
  get items(): IdMap<Item> {
    return this._data.items;
  }

  /** How many of a template's items are here, all stacks together. */
  getItemCountByBaseId(baseId: number): number {
    let count = 0;
    for (const item of this.getItemsByBaseId(baseId) ?? []) count += item.dwCount;
    return count;
  }

  /** The same without those that somebody has worked on: nothing spends them like others. */
  getSpareCountByBaseId(baseId: number): number {
    const spare = (this.getItemsByBaseId(baseId) ?? []).filter(item => isSpare({ ...item, nparm: item.szSkill2 }));
    return spare.reduce((count, { dwCount }) => count + dwCount, 0);
  }

  getItemByBaseId(baseId: number): Item | undefined {
    return this.getItemsByBaseId(baseId)?.[0];
  }

  /** Nothing when there are none. */
  getItemsByBaseId(baseId: number): readonly Item[] | undefined {
    const items = [...this.items.values()].filter(item => item.dwBaseId === baseId);
    return items.length > 0 ? items : undefined;
  }

  /** Holds these items and no others. */
  refill(items: readonly Item[]): void {
    this.items.clear();
    this._data.usedGrid = 0;
    for (const item of items) this.put(item);
  }

  /** Puts an item in, over the one of the same id. */
  put(item: Item): void {
    if (!this.items.has(item.i64Id)) this._data.usedGrid += 1;
    this.items.set(item.i64Id, item);
  }

  /** Takes an item out and gives it; nothing when it isn't here. */
  take(id: Id): Item | undefined {
    const item = this.items.get(id);
    if (!item) return undefined;
    this.items.delete(id);
    this._data.usedGrid -= 1;
    return item;
  }
}
