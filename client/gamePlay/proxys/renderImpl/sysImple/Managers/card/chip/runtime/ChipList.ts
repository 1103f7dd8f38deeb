import { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import type { Chip } from "../chip";
import { CellState, type ChipBox } from "./ChipBox";
import { ChipGrid, cell } from "./ChipGrid";

const step = cell.size + cell.gap;

/** The grid of a hero with the curios that lie on it. It only shows and proposes: the server decides. */
export class ChipList extends List {
  private readonly _chips: ChipGrid[] = [];
  private readonly _pieces = new Container();

  /** A curio was dropped in another place. */
  moveHandler?: (drop: { grid: ChipGrid; index: number }) => void;
  /** There is no room for one. */
  errHandler?: () => void;

  private get boxes(): ChipBox[] {
    return this.cells as ChipBox[];
  }

  /** Makes a piece for a curio; it doesn't lie anywhere yet. */
  createNew(picture: string, row: number, col: number, bit = 0, info: Chip): ChipGrid {
    const piece = ChipGrid.getNewGrid(picture, row, col, bit, info);
    piece.parentList = this;
    return piece;
  }

  /** Puts a piece into the first cells that have room for it. */
  autoSet(piece: ChipGrid): boolean {
    const index = this.boxes.findIndex((_, anchor) => this.checkBoxValid(piece, anchor));
    if (index >= 0) {
      this.setGrid(piece, this.getUseBox(piece, index));
      return true;
    }
    this.errHandler?.();
    piece.disPose();
    return false;
  }

  /** Puts a piece where it belongs, if it lies within the grid there. */
  setGridXY(piece: ChipGrid, x: number, y: number): boolean {
    const cells = this.getUseBox(piece, y * this.repeatX + x);
    if (cells.length !== piece.gridNum) return false;
    this.setGrid(piece, cells);
    return true;
  }

  /** Lays a piece into cells, or with a state only paints them. */
  setGrid(piece: ChipGrid, cells: readonly number[], state: number = CellState.PLAIN): void {
    if (piece.parent !== this._pieces) this.take(piece);
    for (const [index, box] of this.boxes.entries()) {
      const isUnder = cells.includes(index);
      if (isUnder && state === CellState.PLAIN) box.occupied = true;
      box.state = isUnder ? state : CellState.PLAIN;
    }
    if (state === CellState.PLAIN) this.anchor(piece, cells);
  }

  private take(piece: ChipGrid): void {
    if (this._pieces.parent !== this) {
      this._pieces.mouseThrough = true;
      this.addChild(this._pieces);
    }
    this._pieces.addChild(piece);
    this._chips.push(piece);
  }

  private anchor(piece: ChipGrid, cells: readonly number[]): void {
    const [first] = cells;
    piece.posx = first % this.repeatX;
    piece.posy = Math.floor(first / this.repeatX);
    piece.lastCells = cells;
    piece.pos(piece.posx * step, piece.posy * step);
  }

  /** Answers to where a piece is now: while it is dragged by colours, when it is dropped by taking it or sending it back. */
  checkGrid(piece: ChipGrid, isDrop = false): void {
    const cells = this.getOccuBoxs(piece);
    const isFree = cells.length === piece.gridNum && !cells.some(index => this.boxes[index].occupied);
    if (!isDrop) return this.setGrid(piece, cells, isFree ? CellState.FREE : CellState.REFUSED);
    if (!isFree) return piece.goBack();
    if (cells[0] !== piece.lastCells[0]) this.moveHandler?.({ grid: piece, index: cells[0] });
    this.setGrid(piece, cells);
  }

  /** Frees the cells under a piece. */
  gridOut({ lastCells }: ChipGrid): void {
    for (const index of lastCells) this.boxes[index].occupied = false;
  }

  /** The cells that a piece would cover from one on, as far as there are any. */
  getUseBox({ row, col, bit }: ChipGrid, index: number): number[] {
    const [left, top] = [index % this.repeatX, Math.floor(index / this.repeatX)];
    const used: number[] = [];
    for (let place = 0; place < row * col; place++) {
      const x = left + (place % row);
      const y = top + Math.floor(place / row);
      const isHole = (bit >> place) & 1;
      if (!isHole && x < this.repeatX && y < this.repeatY) used.push(y * this.repeatX + x);
    }
    return used;
  }

  /** The same for where a piece is now; none when its first cell lies over no cell. */
  getOccuBoxs(piece: ChipGrid): number[] {
    const [x, y] = [piece.x, piece.y].map(place => Math.floor((place + cell.size / 2) / step));
    const isThere = x >= 0 && y >= 0 && x < this.repeatX && y < this.repeatY;
    return isThere ? this.getUseBox(piece, y * this.repeatX + x) : [];
  }

  checkBoxValid(piece: ChipGrid, index: number): boolean {
    const cells = this.getUseBox(piece, index);
    return cells.length === piece.gridNum && cells.every(one => !this.boxes[one].occupied);
  }

  /** The taken cells: a number for each row, with a bit for each column. */
  getBit(): number[] {
    const masks: number[] = new Array(this.repeatY).fill(0);
    for (const [index, { occupied }] of this.boxes.entries())
      if (occupied) masks[Math.floor(index / this.repeatX)] |= 1 << (index % this.repeatX);
    return masks;
  }

  /** Clears the grid. */
  disPoseAll(): void {
    for (const piece of this._chips.splice(0)) piece.disPose();
    for (const box of this.boxes) Object.assign(box, { occupied: false, state: CellState.PLAIN });
  }
}
