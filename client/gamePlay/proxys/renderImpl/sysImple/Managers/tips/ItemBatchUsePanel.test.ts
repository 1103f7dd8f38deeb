/*
 * Drives the panel for using several items against a joined server world, so that uses really
 * change the bag. Each case rebuilds the stack through `show`, which also discards the requests
 * made so far. The panel is one shared instance, and the tests read its count directly besides
 * looking at the field and slider.
 */
import { expect, test, vi } from "vitest";
import { world as client } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { items } from "#server/features/items";
import { pass, startScreens, takeRequests, tap, tapAtOnce } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { daojutips5UI } from "#ui/daojutips5UI";
import { ItemBatchUsePanel } from "./ItemBatchUsePanel";

const [scroll, tome] = [703011, 703012];

startScreens();
const world = joinWorld(items);
const panel = ItemBatchUsePanel.getMe();

/** Opens the panel for a stack of so many, of which so many can be used at once. */
function show(count: number, maxCnt4Batch: number, more: object = {}): daojutips5UI {
  // The old stack is removed first, so that the new one holds exactly `count`.
  world.change(player => player.bag.take(scroll, player.bag.count(scroll)));
  world.give(`${scroll}_${count}`);
  const item = client.data.bag.getItemByBaseId(scroll)!;
  // Limits are put on a copy, which leaves the template as the tables gave it.
  panel.batchUse({ ...item, baseInfo: { ...item.baseInfo, maxCnt4Batch, ...more } });
  pass(600);
  takeRequests();
  return panel.uiLoader!.view as daojutips5UI;
}

test("how many can be used at once", () => {
  const shown = (count: number, most: number): string => show(count, most).inputCnt.text;
  // The smaller of stack and limit wins: 10 of 30, then 3 of 3. A limit of 0 means none, so all 30
  // are offered.
  expect([shown(30, 10), shown(3, 10), shown(30, 0)]).toEqual(["10/10", "3/3", "30/30"]);
  expect(show(5, 10, { useStr: "0" }).boxNum.visible).toBe(false);
});

test("the count by buttons, slider and typing", () => {
  const { inputCnt, sliderNum, btnAdd1, btnAdd10, btnReduce1, btnReduce10 } = show(30, 10);
  // From 10 the single steps give 9, 8 and 9. The buttons named after ten jump to the ends, 1 and
  // 10, where a further single step changes nothing.
  const counts = [btnReduce1, btnReduce1, btnAdd1, btnReduce10, btnReduce1, btnAdd10, btnAdd1].map(button => {
    tap(button);
    return panel.useCnt;
  });
  expect(counts).toEqual([9, 8, 9, 1, 1, 10, 10]);
  // A slider pulled to 0 springs back to the lowest count, 1.
  sliderNum.value = 0;
  expect([panel.useCnt, sliderNum.value]).toEqual([1, 1]);
  tap(inputCnt);
  // a keyboard writes behind what stands there
  expect([inputCnt.text, inputCnt.prompt, inputCnt.type]).toEqual(["", "1", "number"]);
  // 25 is cut to 10, while 0 and an empty field count as 1.
  const typed = ["2", "25", "0", "", "7"].map(text => {
    inputCnt.typed(text);
    return panel.useCnt;
  });
  expect(typed).toEqual([2, 10, 1, 1, 7]);
  // Entering puts the limit back behind the number and moves the slider along.
  inputCnt.enter();
  expect([inputCnt.text, sliderNum.value]).toEqual(["7/10", 7]);
});

test("uses them when the bag has room for what comes out", () => {
  const message = vi.spyOn(SendMsgTools, "message");
  world.give(`${scroll}_1`);
  // Filler leaves 10 cells, one less than the 11 that ten items need, so the use is refused and
  // the panel closes.
  world.change(player => player.bag.add(710001, 189));
  expect(client.data.bag.leftGrid).toBe(10);
  tap(show(10, 10).btnUse);
  expect([message.mock.lastCall, takeRequests(), panel.isOpen]).toEqual([["背包空间不足"], [], false]);
  pass(200);
  // Taking one filler item away frees the eleventh cell.
  world.change(player => player.bag.take(710001, 1));
  const exp = client.data.wealth.getNumByType(7);
  tap(show(10, 10).btnUse);
  expect(takeRequests()).toMatchObject([["3.26x", { nCnt: 10 }]]);
  expect([client.data.bag.getItemCountByBaseId(scroll), client.data.wealth.getNumByType(7) > exp]).toEqual([0, true]);
});

test("on a slow line another kind of item doesn't wait for the first", () => {
  world.give(`${tome}_5`);
  const { btnUse, btnReduce1 } = show(3, 10);
  // Answers are held back from here on, so the second request has to leave while the first is
  // still pending.
  world.isLate = true;
  tap(btnUse);
  pass(600);
  panel.batchUse(client.data.bag.getItemByBaseId(tome)!);
  pass(1000);
  // One step down from 5 gives 4, and the use right after it must already take the new count.
  tapAtOnce(btnReduce1, btnUse);
  expect(takeRequests()).toMatchObject([
    ["3.26x", { nCnt: 3 }],
    ["3.26x", { nCnt: 4 }],
  ]);
});
