/*
 * Checks where GridBox puts its children and how it folds them, and how BtnBox places a tip's
 * buttons. The grid tests add children in reverse tag order, so correct places prove that tags
 * decide and not the order of adding. Layout waits for a later frame, which is why time is passed
 * before places are read.
 */
import { expect, test } from "vitest";
import { Container } from "#engine/Container";
import { stage } from "#engine/Stage";
import { pass } from "#test/kit/screens";
import { BtnBox } from "./BtnBox";
import { GridBox, type GridRow } from "./GridBox";

/** A box with children of 50 × 40, tagged from 1, added in reverse. */
function boxOf(count: number, Cols: GridRow[]): { box: GridBox; places(): number[][] } {
  const box = stage.addChild(new GridBox());
  const children = Array.from({ length: count }, (_, i) => Object.assign(new Container(), { tag: String(i + 1) }));
  box.Cols = Cols;
  for (const child of [...children].reverse()) box.addChild(child).size(50, 40);
  pass(16);
  return { box, places: () => children.map(({ x, y }) => [x, y]) };
}

test("rows from the right begin with the lowest tag at the right side", () => {
  expect(
    boxOf(3, [{ num: 6, dir: 1 }])
      .places()
      .map(([x]) => x),
  ).toEqual([120, 60, 0]);
  // The first row sets the right edge at 5 × 60 = 300, and the two left over start from there.
  // Rows are 40 + 10 = 50 apart, so the height is 50 + 40 = 90.
  const { places, box } = boxOf(8, [
    { num: 6, dir: 1 },
    { num: 6, dir: 1 },
  ]);
  expect(places().map(([x]) => x)).toEqual([300, 240, 180, 120, 60, 0, 300, 240]);
  expect([places()[7][1], box.height]).toEqual([50, 90]);
  // a column is a grid of rows of one
  expect(boxOf(3, Array(3).fill({ num: 1, dir: 1 })).places()).toEqual([
    [0, 0],
    [0, 50],
    [0, 100],
  ]);
});

test("those who stand apart begin a row of their own, which folds away", () => {
  const { places, box } = boxOf(4, Array(2).fill({ num: 6, dir: 1 }));
  box.breakAt = 3;
  pass(16);
  expect(places()).toEqual([
    [120, 0],
    [60, 0],
    [0, 0],
    [120, 50],
  ]);
  box.fold();
  // The child with tag 4 was added first, so it leads this list and is the only one in the folded
  // second row.
  expect(box.children.map(child => box.hides(child))).toEqual([true, false, false, false]);
});

test("what was folded away comes back to its place", () => {
  const { box, places } = boxOf(4, [{ num: 2 }, { num: 2 }]);
  const before = places();
  const visible = (): boolean[] => box.children.map(child => child.visible).reverse();
  // Both waits outlast their motions, 200 ms for folding and 300 ms for unfolding.
  for (const fold of [box.fold, box.fold2]) {
    fold.call(box, true);
    pass(300);
    expect([visible(), places().slice(0, 2)]).toEqual([[true, true, false, false], before.slice(0, 2)]);
    fold.call(box, false);
    pass(400);
    expect([visible(), places(), box.children[0].alpha]).toEqual([[true, true, true, true], before, 1]);
  }
});

// The newcomer forces a new layout in mid-motion, which ends the running tweens before it places
// anything; otherwise they would carry the children on to their old places.
test("one that comes while the others unfold finds its place between them", () => {
  const { box, places } = boxOf(4, [{ num: 2 }, { num: 3 }]);
  box.fold(true);
  pass(300);
  box.fold(false);
  box.addChild(Object.assign(new Container(), { tag: "2.5" })).size(50, 40);
  pass(400);
  expect([...places(), [box.children.at(-1)!.x, box.children.at(-1)!.y]]).toEqual([
    ...[
      [0, 0],
      [60, 0],
      [60, 50],
      [120, 50],
    ],
    [0, 50],
  ]);
  expect(box.children.every(child => child.visible && child.mouseEnabled && child.alpha === 1)).toBe(true);
});

test("a tip's buttons stand two in a row, the last one on the right", () => {
  const box = new BtnBox();
  const buttons = [0, 1, 2, 3].map(i =>
    box.addChild(Object.assign(new Container(), { name: `btn${i}` })).size(100, 60),
  );
  buttons[1].visible = false;
  box.renderBtns();
  // With btn1 hidden, btn2 moves up beside btn0 at 100 + 80 = 180, and btn3 is alone at 40 + 60 +
  // 20 = 120. The height ends half a button below that, at 150.
  expect(buttons.filter(({ visible }) => visible).map(({ x, y }) => [x, y])).toEqual([
    [0, 40],
    [180, 40],
    [180, 120],
  ]);
  expect([box.width, box.height]).toEqual([180, 150]);
});
