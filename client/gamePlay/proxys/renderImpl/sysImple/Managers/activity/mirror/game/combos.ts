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

/** What two special tiles do that were swapped; nothing when at least one is plain, or both clear the same way. */
export function combine(board: Board, one: number, other: number): Combo | undefined {
  const effOf = (cell: number): number => board.tiles[cell].effType;
  if (!doCombine(effOf(one), effOf(other))) return undefined;
  const find = (effType: number): number | undefined => [one, other].find(cell => effOf(cell) === effType);
  const [column, row, bomb] = [find(EFF_COL), find(EFF_ROW), find(EFF_BOMB)];
  if (find(EFF_SAME) !== undefined) return { hits: board.valid, name: "全消" };
  if (row !== undefined && column !== undefined)
    return { hits: [...board.row(placeOf(row).y), ...board.column(placeOf(column).x)], name: "联携横竖消" };
  if (row !== undefined) {
    const rows = threeLines(placeOf(row).y, placeOf(bomb!).y, ROW);
    return { hits: rows.flatMap(y => board.row(y)), name: "联携炸弹横消" };
  }
  if (column !== undefined) {
    const columns = threeLines(placeOf(column).x, placeOf(bomb!).x, COL);
    return { hits: columns.flatMap(x => board.column(x)), name: "联携炸弹竖消" };
  }
  return { hits: [one, ...board.around(one, 2)], name: "联携双炸弹消" };
}

/**
 * The rows that a row tile clears with a bomb, or the columns: its own with those beside it. With the bomb in the next one it
 * hits its own twice, the bomb's, and those on both sides of the two.
 */
function threeLines(own: number, bomb: number, count: number): number[] {
  const lines = own === bomb ? [own, own - 1, own + 1] : [own, own, bomb, 2 * own - bomb, 2 * bomb - own];
  return lines.filter(line => line >= 0 && line < count);
}
