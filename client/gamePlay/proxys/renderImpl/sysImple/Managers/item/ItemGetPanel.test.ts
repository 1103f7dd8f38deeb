/*
 * Checks the popup's layout, the pace at which items drop in, its scrolling, and the button that
 * does the same again for a price. Each test works on the one shared popup and closes it at its
 * end, so that the next starts afresh.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import type { Container } from "#engine/Container";
import { pass, startScreens, tap, tell } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import type { gongxihuodeUI } from "#ui/gongxihuodeUI";
import { type Gain, type GetOptions, ItemGetPanel } from "./ItemGetPanel";

startScreens();
// Currency 2 points to wallet entry 5, the one that the price test sets.
giveTables(
  table("mydb_item_base_tbl_utf8", "物品编号 物品名称_su8 物品图标", "1001 玄铁 11", "1002 天外玄铁剑 12"),
  table("mydb_ziyuanmeiju_tbl", "ID 资源说明 对应物品 VCT", "2 元宝 1001 5"),
);

/**
 * The count of 0 is meant: the popup has to show such an item as 1.
 */
const gains = (count: number): Gain[] => Array.from({ length: count }, () => ({ itemid: 1001, itemcount: 0 }));

function show(items: Gain[], options?: GetOptions): gongxihuodeUI {
  ItemGetPanel.getMe().showPanel(items, options);
  pass(1500);
  return ItemGetPanel.getMe().uiLoader!.view as gongxihuodeUI;
}

test("the items drop into rows of five", () => {
  const { listRwd, btnConfirm, btnAgain, boxCost } = show(gains(5));
  const { spaceX } = listRwd;
  // Five boxes of 120 make 600, with four gaps between them; one row is 145 high.
  expect([listRwd.width, listRwd.height, listRwd.array.length]).toEqual([600 + 4 * spaceX, 145, 5]);
  expect(listRwd.array[0]).toMatchObject({ dwBaseId: 1001, dwCount: 1 });
  expect([btnConfirm.x, btnAgain.visible, boxCost.visible]).toEqual([375, false, false]);

  // a second list takes the place of the first
  ItemGetPanel.getMe().showPanel(gains(6));
  // The first item drops at once and the next after 100 and 200 ms, so three of six are there.
  pass(250);
  expect([listRwd.width, listRwd.height, listRwd.array.length]).toEqual([600 + 4 * spaceX, 300, 3]);
  tap(btnConfirm);
  pass(500);
  // Still three after another 500 ms: closing stops the drops.
  expect([ItemGetPanel.getMe().isOpen, listRwd.array.length]).toEqual([false, 3]);
});

test("from the eleventh item on the list scrolls, and shows the last ones", () => {
  const { listRwd, btnConfirm } = show(gains(23));
  // 23 items take 2200 ms, more than show waits.
  pass(1500);
  const bottom = (cell: Container): number => cell.localToGlobal({ x: 0, y: cell.height }).y;
  expect(listRwd.getCell(22)?.onStage).toBe(true);
  expect(Math.max(...listRwd.cells.map(bottom))).toBeLessThan(btnConfirm.localToGlobal({ x: 0, y: 0 }).y);
  // 23 items fill five rows at 155 each, less the last gap of 10 and the 300 in view: 465.
  expect(listRwd.scrollBar.max).toBe(5 * 155 - 10 - 300);
  tap(btnConfirm);
  pass(500);
});

test("once more, for its price", () => {
  const [again, close] = [vi.fn(), vi.fn()];
  world.data.wealth.sv(5, 123_456);
  const items = [{ dwBaseId: 1002, dwCount: 3 }];
  const { btnConfirm, btnAgain, labItem } = show(items, {
    again,
    againLabel: "再抽",
    close,
    cost: { id: 2, price: 50 },
  });
  expect([btnConfirm.x, btnAgain.label, labItem.html.includes("12万/50")]).toEqual([253, "再抽", true]);
  // The popup works on records of its own and leaves those it was given unchanged.
  expect(items).toEqual([{ dwBaseId: 1002, dwCount: 3 }]);
  // the last price may be taken only now
  world.data.wealth.sv(5, 70);
  tell("updateBagWealth", {}, true);
  pass(50);
  expect(labItem.html).toContain("70/50");
  btnAgain.event("click");
  // No time passes between the clicks, yet the second must not pay again.
  btnAgain.event("click");
  pass(500);
  expect([again.mock.calls.length, close.mock.calls.length]).toEqual([1, 1]);
  show(items);
  tap(btnConfirm);
  // Still the one call from before: options don't carry over to the next showing.
  expect(close).toHaveBeenCalledTimes(1);
});
