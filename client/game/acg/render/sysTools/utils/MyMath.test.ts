/*
 * Checks the limits of the eight directions and the bit arithmetic with small tables of inputs and
 * expected results.
 */
import { expect, test } from "vitest";
import { BitTools } from "./BitTools";
import { MyMath } from "./MyMath";

test("directions count clockwise from up, and each reaches up to its own limit", () => {
  const from = { x: 0, y: 0 };
  const around = [
    [0, -10],
    [10, -10],
    [10, 0],
    [10, 10],
    [0, 10],
    [-10, 10],
    [-10, 0],
    [-10, -10],
  ];
  expect(around.map(([x, y]) => MyMath.getDirByTwoPoint(from, { x, y }))).toEqual([0, 1, 2, 3, 4, 5, 6, 7]);
  // A limit belongs to the direction below it: 165 gives 5, 166 gives 6. NaN is under no limit, so
  // the fallback 0 answers.
  expect([-165, -105, -75, -15, 15, 75, 105, 165, 166, Number.NaN].map(MyMath.getDirByAngle)).toEqual([
    6, 7, 0, 1, 2, 3, 4, 5, 6, 0,
  ]);
  expect([-170, -100, 20, Number.NaN].map(MyMath.getSimilarAngleByAngle)).toEqual([180, -90, 45, 0]);
});

test("bits are read, written and counted, the 32nd and later ones too", () => {
  // 5 is 101 in binary.
  expect([0, 1, 2].map(index => BitTools.getBit(5, index))).toEqual([1, 0, 1]);
  expect([BitTools.setBit(5, 1, 1), BitTools.setBit(7, 0, 0), BitTools.setBit(7, 0, 1)]).toEqual([7, 6, 7]);
  // a signed set, as the server sends it, and one of more than 32 bits
  expect([BitTools.getBit(-(2 ** 31), 31), BitTools.getBit(2 ** 40, 40), BitTools.getBit(2 ** 40, 8)]).toEqual([
    1, 1, 0,
  ]);
  // `>>> 0` turns -1 into 2 ** 32 - 1, which has 32 set bits.
  expect([BitTools.getOneNum(-1), BitTools.getOneNum(2 ** 31), BitTools.getOneNum(0)]).toEqual([32, 1, 0]);
  expect([BitTools.getCount(0), BitTools.getCount(1), BitTools.getCount(8)]).toEqual([0, 1, 4]);
});
