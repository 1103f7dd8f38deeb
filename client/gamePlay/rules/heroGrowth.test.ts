/*
 * Checks how star, rank, star tasks and purse limit a hero's levels, and which heroes meet a cost
 * by camp and star. The first two tests share one made-up table of 40 levels, whose ranks and
 * stars explain the caps they expect.
 */
import { expect, test } from "vitest";
import { camps, fits } from "./camps";
import { canReach, doneOf, levelCap, levelsOfTasks, nextRaise, starTasksOf } from "./heroGrowth";
import type { HeroLevel } from "./heroTables";

/** Each level costs 10 gold and 20 experience; a rank opens ten, and star tasks open those from 31 on. */
const levels = Array.from({ length: 40 }, (_, index): HeroLevel => {
  const id = index + 1;
  const cost2 = [
    { type: 1, value: 10 },
    { type: 8, value: 20 },
  ];
  // Levels 1 to 10 get rank 0, 11 to 20 rank 1, and 21 to 40 rank 2.
  const rank = Math.min(2, Math.floor(index / 10));
  return { id, insqua: rank, star: id > 30 ? 6 : 1, task: id > 30 ? 1 : 0, cost: {}, cost2, totalCost: "0" };
});

test("rank, star and star tasks open levels", () => {
  // The last cap is 0 because levelCap compares ranks for equality, and no row asks for rank 5.
  expect([levelCap(levels, 1, 1), levelCap(levels, 2, 5), levelCap(levels, 2, 6), levelCap(levels, 5, 6)]).toEqual([
    20, 30, 40, 0,
  ]);
  // Level 31 asks for star 6, but its task value of 1 lets star 5 in, as 6 <= 5 + 1.
  const next = levels[30];
  expect([canReach(next, 5, 2), canReach(next, 4, 2), canReach(next, 5, 1)]).toEqual([true, false, false]);
  // 5 is 101 in binary, so the first and third tasks are done.
  expect(doneOf(starTasksOf({ task: "11|12|13" }), 5)).toEqual([11, 13]);
  expect([starTasksOf({ task: "0" }), starTasksOf(undefined)]).toEqual([[], []]);
  expect(levelsOfTasks([{ levMax: "5" }, { levMax: "0" }, { levMax: "4" }])).toBe(9);
});

test("one press raises as many levels as the cap and the purse allow, at most five", () => {
  const raise = (lev: number, cap: number, gold: number, exp = 1e9) =>
    nextRaise(levels, lev, cap, currency => (currency === 1 ? gold : exp));
  expect(raise(1, 20, 35)).toEqual({ time: 3, sum1: 30, sum2: 60 });
  expect(raise(1, 20, 70)?.time).toBe(5);
  expect(raise(18, 20, 1000)?.time).toBe(2);
  expect(raise(1, 20, 1000, 40)?.time).toBe(2);
  // 9 gold don't pay for one level, level 20 is at its cap, and the table has no row after level
  // 40, whatever the cap.
  expect([raise(1, 20, 9), raise(20, 20, 1000), raise(40, 60, 1000)]).toEqual([undefined, undefined, undefined]);
});

test("costs by camp and star accept groups of camps", () => {
  const { ALL, FIRE, WATER, SUN, CHAOS, YINYANG, NORMAL } = camps;
  const cases: [camp: number, wanted: number, star: number, wantedStar: number, fits: boolean][] = [
    [FIRE, FIRE, 9, -1, true],
    [WATER, FIRE, 5, -1, false],
    [SUN, YINYANG, 9, -1, true],
    [FIRE, YINYANG, 9, -1, false],
    [WATER, NORMAL, 5, 5, true],
    [CHAOS, NORMAL, 5, 5, false],
    [CHAOS, ALL, 5, 5, true],
    [CHAOS, ALL, 5, 6, false],
  ];
  for (const [camp, wanted, star, wantedStar, expected] of cases)
    expect(fits(camp, wanted, star, wantedStar)).toBe(expected);
});
