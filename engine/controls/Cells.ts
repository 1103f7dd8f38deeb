import type { Container } from "../Container";

/** The cells of a list. Each stands for one index; when that is out of sight, it serves another. */
export class Cells {
  private _byIndex = new Map<number, Container>();
  private _spare: Container[] = [];
  private _size = { width: 0, height: 0 };

  constructor(private readonly _make: () => Container) {}

  at(index: number): Container | undefined {
    return this._byIndex.get(index);
  }

  /** All cells in use, by index. */
  entries(): [index: number, cell: Container][] {
    return [...this._byIndex].sort(([a], [b]) => a - b);
  }

  /** The size of the first cell, which all share. One that gets its size from its data has none before. */
  get size(): { width: number; height: number } {
    if (!this._size.width || !this._size.height) {
      let [cell] = this._byIndex.values();
      if (!cell) this._spare.push((cell = this._spare.pop() ?? this._make()));
      this._size = { width: cell.width, height: cell.height };
    }
    return this._size;
  }

  /** Keeps cells for these indexes and no others, in their order. Gives the indexes that have got one now. */
  cover(content: Container, first: number, end: number): Set<number> {
    const spare = this._spare;
    for (const [index, cell] of this._byIndex)
      if (index < first || index >= end) {
        this._byIndex.delete(index);
        spare.push(cell);
      }
    const added = new Set<number>();
    // those that stay keep their places; the others come before and behind them
    let staying = Number.POSITIVE_INFINITY;
    for (const index of this._byIndex.keys()) staying = Math.min(staying, index);
    for (let index = first; index < end; index++) {
      if (this._byIndex.has(index)) continue;
      const cell = spare.pop() ?? this._make();
      this._byIndex.set(index, cell);
      added.add(index);
      const next = index < staying ? this._byIndex.get(staying) : undefined;
      if (next) placeBefore(content, cell, next);
      else content.addChild(cell);
    }
    for (const cell of spare) cell.removeSelf();
    return added;
  }

  /** Ends all cells. */
  clear(): void {
    for (const cell of [...this._byIndex.values(), ...this._spare]) cell.destroy();
    this._byIndex.clear();
    this._spare = [];
    this._size = { width: 0, height: 0 };
  }
}

function placeBefore(parent: Container, child: Container, next: Container): void {
  const at = parent.getChildIndex(next);
  const own = parent.getChildIndex(child);
  parent.addChildAt(child, own >= 0 && own < at ? at - 1 : at);
}
