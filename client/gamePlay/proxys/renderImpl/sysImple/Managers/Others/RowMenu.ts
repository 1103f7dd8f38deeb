import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";

/** A small window beside a row of a list, with what can be done there. It goes as soon as something else stands in the row. */
export class RowMenu<Entry> {
  private _entry?: Entry;
  private _index = -1;
  private _scrolled = 0;

  constructor(
    private readonly _window: Container,
    private readonly _list: List,
    private readonly _keyOf: (entry: Entry) => unknown,
  ) {
    // a list that has only become longer or shorter says so, too
    _list.scrollBar.on("change", this, () => {
      if (_list.scrollBar.value !== this._scrolled) this.close();
    });
  }

  /** What it is about, while it is open. */
  get entry(): Entry | undefined {
    return this._entry;
  }

  /** Opens it for the entry with this index, beside whose row it has been put. */
  open(entry: Entry, index: number): void {
    this._entry = entry;
    this._index = index;
    this._scrolled = this._list.scrollBar.value;
    this._window.visible = true;
  }

  /** Told before the list shows other entries, or the same ones anew. */
  follow(entries: readonly Entry[]): void {
    const { _entry: entry, _keyOf: keyOf } = this;
    const next = entries[this._index];
    if (entry && next && keyOf(next) === keyOf(entry)) this._entry = next;
    else this.close();
  }

  close(): void {
    this._entry = undefined;
    this._window.visible = false;
  }
}
