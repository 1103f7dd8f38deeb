import { List } from "#engine/controls/List";

/** A single row that is as wide as its cells, so that it can stand in the middle. */
export class AdaptList extends List {
  override get array(): readonly unknown[] {
    return super.array;
  }
  override set array(entries: readonly unknown[] | null | undefined) {
    super.array = entries;
    const count = super.array.length;
    if (!count) return;
    this.repeatX = count;
    this.width = this.measureWidth();
  }
}
