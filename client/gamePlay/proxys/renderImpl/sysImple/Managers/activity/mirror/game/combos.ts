import { TileType } from "../runtime/TileType";
import { type Board, COL, doCombine, placeOf, ROW } from "./Board";

/** What two special tiles do together. */
export interface Combo {
  /** The cells that are hit; some of them twice. */
  readonly hits: readonly number[];
  /** What the log says. */
  readonly name: string;
}

const { EFF_COL, EFF_ROW, EFF_BOMB, EFF_SAME } = TileType;

const comboAll = (board: Board): Combo => ({ hits: board.valid, name: "全消" });

const comboBomb = (board: Board, cell: number): Combo => ({
  hits: [cell, ...board.around(cell, 2)],
  name: "联携双炸弹消",
});

/** The cell in which the two lines cross is hit twice. */
const comboRowCol = (board: Board, row: number, column: number): Combo => ({
  hits: [...board.row(placeOf(row).y), ...board.column(placeOf(column).x)],
  name: "联携横竖消",
});

const comboRowBomb = (board: Board, row: number, bomb: number): Combo => ({
  hits: linesAround(placeOf(row).y, placeOf(bomb).y, ROW).flatMap(y => board.row(y)),
  name: "联携炸弹横消",
});

const comboColBomb = (board: Board, column: number, bomb: number): Combo => ({
  hits: linesAround(placeOf(column).x, placeOf(bomb).x, COL).flatMap(x => board.column(x)),
  name: "联携炸弹竖消",
});

/**
 * The rows that a row tile clears with a bomb, or the columns: its own with those beside it. With the bomb in the next one it
 * hits its own twice, the bomb's, and those on both sides of the two.
 */
function linesAround(own: number, bomb: number, count: number): number[] {
  const lines = own === bomb ? [own, own - 1, own + 1] : [own, own, bomb, 2 * own - bomb, 2 * bomb - own];
  return lines.filter(line => line >= 0 && line < count);
}

/** What two special tiles do that were swapped; nothing when at least one is plain, or both clear the same way. */
export function checkTrigger(board: Board, one: number, other: number): Combo | undefined {
  const effOf = (cell: number): number => board.tiles[cell].effType;
  if (!doCombine(effOf(one), effOf(other))) return undefined;
  const find = (effType: number): number | undefined => [one, other].find(cell => effOf(cell) === effType);
  const [column, row, bomb] = [find(EFF_COL), find(EFF_ROW), find(EFF_BOMB)];
  if (find(EFF_SAME) !== undefined) return comboAll(board);
  if (row !== undefined)
    return column === undefined ? comboRowBomb(board, row, bomb!) : comboRowCol(board, row, column);
  return column === undefined ? comboBomb(board, one) : comboColBomb(board, column, bomb!);
}
