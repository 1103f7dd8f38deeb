import type { Point } from "#engine/Container";
import { MapGridType } from "../MapGridType";
import { Node } from "./Node";

const STRAIGHT = 10;
const DIAGONAL = 14;

/**
 * Looks for a way from cell to cell over the eight neighbours, by A*. Gives the goal's node, whose parents lead back
 * to the start. Each cell is opened once: a cheaper way to it that turns up later is not taken.
 */
export function findPath(cols: number, rows: number, walkable: Uint8Array, start: Point, goal: Point): Node | null {
  const marks = new Uint8Array(cols * rows);
  const open: Node[] = [];
  let current = new Node(start.x, start.y, start.x + start.y * cols);

  while (current.coordX !== goal.x || current.coordY !== goal.y) {
    marks[current.index] = MapGridType.CLOSED;
    const { coordX, coordY } = current;
    const right = Math.min(cols - 1, coordX + 1);
    const bottom = Math.min(rows - 1, coordY + 1);
    for (let y = Math.max(0, coordY - 1); y <= bottom; y++) {
      for (let x = Math.max(0, coordX - 1); x <= right; x++) {
        const index = x + y * cols;
        if (!walkable[index] || marks[index]) continue;
        const diagonal = x !== coordX && y !== coordY;
        // no corner is cut
        if (diagonal && !(walkable[x + coordY * cols] && walkable[coordX + y * cols])) continue;
        marks[index] = MapGridType.OPEN;
        const node = new Node(x, y, index);
        node.parent = current;
        node.G = current.G + (diagonal ? DIAGONAL : STRAIGHT);
        node.H = STRAIGHT * (Math.abs(goal.x - x) + Math.abs(goal.y - y));
        node.F = node.G + node.H;
        insert(open, node);
      }
    }
    // not the pop of a heap: the others keep their order, and with it the choice among equal ways
    const next = open.shift();
    if (!next) return null;
    current = next;
  }
  return current;
}

/** Lets the node climb over costlier parents, as in a heap. */
function insert(open: Node[], node: Node): void {
  let place = open.length;
  while (place > 0) {
    const above = (place - 1) >> 1;
    if (node.F >= open[above].F) break;
    open[place] = open[above];
    place = above;
  }
  open[place] = node;
}
