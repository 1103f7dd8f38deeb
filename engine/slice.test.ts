/*
 * Checks how cutPieces divides a picture with borders along its width, using one picture stored
 * whole and one packed without its empty left edge. The borders go through parseSlice first, so
 * its text format is covered too.
 */
import { expect, test } from "vitest";
import { cutPieces, parseSlice } from "./slice";
import { Page, Texture } from "./Texture";

/** A picture of 60 x 60 at 100, 0 of its page. */
const whole = new Texture("a.png", new Page("a.png", 200, 200), { x: 100, y: 0, width: 60, height: 60 });
/** The same, packed without the empty 10 pixels at its left. */
const packed = new Texture(
  "b.png",
  whole.page,
  { x: 100, y: 0, width: 50, height: 60 },
  { x: 10, y: 0, width: 60, height: 60 },
);

/**
 * With zero top and bottom borders the empty bands drop out, which leaves a single row, so each
 * piece stands for one column.
 */
const columnsOf = (texture: Texture, width: number, borders: string) =>
  cutPieces(texture, width, 60, parseSlice(borders)!).map(({ from, to }) => [from.x, from.width, to.x, to.width]);

// When repeating, 90 less two borders of 20 leaves 50, filled by 20, 20 and 10. At a width of 20
// the borders get 20 / 40 of their size, 10 each, and no middle is left.
test.each([
  [
    "stretches the middle",
    whole,
    200,
    "0,20,0,20",
    [
      [100, 20, 0, 20],
      [120, 20, 20, 160],
      [140, 20, 180, 20],
    ],
  ],
  [
    "repeats it, and cuts the last repetition",
    whole,
    90,
    "0,20,0,20,1",
    [
      [100, 20, 0, 20],
      [120, 20, 20, 20],
      [120, 20, 40, 20],
      [120, 10, 60, 10],
      [140, 20, 70, 20],
    ],
  ],
  [
    "shrinks borders that have no room",
    whole,
    20,
    "0,20,0,20",
    [
      [100, 20, 0, 10],
      [140, 20, 10, 10],
    ],
  ],
  [
    "knows what was cut off when it was packed",
    packed,
    200,
    "0,20,0,20",
    [
      [100, 10, 10, 10],
      [110, 20, 20, 160],
      [130, 20, 180, 20],
    ],
  ],
])("a picture with borders %s", (_name, texture, width, borders, columns) => {
  expect(columnsOf(texture, width, borders)).toEqual(columns);
});

test("a pattern of single pixels doesn't end in a million pieces", () => {
  const dot = new Texture("dot.png", new Page("dot.png", 1, 1));
  // Each side repeats at most 64 times, so about 64 * 64 = 4096 pieces come out instead of 750 *
  // 1334.
  expect(cutPieces(dot, 750, 1334, parseSlice("0,0,0,0,1")!).length).toBeLessThan(5000);
});
