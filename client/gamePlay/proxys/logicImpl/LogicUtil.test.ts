/*
 * Checks the helpers for ids, directions on the grid, the reach of skills and the right to loot,
 * each with small numbers. Walkability, routes and the time are mocked where a result depends on
 * them.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { MapUtil } from "../mapImpl/MapUtil";
import { Constant } from "./Constant";
import { Data } from "./Data";
import { LogicUtil } from "./LogicUtil";
import type { DropItem } from "./materias/DropItem";
import type { SkillRow } from "./rows";

const skill = (row: Partial<SkillRow>) => row as SkillRow;
const at = (x: number, y: number) => ({ x, y });

test("ids become byte lists and numbers again", () => {
  expect(LogicUtil.NumToI64(0)).toBe(Constant.I64_ZERO);
  // 258 is 1 * 256 + 2, and the highest byte comes first.
  expect(LogicUtil.NumToI64(258)).toBe("_0_0_0_0_0_0_1_2");
  // The last two ids need more than 32 bits, which bitwise operators on numbers would cut off.
  for (const id of [0, 258, 2 ** 32 + 5, Number.MAX_SAFE_INTEGER])
    expect(LogicUtil.i64ToNum(LogicUtil.NumToI64(id))).toBe(id);
});

test("directions count clockwise from up", () => {
  // y grows downwards, so (0, -1) is up.
  const offsets = [at(0, -1), at(1, -1), at(1, 0), at(1, 1), at(0, 1), at(-1, 1), at(-1, 0), at(-1, -1)];
  expect(offsets.map(({ x, y }) => LogicUtil.parseDir(x, y))).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
  // No offset has no direction, and (4, 1) is nearer to the right than to the diagonal.
  expect([LogicUtil.parseDir(0, 0), LogicUtil.parseDir(4, 1), LogicUtil.parseDir(-4, -1)]).toEqual([-1, 2, 6]);
  expect(LogicUtil.getNextGridByDir(at(5, 5), at(9, 6))).toEqual(at(6, 5));
  expect(LogicUtil.getNextGridByDir(at(5, 5), at(5, 5))).toBeUndefined();
});

test("how far a skill reaches depends on what it is aimed at", () => {
  const own = at(0, 0);
  const reach = (row: Partial<SkillRow>, x: number, y: number) =>
    LogicUtil.targetInSkillRange(at(x, y), own, skill({ castDistanceMax: 2, AOEExtend: 4, ...row }));
  expect(LogicUtil.targetInSkillRange(undefined, own, skill({ targetType: 2 }))).toBe(true);
  // A diagonal step counts as one, so (2, -2) is 2 away.
  expect([reach({ targetType: 2 }, 2, -2), reach({ targetType: 2 }, 3, 0)]).toEqual([true, false]);
  // Here `AOEExtend` sets the limit, 4, not `castDistanceMax`.
  expect([reach({ targetType: 3, needTarget: 1 }, 4, 0), reach({ targetType: 3, needTarget: 1 }, 5, 0)]).toEqual([
    true,
    false,
  ]);
  expect([reach({ targetType: 1 }, 9, 9), reach({ targetType: 3 }, 9, 9)]).toEqual([true, true]);
  expect([reach({ targetType: 5 }, 3, 0), reach({ targetType: 5, isShift: 1 }, 3, 0)]).toEqual([false, true]);
});

test("a caster who must stand on a line finds the nearest place on one", () => {
  vi.spyOn(MapUtil, "canMoveTo").mockReturnValue(true);
  // A route has one entry more than its steps, as the start is among them.
  vi.spyOn(MapUtil.curCfg, "handleRoutine").mockImplementation((from, to) =>
    Array.from({ length: Math.max(Math.abs(from!.x - to!.x), Math.abs(from!.y - to!.y)) + 1 }, () => at(0, 0)),
  );
  const row = skill({ targetType: 2, castDistanceMax: 3, targetInSameDir: 1 });
  // From (2, 1) the target is 3 to the right on the same row, just within reach.
  expect(LogicUtil.getPosOf8Dir2Target(at(5, 1), at(0, 0), row)).toEqual(at(2, 1));
  expect(LogicUtil.targetInSkillRange(at(3, 1), at(0, 0), row), "near, but on no line").toBe(false);
  expect(LogicUtil.targetInSkillRange(at(3, 3), at(0, 0), row)).toBe(true);
});

test("what lies on the ground is its owner's for a while", () => {
  world.data = new Data();
  world.data.mainRole.sv("tmpId", 5);
  vi.spyOn(Date, "now").mockReturnValue(20_000);
  const free = (dwOwnerTmpId: number, btFreeTime: number) =>
    LogicUtil.freeForLoot({ dwOwnerTmpId, btFreeTime, dwCreateTime: 10_000 } as DropItem);
  // 10 seconds have passed since the drop, so another's item is free at 10 but not at 11.
  expect([free(0, 99), free(5, 99), free(6, 10), free(6, 11)]).toEqual([true, true, true, false]);
});
