import type { Id } from "../IdMap";
import { Container } from "./Container";
import type { Item } from "./Item";

/** What a role wears. */
export class Equipment extends Container {
  /** The worn items by slot. */
  readonly indexItems = new Map<number, Item>();

  put(item: Item): void {
    super.put(item);
    this.indexItems.set(item.Location.btIndex, item);
  }

  take(id: Id): Item | undefined {
    const item = super.take(id);
    if (item) this.indexItems.delete(item.Location.btIndex);
    return item;
  }
}
