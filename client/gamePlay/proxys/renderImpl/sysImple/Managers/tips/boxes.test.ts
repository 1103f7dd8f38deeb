/*
 * Plays the client's box and exchange tips against a server world in the same process: a test
 * gives items, opens a tip with show, taps its buttons and then compares the requests sent, the
 * last message and what is left in the client's bag. The tips, the bag and the message spy are
 * shared by the tests, so beforeEach clears bag, requests and messages, and most tests close what
 * they opened. Tables that a test needs in a special shape are replaced with giveTables before the
 * tip opens.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world as client } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { registerClass } from "#client/vudra/tools/classes";
import { boxes } from "#server/features/boxes";
import { draws } from "#server/features/draws/draws";
import { setChance } from "#server/world/chance";
import { pass, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import type { boxtips2UI } from "#ui/boxtips2UI";
import type { boxtipsUI } from "#ui/boxtipsUI";
import type { daojutips15UI } from "#ui/daojutips15UI";
import type { KnownItem } from "../item/ItemTool";
import type { ManagerBase } from "../ManagerBase";
import "../summon/SummonManager";
import { patchBoxTips } from "./patchBoxTips";
import { RandomBoxTip } from "./RandomBoxTip";
import { SelectBoxTip } from "./SelectBoxTip";
import type { SelectNumGrid } from "./SelectNumGrid";
import { SelectTips } from "./SelectTips";
import { SelectTips1 } from "./SelectTips1";

// items
const gemChoice = 704012;
const treasureChoice = 704013;
const goldenBox = 704003;
const goldenKey = 704022;
const woodenBox = 704002;
const flameSword = 713001;
const costumePiece = 719101;
const ticket = 702022;

startScreens();
const world = joinWorld(boxes, draws);
// No test opens SelectTips1 itself: it comes up when a box is tapped inside another box's tip.
registerClass("SelectTips1", SelectTips1);
/**
 * Stands in for the bag window. Tests flip isOpen to see what a tip offers while the bag is
 * closed, and must set it back, because the object is shared.
 */
const bag = { isOpen: true };
standIn({ bagManager: bag });
/**
 * The spy only records: the real message still runs.
 */
const message = vi.spyOn(SendMsgTools, "message");

/**
 * Counts in the client's bag, not the server's, so a matching number also shows that the server's
 * change has reached the client.
 */
const owned = (baseId: number): number => client.data.bag.getItemCountByBaseId(baseId);

beforeEach(() => {
  world.change(player => {
    for (const item of player.bag.all) player.bag.remove(item);
  });
  // Throws away what was sent before the test, so that takeRequests later gives the test's own
  // requests only.
  takeRequests();
  message.mockClear();
});

/** Opens the tip of an item in the bag and gives its screen. */
function show<UI>(tip: { open(item: KnownItem): void; uiLoader?: { view?: unknown } }, baseId: number): UI {
  // The item must lie in the bag already, so every test calls world.give first.
  tip.open(client.data.bag.getItemByBaseId(baseId)!);
  // The view is read only after the opening has had 600 ms.
  pass(600);
  return tip.uiLoader!.view as UI;
}

/**
 * Gives the closing time to end, so that the next show starts from a closed tip.
 */
function close(tip: Pick<ManagerBase, "closeMe">): void {
  tip.closeMe();
  pass(200);
}

// ---- choice boxes

/** The cells in which boxes get their rewards. */
const choices = (): SelectNumGrid[] => (SelectBoxTip.getMe().uiLoader!.view as boxtips2UI).listItems.cells as never;

/**
 * Taps one by one, as a player would, so a button that gets disabled on the way is met in that
 * state.
 */
const press = (cell: SelectNumGrid, name: "add" | "red", times = 1): void => {
  for (let i = 0; i < times; i++) tap(cell.getChildByName(name)!);
};

// Five boxes are shared out as 4 - 1 = 3 for the second reward and 2 for the third, which leaves
// 0.
test("the player shares his boxes out over what they offer", () => {
  world.give(`${treasureChoice}_5`);
  tap(show<daojutips15UI>(SelectTips.getMe(), treasureChoice).btnDone);
  pass(600);
  const { btnDone, labLeft } = SelectBoxTip.getMe().uiLoader!.view as boxtips2UI;
  // Nothing is chosen yet, so this tap may only bring the message. The single request found
  // further down proves that it sent none.
  tap(btnDone);
  expect(message).toHaveBeenLastCalledWith("请先选择奖励");
  const [, summons, boxes] = choices();
  press(summons, "add", 4);
  press(summons, "red");
  press(boxes, "add", 2);
  expect(labLeft.text).toBe("剩余宝箱：0");
  // With no box left, no cell can take more, whether it was chosen before or not.
  expect(choices().map(cell => cell.getChildByName("add")!.disabled)).toEqual([true, true, true, true, true]);
  tap(btnDone);
  // Here itemid is the place of the reward in the offer, counted from 0, and not the id of an
  // item: cells 1 and 2 were pressed.
  const items = [
    { itemid: 1, itemcount: 3 },
    { itemid: 2, itemcount: 2 },
  ];
  expect(takeRequests()).toEqual([["3.39", { dwBaseID: treasureChoice, items }]]);
  // Three choices brought 30 of the first item, 10 apiece, and two brought 6 golden boxes, 3
  // apiece.
  expect([treasureChoice, 702020, goldenBox].map(owned)).toEqual([0, 30, 6]);
  expect([SelectTips.getMe().isOpen, SelectBoxTip.getMe().isOpen]).toEqual([false, false]);
});

test("ten kinds of rewards at once, and no more", () => {
  // Twelve equal rewards give twelve cells. They count as different kinds because each place in
  // the offer is chosen by itself.
  giveTables(table("mydb_OptionsBox_tbl", "宝箱ID 道具奖励", `${gemChoice} ${Array(12).fill("703001_1").join("|")}`));
  // Twenty boxes are more than the test spends, so only the limit of ten kinds can stop a choice.
  world.give(`${gemChoice}_20`);
  show(SelectBoxTip.getMe(), gemChoice);
  const cells = choices();
  const counts = (): string => cells.map(cell => cell.SelectItem!.itemcount).join("");
  // Cells 0 to 9 take one box each. The next click is for an eleventh kind, which is refused and
  // leaves its count at 0.
  for (const cell of cells) if (cells.indexOf(cell) < 10) cell.getChildByName("add")!.event("click");
  cells[10].getChildByName("add")!.event("click");
  expect(message).toHaveBeenLastCalledWith("最多选择10种奖励");
  expect(counts()).toBe("111111111100");
  // Taking the only box back from cell 0 frees one kind, so cell 10 can now have it.
  cells[0].getChildByName("red")!.event("click");
  cells[10].getChildByName("add")!.event("click");
  expect(counts()).toBe("011111111110");
  close(SelectBoxTip.getMe());
  show(SelectBoxTip.getMe(), gemChoice);
  // A tip that is opened again starts without choices. The cells are still those gathered at the
  // first opening.
  expect(counts()).toBe("000000000000");
  close(SelectBoxTip.getMe());
});

test("a choice box opens only from the bag, and one inside another only shows what it offers", () => {
  world.give(`${treasureChoice}_1`);
  bag.isOpen = false;
  const { btnDone, btnGetWay, listItems } = show<daojutips15UI>(SelectTips.getMe(), treasureChoice);
  expect([btnDone.visible, btnGetWay.visible]).toEqual([false, false]);
  // The bag is open again before the inner box is tapped, so a closed bag can't be the reason for
  // what the inner tip hides.
  bag.isOpen = true;
  tap(listItems.cells[4]);
  pass(600);
  const inner = SelectTips1.getMe();
  const { boxGetWay, labName } = inner.uiLoader!.view as daojutips15UI;
  expect([inner.isOpen, boxGetWay.visible, labName.text]).toEqual([true, false, "装备自选箱"]);
  close(inner);
  close(SelectTips.getMe());
});

// ---- random boxes

test("random boxes open as far as there are boxes and keys", () => {
  // A fixed chance makes both draws give the flame sword, which the count of 2 below relies on.
  setChance(() => 0);
  world.give(`${goldenBox}_3|${goldenKey}_50`);
  const { labNum, labNumKey, btnRec, btnAdd, btnDone } = show<boxtipsUI>(RandomBoxTip.getMe(), goldenBox);
  expect([labNum.text, labNumKey.text]).toEqual(["开启数量:3", "3"]);
  // The count starts at the most that can be opened, 3, and goes 2, 1, 2. So 2 boxes and 2 keys
  // go, which leaves 1 and 48.
  tap(btnRec);
  tap(btnRec);
  tap(btnAdd);
  tap(btnDone);
  expect(takeRequests()).toEqual([["3.62", { choukatype: 102, counttype: 2 }]]);
  expect([goldenBox, goldenKey, flameSword].map(owned)).toEqual([1, 48, 2]);
  setChance();

  // Now one box is left without a key. The button is grey but still answers a tap: it tells what
  // is missing and sends nothing.
  world.change(player => player.bag.take(goldenKey, 48));
  show(RandomBoxTip.getMe(), goldenBox);
  expect(btnDone.gray).toBe(true);
  tap(btnDone);
  expect([message.mock.lastCall, takeRequests()]).toEqual([["钥匙数量不足"], []]);
  close(RandomBoxTip.getMe());
});

test("a box that takes two keys needs both", () => {
  const headings = "ID 召唤类型 道具消耗 对应宝箱id 最大批量次数";
  // The row follows the headings: two keys for each wooden box and at most 10 at once. Five keys
  // are enough for 2 of the 9 boxes, which takes 4 keys.
  giveTables(table("mydb_lotterycontrol_tbl", headings, `9 9 ${goldenKey}_2 ${woodenBox} 10`));
  world.give(`${woodenBox}_9|${goldenKey}_5`);
  const { labNum, labNumKey } = show<boxtipsUI>(RandomBoxTip.getMe(), woodenBox);
  expect([labNum.text, labNumKey.text]).toEqual(["开启数量:2", "4"]);
  close(RandomBoxTip.getMe());
});

// ---- exchange

test("pieces are exchanged for as many tickets as they make", () => {
  world.give(`${costumePiece}_35`);
  const { labnums, labNumKey, labNumKeys, btnAdd, btnDone } = show<boxtipsUI>(patchBoxTips.getMe(), costumePiece);
  // Ten pieces make a ticket, so 35 are enough for 3. The count starts at 1 and the last two of
  // the four taps change nothing.
  for (let i = 0; i < 4; i++) tap(btnAdd);
  expect([labnums, labNumKey, labNumKeys].map(label => label.text)).toEqual(["3", "35", "/10"]);
  tap(btnDone);
  expect([[costumePiece, ticket].map(owned), message.mock.lastCall]).toEqual([[5, 3], ["兑换成功"]]);

  // Five pieces are too few for one ticket. The count still shows 1, but in red, and the exchange
  // is refused without taking a piece.
  show(patchBoxTips.getMe(), costumePiece);
  expect([labnums.text, labnums.color, btnAdd.disabled]).toEqual(["1", "#bc3131", true]);
  tap(btnDone);
  expect([owned(costumePiece), message.mock.lastCall]).toEqual([5, ["材料不足"]]);
});
