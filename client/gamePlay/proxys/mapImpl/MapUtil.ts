import type { Point } from "#engine/Container";
import { MapConfig } from "./engine/MapConfig";

/** How far around a target a free cell is looked for. */
const MOST_RINGS = 10;

/** Questions about the grid of the map that is shown. */
export class MapUtil {
  /** The grid of the map screen. */
  static curCfg = new MapConfig();
  /** Lets clicks move the player also on maps that forbid it, while the framework runs in debug mode. */
  static debugOper = false;

  /** The cell of a pixel. This and the next two change the point itself unless a copy is asked for. */
  static pix2Grid(point: Point, copy = false): Point {
    const { gwidth, gheight } = this.curCfg;
    return put(point, Math.floor(point.x / gwidth), Math.floor(point.y / gheight), copy);
  }

  /** The centre of a cell. */
  static grid2Pix(point: Point, copy = false): Point {
    const { gwidth, gheight } = this.curCfg;
    return put(point, (point.x + 0.5) * gwidth, (point.y + 0.5) * gheight, copy);
  }

  /** The centre of the cell that a pixel lies in, in whole pixels. */
  static transPos(point: Point, copy = false): Point {
    const { gwidth, gheight } = this.curCfg;
    const x = Math.floor(point.x / gwidth) * gwidth + Math.floor(0.5 * gwidth);
    const y = Math.floor(point.y / gheight) * gheight + Math.floor(0.5 * gheight);
    return put(point, x, y, copy);
  }

  /** The free cell nearest to the target, and among equally near ones nearest to oneself; never as far as oneself. */
  static getCanMoveSpotAround(self?: Point, target?: Point, includeTarget = true): Point | undefined {
    if (!self || !target) return undefined;
    const rings = Math.min(distance(self, target), MOST_RINGS);
    const lastColumn = this.curCfg.cols - 1;
    for (let ring = includeTarget ? 0 : 1; ring < rings; ring++) {
      let best: Point | undefined;
      let bestDistance = Number.POSITIVE_INFINITY;
      for (let x = Math.max(target.x - ring, 0); x <= Math.min(target.x + ring, lastColumn); x++) {
        for (let y = target.y - ring; y <= target.y + ring; y++) {
          const cell = { x, y };
          if (distance(cell, target) < ring || !this.curCfg.canMove(x, y)) continue;
          const selfDistance = (self.x - x) ** 2 + (self.y - y) ** 2;
          if (selfDistance >= bestDistance) continue;
          best = cell;
          bestDistance = selfDistance;
        }
      }
      if (best) return best;
    }
    return undefined;
  }

  /** Whether a way leads to the target, or as near to it as the tolerance says. */
  static canMoveTo(self: Point, target: Point, tolerance: number): boolean {
    if (distance(self, target) <= tolerance) return true;
    const route = this.curCfg.handleRoutine(self, this.getCanMoveSpotAround(self, target));
    const end = route?.at(-1);
    return end !== undefined && distance(this.pix2Grid(end), target) <= tolerance;
  }

  /** A random cell that can be reached; one try, which may fail. */
  static getRandomMoveableCoord(self: Point): Point | undefined {
    const { cols, rows } = this.curCfg;
    const cell = { x: Math.floor(Math.random() * cols), y: Math.floor(Math.random() * rows) };
    return this.canMoveTo(self, cell, 0) ? cell : undefined;
  }
}

/** How many steps lie between two cells. */
function distance(a: Point, b: Point): number {
  return Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));
}

function put(point: Point, x: number, y: number, copy: boolean): Point {
  if (copy) return { x, y };
  point.x = x;
  point.y = y;
  return point;
}
