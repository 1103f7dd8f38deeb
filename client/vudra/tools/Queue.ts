/** First in, first out, however long it grows. */
export class Queue<T> {
  private _items: T[] = [];
  private _taken = 0;

  get length(): number {
    return this._items.length - this._taken;
  }

  push(item: T): void {
    this._items.push(item);
  }

  /** The oldest item, removed. */
  take(): T | undefined {
    if (this._taken === this._items.length) return undefined;
    const item = this._items[this._taken++];
    // moving the rest forward each time would cost more the longer the queue is
    if (this._taken * 2 >= this._items.length) {
      this._items.splice(0, this._taken);
      this._taken = 0;
    }
    return item;
  }

  /** Removes the items that fit. */
  drop(test: (item: T) => boolean): void {
    this._items = this._items.filter((item, i) => i >= this._taken && !test(item));
    this._taken = 0;
  }

  some(test: (item: T) => boolean): boolean {
    return this._items.some((item, i) => i >= this._taken && test(item));
  }
}
