import { TileType } from "../runtime/TileType";
import { Board, DOWN, LEFT, RIGHT, UP, type Way, ways } from "./Board";

/** What the lines of a wave come to. */
export interface Lines {
  /** The lines, as they are scored. */
  readonly lines: readonly (readonly number[])[];
  /** The special tiles that they leave, by their cells. */
  readonly made: ReadonlyMap<number, number>;
}

/** Takes the cells that hang together, beginning with the first, out of a list. */
function takeGroup(board: Board, left: Set<number>): number[] {
  const [seed] = left;
  const kind = board.kindOf(seed);
  const group: number[] = [];
  const grow = (cell: number): void => {
    left.delete(cell);
    group.push(cell);
    for (const way of ways) {
      const next = Board.beside(cell, way);
      if (left.has(next) && board.kindOf(next) === kind) grow(next);
    }
  };
  grow(seed);
  return group;
}

/** The cells of a group that follow one in a direction, the nearest first. */
function arm(group: ReadonlySet<number>, cell: number, way: Way): number[] {
  const cells: number[] = [];
  for (let next = Board.beside(cell, way); group.has(next); next = Board.beside(next, way)) cells.push(next);
  return cells;
}

const across = (group: ReadonlySet<number>, cell: number) => [...arm(group, cell, LEFT), ...arm(group, cell, RIGHT)];
const upright = (group: ReadonlySet<number>, cell: number) => [...arm(group, cell, UP), ...arm(group, cell, DOWN)];

/**
 * Splits what was found in lines into groups, and these into lines: five in a row leave a magic tile, crossing lines a bomb,
 * four in a row one that clears a column or a row. The special tile comes where the player has swapped, if it can.
 */
export function checkPoint(board: Board, found: Iterable<number>, swapped: readonly number[]): Lines {
  const left = new Set(found);
  const lines: number[][] = [];
  const made = new Map<number, number>();
  while (left.size) {
    const sorted = takeGroup(board, left).sort((a, b) => b - a);
    const group = new Set(sorted);
    const take = (cells: readonly number[], effType?: number): void => {
      lines.push([...cells]);
      for (const cell of cells) group.delete(cell);
      if (effType) made.set(cells[0], effType);
    };
    const first = sorted.filter(cell => swapped.includes(cell));
    const inTurn = [...first, ...sorted.filter(cell => !first.includes(cell))];
    const takeRuns = (least: number, effOf: (isAcross: boolean) => number): void => {
      for (const cell of inTurn) {
        if (!group.has(cell)) continue;
        const flat = across(group, cell);
        const run = flat.length >= least ? flat : upright(group, cell);
        if (run.length >= least) take([cell, ...run], effOf(run === flat));
      }
    };
    takeRuns(4, () => TileType.EFF_SAME);
    takeCrossings(group, take);
    takeRuns(3, isAcross => (isAcross ? TileType.EFF_COL : TileType.EFF_ROW));
    if (group.size) take([...group]);
  }
  return { lines, made };
}

function takeCrossings(group: ReadonlySet<number>, take: (cells: readonly number[], effType: number) => void): void {
  const neighbours = (cell: number): number => ways.filter(way => group.has(Board.beside(cell, way))).length;
  const byNeighbours = [...group].map(cell => ({ cell, count: neighbours(cell) })).sort((a, b) => b.count - a.count);
  for (const { cell } of byNeighbours) {
    if (!group.has(cell)) continue;
    const [flat, tall] = [across(group, cell), upright(group, cell)];
    if (flat.length >= 2 && tall.length >= 2) take([cell, ...flat, ...tall], TileType.EFF_BOMB);
  }
}
