/*
 * Checks the fate rules on small made-up rows: summed attributes, the cells where fates act or
 * fit, and levels by experience. The tests share only the two builders, so their order doesn't
 * matter.
 */
import { expect, test } from "vitest";
import { actsIn, type FateLevel, fateAttributes, fitsCell, levelOfFused, levelWith } from "./fates";

/**
 * The cast hides missing columns: a test whose rule reads `upExp` or `level` must pass them
 * itself.
 */
const row = (more: Partial<FateLevel>): FateLevel =>
  ({ attr: [], exCP: 0, isFairy: 0, isExpProp: 0, ...more }) as FateLevel;
const pairs = (...list: [number, number][]) => list.map(([type, value]) => ({ type, value }));

test("a hero has the attributes of all fates, and the power that they don't show", () => {
  const worn = [row({ attr: pairs([1, 200]), exCP: 100 }), row({ attr: pairs([1, 300], [2, 10]), exCP: 50 })];
  // 100 + 50 of `exCP` arrive as one pair of type 999, after the attributes.
  expect(fateAttributes(worn)).toEqual(pairs([1, 500], [2, 10], [999, 150]));
  expect(fateAttributes([])).toEqual([]);
});

test("fairy fates belong into the cells of the ascension, and others act there all the same", () => {
  const [plain, fairy, fodder] = [row({}), row({ isFairy: 1 }), row({ isExpProp: 1 })];
  expect([plain, fairy].map(fate => [actsIn(2, fate), actsIn(4, fate)])).toEqual([
    [true, true],
    [false, true],
  ]);
  expect([plain, fairy, fodder].map(fate => [fitsCell(2, fate), fitsCell(4, fate)])).toEqual([
    [true, false],
    [false, true],
    [false, false],
  ]);
});

test("experience beyond a threshold brings the level, several at once", () => {
  const levels = Object.fromEntries(
    [0, 25, 60, 100].map((upExp, index) => [index + 1, row({ upExp, level: index + 1 })]),
  );
  // A threshold must be exceeded: 25 stays at level 1, 30 passes. 5000 stops at 4, where the rows
  // end.
  const cases: [level: number, experience: number, reached: number][] = [
    [1, 20, 1],
    [1, 25, 1],
    [1, 30, 2],
    [1, 70, 3],
    [2, 5000, 4],
  ];
  for (const [level, experience, reached] of cases) expect(levelWith(levels, level, experience)).toBe(reached);
  // Here meeting the threshold is enough: exactly 60 gives level 3.
  expect([0, 10, 60, 5000].map(experience => levelOfFused(levels, experience))).toEqual([0, 1, 3, 4]);
});
