import type { Id } from "../IdMap";
import { Container } from "./Container";
import type { Item } from "./Item";

/** What a role wears. */
export class Equipment extends Container {
  /** The worn items by slot. */
  readonly indexItems = new Map<number, Item>();

  put(item: Item): void {
    this.clearSlotOf(this.items.get(item.i64Id));
    super.put(item);
    this.indexItems.set(item.Location.btIndex, item);
  }

  take(id: Id): Item | undefined {
    const item = super.take(id);
    this.clearSlotOf(item);
    return item;
  }

  /** A new piece may come before the old one goes: then the slot is its own already. */
  private clearSlotOf(item: Item | undefined): void {
    if (item && this.indexItems.get(item.Location.btIndex) === item) this.indexItems.delete(item.Location.btIndex);
  }
}
