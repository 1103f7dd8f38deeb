import { sameId } from "../IdMap";
import { Container } from "./Container";
import type { Item } from "./Item";

/** Worn items, one to a slot. */
export abstract class SlotCtn<K> extends Container {
  private _slots = new Map<K, Item>();

  protected wear(slot: K, item: Item): void {
    this._slots.set(slot, item);
    this.items.set(item.i64Id, item);
  }

  /** A new piece may lie in the slot already. */
  protected takeOff(slot: K, item: Item): void {
    if (sameId(this._slots.get(slot)?.i64Id, item.i64Id)) this._slots.delete(slot);
    this.items.delete(item.i64Id);
  }

  protected inSlot(slot: K): Item | undefined {
    return this._slots.get(slot);
  }
}

/** The slot that an item's template names. */
export const slotOf = (item: Item): number => item.equipInfo?.index ?? -1;
