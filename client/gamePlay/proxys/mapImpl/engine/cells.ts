import type { Point } from "#engine/Container";
import { neighbourOf } from "../../logicImpl/LogicUtil";
import { MapUtil } from "../MapUtil";

/** The two directions beside an angle, for each 22.5 degrees from -180 on. */
const sides = [
  [0, 4],
  [6, 0],
  [0, 6],
  [6, 2],
  [2, 6],
  [0, 2],
  [2, 0],
  [0, 4],
  [4, 0],
  [2, 4],
  [4, 2],
  [2, 6],
  [6, 2],
  [4, 6],
  [6, 4],
  [4, 0],
];

/** The cell so many steps away in a direction. */
export function getNextGridOfDir(cell: Point, dir: number, steps = 1): Point {
  const next = neighbourOf({ x: 0, y: 0 }, dir) ?? { x: 0, y: 0 };
  return { x: cell.x + next.x * steps, y: cell.y + next.y * steps };
}

/** The two neighbours through which a cell can be passed when the way at an angle is blocked. */
export function getSideGridsOfAngle(cell: Point, angle: number): Point[] {
  const pair = sides[Math.floor((angle + 180) / 22.5) % sides.length];
  return pair.map(dir => getNextGridOfDir(cell, dir));
}

/** The farthest free cell on the straight way from one cell to another that a skill can carry its caster to. */
export function getShiftSkillPos(from: Point, to: Point, range: number): Point {
  const config = MapUtil.curCfg;
  let landing = from;
  let farthest = 0;
  for (let x = Math.min(from.x, to.x); x <= Math.max(from.x, to.x); x++) {
    for (let y = Math.min(from.y, to.y); y <= Math.max(from.y, to.y); y++) {
      const distance = Math.max(Math.abs(x - from.x), Math.abs(y - from.y));
      if (distance < farthest || distance > range || !config.canMove(x, y) || !interactGrid(from, to, x, y)) continue;
      landing = { x, y };
      farthest = distance;
    }
  }
  return landing;
}

/** Whether the line between the middles of two cells touches a third one. */
function interactGrid(from: Point, to: Point, x: number, y: number): boolean {
  // on which side of the line a corner lies; as cells are all of one size, cells serve as the measure
  const sideOf = (cornerX: number, cornerY: number) =>
    Math.sign((to.y - from.y) * (cornerX - from.x - 0.5) - (to.x - from.x) * (cornerY - from.y - 0.5));
  const corners = [sideOf(x, y), sideOf(x + 1, y), sideOf(x, y + 1), sideOf(x + 1, y + 1)];
  return corners.includes(0) || new Set(corners).size > 1;
}
