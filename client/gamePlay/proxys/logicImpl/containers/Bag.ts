import { ItemTool } from "#sys/Managers/item/ItemTool";
import { ItemType } from "#sys/Managers/item/ItemType";
import type { Id } from "../IdMap";
import { Container } from "./Container";
import type { Item } from "./Item";
import { ItemGroups } from "./ItemGroups";

/** A bag finds its items by template and by type without searching: every price and red dot asks it. */
export class Bag extends Container {
  private _byBaseId = new ItemGroups();
  private _byType = new ItemGroups();

  /** @param kind 0 the player's bag, 1000 the treasure bag */
  constructor(readonly kind: number) {
    super();
  }

  /** Cells bought. */
  get ybGrid(): number {
    return this._data.ybGrid;
  }
  /** The most cells that the bag can have. */
  get canMaxGrid(): number {
    return this._data.canMaxGrid;
  }

  gridEnough(count: number): boolean {
    return this.leftGrid >= count;
  }

  getItemsByBaseId(baseId: number): readonly Item[] | undefined {
    return this._byBaseId.get(baseId);
  }

  /** The items whose template has this type, 1 for equipment; nothing when there are none. */
  getItemsByType(type: number): readonly Item[] | undefined {
    return this._byType.get(type);
  }

  /** The cooker items of a slot, without those that can't be used now unless `onlyAvailable` is off. */
  getCookersOfIndex(index: number, onlyAvailable: number | boolean = 1): Item[] | undefined {
    return this.getItemsByType(ItemType.COOKER)?.filter(
      item => item.equipInfo?.index === index && (!onlyAvailable || ItemTool.available(item)),
    );
  }

  refill(items: readonly Item[]): void {
    this.resetItemRef();
    super.refill(items);
  }

  put(item: Item): void {
    super.put(item);
    this.updateRef(item);
  }

  take(id: Id): Item | undefined {
    const item = super.take(id);
    if (item) this.delRef(item);
    return item;
  }

  /** Enters an item into the groups, in the place of the one of the same id. */
  updateRef(item: Item): void {
    this._byBaseId.put(item, item.dwBaseId);
    this._byType.put(item, item.baseInfo.type);
  }

  delRef(item: Item): void {
    this._byBaseId.remove(item);
    this._byType.remove(item);
  }

  resetItemRef(): void {
    this._byBaseId.clear();
    this._byType.clear();
  }
}
