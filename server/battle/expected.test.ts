/*
 * Holds made-up teams against the built tables: how near they come to the wanted power, what given
 * heroes keep, and how progress goes on after the last stage. All three tests share one
 * `ExpectedTeams`.
 */
import { join } from "node:path";
import { expect, test } from "vitest";
import { root } from "#server/settings";
import { Tables } from "#server/world/tables";
import { ExpectedTeams } from "./expected";
import { powerOf } from "./teams";

const teams = ExpectedTeams.of(new Tables(join(root, "build/server/tables")));

test("there are teams of every combat power, at most a little stronger than wanted", () => {
  // Sixty powers, each a tenth above the one before, from 20,000 to about 5.5 million. The index
  // is also the seed, so the heroes vary too.
  const wanted = Array.from({ length: 60 }, (_, step) => Math.round(20_000 * 1.1 ** step));
  const tooMuch = wanted.map((power, seed) => powerOf(teams.make(power, seed)) / power - 1);
  expect(Math.min(...tooMuch)).toBeGreaterThan(-0.0001);
  expect(Math.max(...tooMuch)).toBeLessThan(0.1);
});

test("given heroes keep their stars and places", () => {
  const { units } = teams.makeOf(
    [
      { type: 10105, value: 3 },
      { type: 70607, value: 0 },
    ],
    50_000,
  );
  expect(units.map(({ cardid, pos }) => [cardid, pos])).toEqual([
    [10105, 3],
    [70607, 0],
  ]);
  expect(powerOf({ units })).toBeGreaterThanOrEqual(50_000);
});

test("players go on when there are no more stages", () => {
  // Ten days add five levels, whether the first count of days is odd or even.
  const [last, tenDaysLater] = [29, 39].map(days => teams.progressAt(24 * days));
  expect(tenDaysLater.stage).toBe(last.stage);
  expect(tenDaysLater.level).toBe(last.level + 5);
  expect(tenDaysLater.power / last.power).toBeCloseTo(1.02 ** 10, 3);
});
