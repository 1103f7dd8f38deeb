import { IdMap, sameId } from "../IdMap";
import type { Item } from "./Item";

/** Items in groups by a number that they share. An empty group is none. */
export class ItemGroups {
  private _groups = new Map<number, Item[]>();
  /** The group of each item, by the item's id. */
  private _keys = new IdMap<number>();

  get(key: number): readonly Item[] | undefined {
    return this._groups.get(key);
  }

  /** Puts an item into a group, in the place of the one of the same id. */
  put(item: Item, key: number): void {
    const group = this._groups.get(key);
    if (group && this._keys.get(item.i64Id) === key) {
      group[placeOf(group, item)] = item;
      return;
    }
    this.remove(item);
    this._keys.set(item.i64Id, key);
    if (group) group.push(item);
    else this._groups.set(key, [item]);
  }

  remove(item: Item): void {
    const key = this._keys.get(item.i64Id);
    const group = key === undefined ? undefined : this._groups.get(key);
    if (key === undefined || !group) return;
    this._keys.delete(item.i64Id);
    group.splice(placeOf(group, item), 1);
    if (group.length === 0) this._groups.delete(key);
  }

  clear(): void {
    this._groups.clear();
    this._keys.clear();
  }
}

const placeOf = (group: readonly Item[], item: Item) => group.findIndex(held => sameId(held.i64Id, item.i64Id));
