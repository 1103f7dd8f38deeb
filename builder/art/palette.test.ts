/*
 * Measures the contrast of the text colours meant for parchment against each of the grounds, and
 * fails with a list of those that stay below 4.5 to 1.
 */
import { expect, test } from "vitest";
import { colors, grounds } from "./palette";

/** How bright an eye finds it, from 0 to 1. */
function brightness(color: string): number {
  const [red, green, blue] = [1, 3, 5].map(at => {
    const share = Number.parseInt(color.slice(at, at + 2), 16) / 255;
    // Undoes the sRGB curve, because the weights below hold for linear light.
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

test("what stands on parchment can be read", () => {
  const { text, strong, faint, good, bad, blue, purple, amber, brown } = colors;
  const unread = Object.values(grounds).flatMap(ground =>
    [text, strong, faint, good, bad, blue, purple, amber, brown].filter(
      color => (brightness(ground) + 0.05) / (brightness(color) + 0.05) < 4.5,
    ),
  );
  expect(unread).toEqual([]);
});
