/*
 * Checks valueAt with short key lists that can be worked out by hand: smooth and round curves, a
 * linear track and one with a single key.
 */
import { expect, test } from "vitest";
import { valueAt } from "./curve";
import type { Track } from "./SkeletonData";

const track = (keys: number[], ease?: Track["ease"]): Track => ({ bone: 0, value: "x", keys, ease });

test("a smooth track bends through its keys and never swings beyond them", () => {
  const smooth = track([0, 0, 100, 10, 200, 10, 300, 50], "smooth");
  expect([0, 100, 200, 300, 400].map(time => valueAt(smooth, time))).toEqual([0, 10, 10, 50, 50]);
  // Both keys hold 10, so the slope is 0 at each end and the stretch stays flat.
  for (let time = 100; time <= 200; time += 10) expect(valueAt(smooth, time)).toBeCloseTo(10, 9);
  expect(valueAt(smooth, 50)).toBeCloseTo(5, 9);
  expect([valueAt(track([100, 1, 200, 3]), 150), valueAt(track([0, 7]), 50)]).toEqual([2, 7]);
});

test("a round track runs from its last key into its first at one speed", () => {
  const wheel = track([0, 0, 400, 360], "round");
  // One stretch rises 360 in 400, and round gives both ends that slope of 0.9, so the bend is a
  // straight line.
  for (const time of [40, 100, 360]) expect(valueAt(wheel, time)).toBeCloseTo(time * 0.9, 9);
  const wave = track([0, 0, 100, 10, 200, 0, 300, -10, 400, 0], "round");
  const speed = (time: number) => valueAt(wave, time + 0.01) - valueAt(wave, time);
  expect(speed(0)).toBeCloseTo(speed(399.98), 3);
  expect(speed(0)).toBeGreaterThan(0.0005);
});
