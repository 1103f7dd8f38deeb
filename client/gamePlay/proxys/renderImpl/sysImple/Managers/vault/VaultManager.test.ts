/*
 * Plays the warehouse from the player's side: items are given on a test server, moved by pressing
 * buttons in the tips, and read back from the lists on the screen. The last test leaves the
 * screens out and sends its requests directly. The tests share one server and one screen setup.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { warehouse } from "#server/features/warehouse";
import { SysRef } from "#sys/SysRef";
import { open, pass, screenOf, startScreens, takeRequests, tap, tapAtOnce } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTips } from "../tips/ItemTips";
import "./VaultManager";
import { VaultTips } from "./VaultTips";

// kinds of items
const pill = 703001;
/**
 * Used where a stack is needed: five of them lie in one entry.
 */
const scroll = 703011;
const gift = 704001;
/**
 * Serves as filler: one for each free cell leaves no room for anything else.
 */
const sword = 710001;

startScreens();
const server = joinWorld(warehouse);

/** Opens the tip of an item in the bag and presses its store button. */
function store(kind: number): void {
  ItemTips.getIns().openTips(world.data.bag.getItemByBaseId(kind)!);
  tap(screenOf(ItemTips.getIns()).btnVault);
}

/** What the warehouse shows: kinds and counts, and the room. */
function look(): unknown[] {
  // Opening comes first, so the list is read from a screen that is showing.
  const { listItems, labCount } = open(SysRef.vault);
  const items = listItems.array as ItemInfo[];
  return [...items.map(({ dwBaseId, dwCount }) => [dwBaseId, dwCount]), labCount.text];
}

test("a single item goes into the warehouse and comes back", () => {
  server.give(`${gift}_1|${pill}_1`);
  store(gift);
  // The pill is stored last but listed first, so cell 1 below holds the gift.
  store(pill);
  // in the order of the bag
  expect(look()).toEqual([[pill, 1], [gift, 1], "2/50"]);
  tap(open(SysRef.vault).listItems.cells[1]);
  tap(screenOf(ItemTips.getIns()).btnVault);
  expect(look()).toEqual([[pill, 1], "1/50"]);
  expect(world.data.bag.getItemCountByBaseId(gift)).toBe(1);
});

test("on a slow line the next item needn't wait until the first one is back, but goes once", () => {
  // Puts both items straight into the warehouse, so no storing request is involved.
  server.change(player => [gift, pill].map(kind => player.warehouse.add(kind, 1)));
  const { listItems } = open(SysRef.vault);
  // Drops the requests gathered so far; only those of the taps below are counted.
  takeRequests();
  server.isLate = true;
  // Place 1 is tapped twice while its answer is still out. Three taps must give two requests, one
  // per item.
  for (const place of [0, 1, 1]) {
    tapAtOnce(listItems.cells[place]);
    tapAtOnce(screenOf(ItemTips.getIns()).btnVault);
    pass(1000);
  }
  expect(takeRequests().map(([id]) => id)).toEqual(["3.29", "3.29"]);
  // Once the answers come through, both items have left and the count is back at zero.
  server.isLate = false;
  expect(look()).toEqual(["0/50"]);
});

test("of a stack, as many go as the player wants", () => {
  server.give(`${scroll}_5`);
  store(scroll);
  const { labPanelTitle, labNum, btnAdd, btnRec, btnDone } = screenOf(VaultTips.getMe());
  expect([labPanelTitle.text, labNum.text]).toEqual(["放入", "放入数量：5/5"]);
  // The choice starts at the full 5, so one more changes nothing, and two less give 3.
  for (const button of [btnAdd, btnRec, btnRec]) tap(button);
  expect(labNum.text).toBe("放入数量：3/5");
  tap(btnDone);
  expect(look()).toContainEqual([scroll, 3]);
  // Of the five, 3 were stored and 2 stay in the bag.
  expect(world.data.bag.getItemCountByBaseId(scroll)).toBe(2);
});

test("a refusal is told, and nothing moves", () => {
  const message = vi.spyOn(SendMsgTools, "message");
  server.give(`${pill}_1|${gift}_1`);
  store(pill);
  // Taken with the pill already inside; what follows must leave this row as it is.
  const before = look();
  // Fills each free cell of the warehouse, so the gift is refused.
  server.change(({ warehouse }) => warehouse.add(sword, warehouse.cells - warehouse.all.length));
  store(gift);
  expect(message).toHaveBeenLastCalledWith("仓库已满");
  // Now the bag is full as well, and taking the pill out is refused too.
  server.change(({ bag }) => bag.add(sword, bag.cells - bag.all.length));
  tap(open(SysRef.vault).listItems.cells[0]);
  tap(screenOf(ItemTips.getIns()).btnVault);
  expect(message).toHaveBeenLastCalledWith("背包已满");
  // The last entry is the count, which the swords have changed, so only the rows of items are
  // compared.
  expect(look().slice(0, before.length - 1)).toEqual(before.slice(0, -1));
});

// The screen's chooser starts at 1, so such counts can only be tried by asking the server
// directly.
test("less than one can't be moved", () => {
  const neighbour = server.join("晚霞");
  server.world.change(() => {
    for (const place of [neighbour.player.bag, neighbour.player.warehouse]) place.add(scroll, 5);
  });
  // Empties what has arrived so far, so that the next `hear` returns just the two answers.
  neighbour.hear();
  const [inBag, stored] = [neighbour.player.bag, neighbour.player.warehouse].map(({ all }) => all[0].i64ItemID);
  for (const itemnum of [0, -1]) {
    neighbour.ask("3.8", { items: [{ i64id: inBag, itemnum }] });
    neighbour.ask("3.29", { items: [{ i64id: stored, itemnum }] });
    expect(neighbour.hear()).toMatchObject([
      ["3.8", { thecode: 6 }],
      ["3.29", { thecode: 5 }],
    ]);
  }
});
