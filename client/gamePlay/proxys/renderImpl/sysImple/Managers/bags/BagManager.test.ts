/*
 * Plays through the bag against the server's item feature and checks what the player then sees:
 * the lists by tab, the buttons, the red dots, hero making, storing and melting. `server.give` and
 * `ask` go by way of that feature, while `answer` hands the client a message made up here, which
 * leaves the server's stock as it is. Lists are read through `look`, which opens the bag afresh;
 * dots need `pass` after a made-up message, because the manager puts that work off.
 */
import { expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { items } from "#server/features/items";
import { SysRef } from "#sys/SysRef";
import { answer, ask, know, open, pass, screenOf, standIn, startScreens, tap, tell } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { ItemTips } from "../tips/ItemTips";
import { VaultCmd } from "../vault/VaultCmd";
import "../vault/VaultManager";
import { BagManager } from "./BagManager";

// kinds of items
const gift = 704001;
const sword = 710001;
const fragment = 709104;
const heroCard = 708104;

startScreens();
const server = joinWorld(items);
// Three fragments make one hero, so 7 are enough for two and leave 1. What they give is called 55,
// a row of the card table, and that row's actID is the item that the player gets to see.
giveTables(
  table("mydb_suipian_tbl", "碎片ID 消耗数量 获得道具 是否红点提示", `${fragment} 3 55_1 1`),
  table("mydb_cardobj_tbl", "id 激活道具ID actID", `55 ${heroCard} ${heroCard}`),
);

know(ItemTips);
// With every function unlocked the warehouse button shows on the item tab; the layout checks below
// count on it.
standIn({ funcopenManager: { sysAvailable: () => true } });

/** What the bag shows when it opens on a tab: kinds and counts. */
function look(tab = BagManager.PROP): unknown[] {
  // Closing first makes the opening a fresh one, so the list is filled at once and not by a
  // deferred refresh.
  SysRef.bagManager.closeMe();
  SysRef.bagManager.openBag(tab);
  const { listItems } = screenOf(SysRef.bagManager);
  return (listItems.array as ItemInfo[]).map(({ dwBaseId, dwCount }) => [dwBaseId, dwCount]);
}

test("a used item is gone, and the player sees what was in it", () => {
  server.give(`${gift}_1|${sword}_1`);
  // The sword that was given too is equipment, so the item tab leaves it out.
  expect(look()).toEqual([[gift, 1]]);
  tap(open(SysRef.bagManager).listItems.cells[0]);
  tap(screenOf(ItemTips.getIns()).btnUse);
  const { listRwd } = screenOf(ItemGetPanel.getMe());
  expect(listRwd.array).toHaveLength(6);
  ItemGetPanel.getMe().closeMe();
  expect(look()).not.toContainEqual([gift, 1]);
});

test("each tab has its items and its buttons, and the next opening begins with the first again", () => {
  const { labCount, btnSellEquips, btnVault, boxCom, boxBag, listItems } = open(SysRef.bagManager);
  const shown = () => [labCount, btnSellEquips, btnVault, boxCom].map(({ visible }) => visible);
  server.give(`${fragment}_7`);
  // Fragments have no button and no cell count, so the list moves up into the place of the
  // buttons.
  expect([look(BagManager.FRAGMENT), shown(), boxBag.y, listItems.spaceY]).toEqual([
    [[fragment, 7]],
    [false, false, false, false],
    120,
    -5,
  ]);
  look();
  // The warehouse button alone is enough to push the list down again.
  expect([shown(), boxBag.y, listItems.spaceY]).toEqual([[true, false, true, false], 167, -27]);
  look(BagManager.EQUIP);
  expect([shown(), boxBag.y]).toEqual([[true, true, false, false], 167]);
});

test("enough fragments call for attention, and become a hero", () => {
  server.give(`${fragment}_7`);
  const { imgTipCom } = open(SysRef.bagManager);
  const dots = () => [RDBinder.tipType(RDType.BAG), imgTipCom.visible];
  const count = (finalcount: number) => answer("3.42", { pieceid: fragment, finalcount });
  // Changes the client's count alone: 2 is one short of a hero.
  count(2);
  // The dots are reckoned in a deferred call, so they are still the old ones until time has
  // passed.
  pass(50);
  expect(dots()).toEqual([false, false]);
  count(7);
  pass(50);
  expect([look(BagManager.FRAGMENT), dots()]).toEqual([[[fragment, 7]], [true, true]]);

  // Two heroes take 6 of the 7 fragments. The 1 that is left is below 3, so both dots go out.
  ask("3.43", { pieceid: fragment, count: 2 });
  expect(screenOf(ItemGetPanel.getMe()).listRwd.array).toMatchObject([{ baseInfo: { id: heroCard }, dwCount: 2 }]);
  ItemGetPanel.getMe().closeMe();
  expect([SysRef.bagManager.getFragNum(fragment), dots()]).toEqual([1, [false, false]]);

  const message = vi.spyOn(SendMsgTools, "message");
  // One more hero would take 3 where 1 is left, so the request is refused.
  ask("3.43", { pieceid: fragment, count: 1 });
  expect(message).toHaveBeenLastCalledWith("碎片不足");
  // A count of 0 takes the fragment off the list instead of leaving an entry with 0.
  count(0);
  expect(look(BagManager.FRAGMENT)).toEqual([]);
  // one that the player never had
  answer("3.42", { pieceid: 709304, finalcount: 0 });
  expect(look(BagManager.FRAGMENT)).toEqual([]);
});

test("a fragment that the tables don't have is left out, and no other", () => {
  const infos = [999, sword, fragment].map(itemid => ({ itemid, itemcount: 7 }));
  // Neither 999 nor the sword has a row among the fragments; they stand in front to show that the
  // loop goes on to the real one.
  answer("3.41", { infos });
  pass(50);
  expect([look(BagManager.FRAGMENT), RDBinder.tipType(RDType.BAG)]).toEqual([[[fragment, 7]], true]);
  // a server may tell them before it is ready
  tell(SERVER_READY);
  expect(look(BagManager.FRAGMENT)).toEqual([[fragment, 7]]);
  // on a new line they may be gone
  for (const notice of ["logicShowOffLine", SERVER_READY]) tell(notice);
  // Going offline clears the fragments, and no new list follows here that would bring them back.
  expect(look(BagManager.FRAGMENT)).toEqual([]);
});

test("an item flies to the warehouse when the server has taken it there", () => {
  server.give(`${gift}_1`);
  const [item] = open(SysRef.bagManager).listItems.array as ItemInfo[];
  // Without an effect to move, the manager stops before the flight, so the call itself is what can
  // be counted.
  const playEffect = vi.spyOn(ResGetTools, "playSkEffect").mockReturnValue(undefined as never);
  const items = [{ i64id: Number(item.i64Id) }];
  answer(VaultCmd.RET_CRET_STORAGE_ITEM, { thecode: 1, items });
  expect(playEffect).not.toHaveBeenCalled();
  answer(VaultCmd.RET_CRET_STORAGE_ITEM, { thecode: 0, items });
  expect(playEffect).toHaveBeenCalledOnce();
});

test("what was melted leaves the bag", () => {
  server.give(`${sword}_1`);
  const [{ i64Id }] = world.data.bag.getItemsByBaseId(sword)!;
  const before = look(BagManager.EQUIP).length;
  // 999 belongs to no item in the bag and has to be passed over.
  answer("3.40", { items: [i64Id, 999] });
  expect(look(BagManager.EQUIP)).toHaveLength(before - 1);
});
