import { TileType } from "../runtime/TileType";

export const COL = 9;
export const ROW = 9;

/** The element tiles are the kinds 0 to 3. */
export const KINDS = 4;
/** The kind of magic tiles, which match nothing. */
export const MAGIC = 5;

/** A cell, and the tile on it. */
export interface Tile {
  readonly index: number;
  /** 0 where there is no cell, 1 for a plain one, one more for each layer of ice. */
  grid: number;
  type: number;
  /** One of `TileType`. */
  effType: number;
}

/** A step to a neighbour, to the right and downwards. */
export type Way = readonly [x: number, y: number];
export const RIGHT: Way = [1, 0];
export const LEFT: Way = [-1, 0];
export const DOWN: Way = [0, 1];
export const UP: Way = [0, -1];
export const ways = [RIGHT, LEFT, DOWN, UP] as const;

const all = Array.from({ length: COL * ROW }, (_, index) => index);

/** The column and the row of a cell. */
export const placeOf = (cell: number): { x: number; y: number } => ({ x: cell % COL, y: Math.floor(cell / COL) });

/** The tiles of a stage, and how they lie beside each other. Cells are numbered row by row; -1 is none. */
export class Board {
  constructor(readonly tiles: readonly Tile[]) {}

  clone(): Board {
    return new Board(this.tiles.map(tile => ({ ...tile })));
  }

  static at(x: number, y: number): number {
    return x >= 0 && x < COL && y >= 0 && y < ROW ? x + COL * y : -1;
  }

  /** The cell so many steps away. */
  static beside(cell: number, [dx, dy]: Way, steps = 1): number {
    const { x, y } = placeOf(cell);
    return Board.at(x + dx * steps, y + dy * steps);
  }

  static areNeighbours(one: number, other: number): boolean {
    return ways.some(way => Board.beside(one, way) === other);
  }

  isValid(cell: number): boolean {
    return cell >= 0 && this.tiles[cell].grid !== 0;
  }

  /** The kind by which a tile matches others. */
  kindOf(cell: number): number {
    if (!this.isValid(cell)) return -1;
    const { effType, type } = this.tiles[cell];
    return effType === TileType.EFF_SAME ? MAGIC : type;
  }

  /** How many cells lie above one, up to the next hole or the edge. */
  roomAbove(cell: number): number {
    let room = 0;
    while (this.isValid(Board.beside(cell, UP, room + 1))) room++;
    return room;
  }

  /** All cells that are there, in order. */
  get valid(): number[] {
    return all.filter(cell => this.isValid(cell));
  }

  ofKind(kind: number): number[] {
    return this.valid.filter(cell => this.kindOf(cell) === kind);
  }

  row(y: number): number[] {
    return this.valid.filter(cell => placeOf(cell).y === y);
  }

  column(x: number): number[] {
    return this.valid.filter(cell => placeOf(cell).x === x);
  }

  /** The cells around one, without itself. */
  around(cell: number, reach = 1): number[] {
    const { x, y } = placeOf(cell);
    return this.valid.filter(other => {
      const place = placeOf(other);
      return other !== cell && Math.abs(place.x - x) <= reach && Math.abs(place.y - y) <= reach;
    });
  }

  /** What a special tile clears. */
  getEffCells(cell: number, effType = this.tiles[cell].effType): number[] {
    const { x, y } = placeOf(cell);
    if (effType === TileType.EFF_COL) return this.column(x);
    if (effType === TileType.EFF_ROW) return this.row(y);
    if (effType === TileType.EFF_BOMB) return this.around(cell);
    return effType === TileType.EFF_SAME ? this.valid : [];
  }

  /** Two tiles change places; the ice stays where it is. */
  swap(one: number, other: number): void {
    const [a, b] = [this.tiles[one], this.tiles[other]];
    [a.type, b.type] = [b.type, a.type];
    [a.effType, b.effType] = [b.effType, a.effType];
  }

  /** How many tiles of a kind follow a cell without a gap. */
  private follow(cell: number, way: Way, kind: number): number {
    let count = 0;
    while (this.kindOf(Board.beside(cell, way, count + 1)) === kind) count++;
    return count;
  }

  /** Whether a tile of this kind would make a line in a cell, leaving out what lies in one direction. */
  completes(cell: number, kind: number, except?: Way): boolean {
    const count = (way: Way): number => (way === except ? 0 : this.follow(cell, way, kind));
    return count(LEFT) + count(RIGHT) >= 2 || count(UP) + count(DOWN) >= 2;
  }

  /** The cells that lie in lines through this one, itself last; none without a line. */
  lineAt(cell: number): number[] {
    const kind = this.kindOf(cell);
    if (kind < 0 || kind === MAGIC) return [];
    const run = (...both: Way[]): number[] => {
      const [first, second] = both.map(way => this.follow(cell, way, kind));
      const steps = Array.from({ length: Math.max(first, second) }, (_, index) => index + 1);
      const found = steps.flatMap(step => [
        ...(step <= first ? [Board.beside(cell, both[0], step)] : []),
        ...(step <= second ? [Board.beside(cell, both[1], step)] : []),
      ]);
      return found.length >= 2 ? found : [];
    };
    const found = [...run(DOWN, UP), ...run(RIGHT, LEFT)];
    return found.length ? [...found, cell] : [];
  }

  /** Whether swapping two neighbours clears something. */
  isMove(one: number, other: number): boolean {
    if (!this.isValid(one) || !this.isValid(other)) return false;
    const [a, b] = [this.tiles[one].effType, this.tiles[other].effType];
    if (a === TileType.EFF_SAME || b === TileType.EFF_SAME || doCombine(a, b)) return true;
    const kind = this.kindOf(one);
    const back = ways.find(way => Board.beside(other, way) === one);
    return kind !== this.kindOf(other) && this.completes(other, kind, back);
  }

  /** The first move that there is. */
  checkCanClear(): readonly [from: number, to: number] | undefined {
    for (const cell of this.valid)
      for (const way of ways) {
        const other = Board.beside(cell, way);
        if (this.isMove(cell, other)) return [cell, other];
      }
    return undefined;
  }
}

/** Whether two special tiles do something together; two that clear the same way don't. */
export function doCombine(one: number, other: number): boolean {
  const { EFF_NONE, EFF_BOMB, EFF_SAME } = TileType;
  if (one === EFF_NONE || other === EFF_NONE) return false;
  return one !== other || one === EFF_BOMB || one === EFF_SAME;
}
