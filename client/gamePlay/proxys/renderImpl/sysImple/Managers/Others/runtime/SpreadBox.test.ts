/*
 * Stretches a page drawn for a height of 800 to 1000 and back, and checks that its children spread
 * out and then return exactly.
 */
import { expect, test } from "vitest";
import { Container } from "#engine/Container";
import { List } from "#engine/controls/List";
import { SpreadBox } from "./SpreadBox";

test("on a taller phone the children stand further apart, rows of lists too, and none leaves the page", () => {
  const box = Object.assign(new SpreadBox(), { room: 800 });
  box.size(700, 800);
  const title = box.addChild(new Container()).size(700, 40);
  const sign = box.addChild(new Container()).size(100, 100).pos(300, 100);
  const above = box.addChild(new Container()).size(100, 40).pos(0, -50);
  const list = Object.assign(new List(), { spaceY: 10, repeatY: 2 });
  box.addChild(list).size(600, 410).pos(50, 300);
  const before = [title, sign, above, list].map(({ x, y }) => [x, y]);

  box.height = 1000;
  // The height would allow 1.25, but the list reaches 300 from the middle, so growth stops at (350
  // - 22) / 300, about 1.09. The title is as wide as the page and sets no limit.
  expect(sign.scaleX).toBeGreaterThan(1);
  expect(sign.x + (sign.width * sign.scaleX) / 2).toBeCloseTo(350);
  expect(sign.y).toBeGreaterThan(100);
  expect([above.x, above.y]).toEqual(before[2]);
  // The gap gains 410 * (1.25 / 1.093 - 1) / 3, about 19.6.
  expect(list.spaceY).toBeGreaterThan(10);
  expect(list.x).toBeGreaterThan(0);
  expect(list.x + list.width * list.scaleX).toBeLessThan(700);
  expect(list.y + list.height * list.scaleY).toBeLessThan(1000);

  box.height = 800;
  expect([title, sign, above, list].map(({ x, y }) => [x, y])).toEqual(before);
  expect([list.height, list.spaceY, sign.scaleX]).toEqual([410, 10, 1]);
});
