import type { ScrollWay } from "./ScrollBar";

/** What a list knows about its cells before it places them. All cells are of one size. */
export interface CellShape {
  count: number;
  cellWidth: number;
  cellHeight: number;
  spaceX: number;
  spaceY: number;
  way: ScrollWay;
  /** How many cells stand side by side and one below the other, where that was set. */
  repeatX?: number;
  repeatY?: number;
  /** The room that decides where it wasn't. */
  width: number;
  height: number;
}

/** How many cells fit; a pixel that rounding took is given back. */
const howMany = (room: number, cell: number, space: number): number =>
  Math.max(1, Math.floor((room + space + 1) / Math.max(1, cell + space)));

/**
 * Where the cells of a list stand. They fill one line after the other: rows from the top,
 * or columns from the left when the list scrolls sideways.
 */
export class CellGrid {
  /** Cells in a line. */
  readonly across: number;
  private readonly _lines: number;
  private readonly _sideways: boolean;
  /** From one line to the next, and from one cell to its neighbour in the line. */
  private readonly _lineStep: number;
  private readonly _cellStep: number;
  private readonly _lineSpace: number;

  constructor(readonly shape: CellShape) {
    const { count, cellWidth, cellHeight, spaceX, spaceY, repeatX, repeatY, width, height } = shape;
    this._sideways = shape.way === "horizontal";
    this.across = this._sideways
      ? (repeatY ?? howMany(height, cellHeight, spaceY))
      : (repeatX ?? howMany(width, cellWidth, spaceX));
    this._lines = Math.ceil(count / this.across);
    const steps = [cellHeight + spaceY, cellWidth + spaceX];
    [this._lineStep, this._cellStep] = this._sideways ? steps.reverse() : steps;
    this._lineSpace = this._sideways ? spaceX : spaceY;
  }

  get columns(): number {
    return this._sideways ? this._lines : this.across;
  }

  get rows(): number {
    return this._sideways ? this.across : this._lines;
  }

  place(index: number): { x: number; y: number } {
    const along = Math.floor(index / this.across) * this._lineStep;
    const aside = (index % this.across) * this._cellStep;
    return this._sideways ? { x: along, y: aside } : { x: aside, y: along };
  }

  /** The length of so many lines, all of them unless told otherwise. */
  length(lines = this._lines): number {
    return Math.max(0, lines * this._lineStep - this._lineSpace);
  }

  /** The size of the cells together, or of as many as `repeatX` and `repeatY` show at a time. */
  get size(): { width: number; height: number } {
    const { count, repeatX, repeatY, spaceX, spaceY } = this.shape;
    const across = Math.min(count, this.across) * this._cellStep;
    return this._sideways
      ? { width: this.length(repeatX), height: Math.max(0, across - spaceY) }
      : { width: Math.max(0, across - spaceX), height: this.length(repeatY) };
  }

  /** Where the line of a cell begins. */
  start(index: number): number {
    return Math.floor(index / this.across) * this._lineStep;
  }

  /** The first cell of the line that lies at a distance from the start. */
  cellAt(distance: number): number {
    const line = Math.floor(distance / Math.max(1, this._lineStep));
    return Math.max(0, Math.min(this._lines - 1, line)) * this.across;
  }

  /** The cells in a window, with one line more at either end: the first, and the one after the last. */
  window(from: number, room: number): [first: number, end: number] {
    const { count, cellWidth, cellHeight } = this.shape;
    // some cells have no size before their data; the first one tells it for all
    if (!(this._sideways ? cellWidth : cellHeight)) return [0, Math.min(1, count)];
    const step = Math.max(1, this._lineStep);
    const first = Math.floor(from / step) - 1;
    const last = Math.floor((from + room) / step) + 1;
    const cells = (line: number): number => Math.max(0, Math.min(count, line * this.across));
    return [cells(first), cells(last + 1)];
  }
}
