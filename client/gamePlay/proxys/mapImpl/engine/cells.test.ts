/*
 * Checks the cell helpers. The search for a landing cell reads the shared map config, so a drawn
 * map is put there first.
 */
import { expect, test } from "vitest";
import { MapUtil } from "../MapUtil";
import { getNextGridOfDir, getShiftSkillPos, getSideGridsOfAngle } from "./cells";
import { drawGrid } from "./drawGrid";

const at = (x: number, y: number) => ({ x, y });

test("a skill carries its caster along the straight way, over what is blocked, to the farthest free cell", () => {
  MapUtil.curCfg.data = drawGrid(1, ["......", "..#...", "...#..", "......"]);
  const land = (x: number, y: number, range: number) => getShiftSkillPos(at(1, 1), at(x, y), range);
  expect(land(5, 1, 3)).toEqual(at(4, 1));
  expect(land(3, 1, 1), "nowhere to stand").toEqual(at(1, 1));
  expect(land(1, 3, 9), "straight down").toEqual(at(1, 3));
  expect(land(3, 3, 9)).toEqual(at(3, 3));
  // The line runs exactly through the corner (3, 2), which counts as touching (3, 1); the cell (3,
  // 2) itself is blocked.
  expect(land(4, 2, 2), "a cell that the line only crosses").toEqual(at(3, 1));
});

test("cells in a direction, and those beside an angle", () => {
  expect([getNextGridOfDir(at(5, 5), 0, 2), getNextGridOfDir(at(5, 5), 5)]).toEqual([at(5, 3), at(4, 6)]);
  expect(getSideGridsOfAngle(at(5, 5), 70)).toEqual([at(6, 5), at(4, 5)]);
  // 180 gives index 16, which wraps to 0, the index of -180.
  expect(getSideGridsOfAngle(at(5, 5), -180)).toEqual(getSideGridsOfAngle(at(5, 5), 180));
});
