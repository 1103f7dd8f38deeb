/*
 * Checks the matrix by what it does to a sample colour, and by the raw list where its length and
 * defaults matter.
 */
import { expect, test } from "vitest";
import { MyColorMatrix } from "./MyColorMatrix";

/** What the matrix makes of an opaque colour. */
function turn(matrix: MyColorMatrix, ...color: [red: number, green: number, blue: number]): number[] {
  const values = matrix.toArray();
  // Alpha and a 1, by which the fifth number of a row is simply added.
  const source = [...color, 255, 1];
  return [0, 5, 10].map(row => Math.round(source.reduce((sum, value, k) => sum + value * values[row + k], 0)));
}

test("changes follow one another, and none of them changes anything for 0", () => {
  const none = new MyColorMatrix().adjustBrightness(0).adjustSaturation(0).adjustBrightnessL(0);
  expect(none.toArray()).toEqual(new MyColorMatrix().toArray());
  expect(turn(new MyColorMatrix().adjustBrightness(-20), 100, 50, 20)).toEqual([80, 30, 0]);
  // Without saturation all three become the weighted grey, here 30.86 + 30.47 + 1.64, rounded to
  // 63.
  const [red, green, blue] = turn(new MyColorMatrix().adjustSaturation(-100), 100, 50, 20);
  expect([green, blue]).toEqual([red, red]);
  const faded = new MyColorMatrix().adjustSaturation(-80);
  const copy = faded.clone();
  // Resetting the source must not reach the clone, whose red stays at about 70.
  faded.reset();
  expect([turn(faded, 100, 50, 20), turn(copy, 100, 50, 20)[0] < 100]).toEqual([[100, 50, 20], true]);
});

test("a list becomes a whole matrix", () => {
  const matrix = new MyColorMatrix();
  // Missing places are filled from the identity, and what goes beyond 25 is cut.
  expect(matrix.fixMatrix([7, 8, 9])).toEqual([7, 8, 9, ...matrix.fixMatrix().slice(3)]);
  expect(matrix.fixMatrix(new Array(30).fill(2))).toEqual(new Array(25).fill(2));
});
