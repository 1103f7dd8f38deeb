/*
 * Plays sales from the screens through a test server and back into the client's bag. Before each
 * test the server's bag is emptied and filled with the same four pieces of equipment. The tests
 * cover the question before a sale, the wait for valuable things, the timed sale by the stored
 * setting, and the sale by hand. They move time on with pass and read the outcome from the bag,
 * the messages and the requests.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { WealthType } from "#server/feature";
import { items } from "#server/features/items";
import { open, pass, screenOf, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import "./BagManager";
import { ItemSellPanel } from "./ItemSellPanel";
import { ItemSellSetPanel } from "./ItemSellSetPanel";

// swords by quality and stars
const green1 = 710001;
const purple2 = 712001;
const orange3 = 713001;
const noPrice = 717001;

startScreens();
const server = joinWorld(items);
const settings = { value: 0, getSetting: () => settings.value, changeSetting: vi.fn(() => true) };
standIn({ roleInfoManager: settings });
const message = vi.spyOn(SendMsgTools, "message");

/** The equipment in the bag, by its kinds. */
const equipment = (): number[] => (world.data.bag.getItemsByType(1) ?? []).map(({ dwBaseId }) => dwBaseId);

beforeEach(() => {
  server.change(({ bag }) => {
    // Goes over a copy, because the loop removes from the bag that it reads.
    for (const item of [...bag.all]) bag.remove(item);
  });
  server.give(`${green1}_1|${purple2}_1|${orange3}_1|${noPrice}_1`);
});

const ask = (kind: number) => {
  ItemSellPanel.getMe().open4Sell(world.data.bag.getItemsByBaseId(kind)!);
  return screenOf(ItemSellPanel.getMe());
};

test("what is sold is gone, and the gold is there", () => {
  const gold = server.player.wallet.get(WealthType.GOLD);
  const { labDesc, labTip, btnSell } = ask(purple2);
  expect([labDesc.text, labTip.visible, btnSell.label]).toEqual(["本次出售1件装备，可获得如下奖励", false, "出售"]);
  tap(btnSell);
  // The purple one brings 300 gold, and the other three keep their order.
  expect([equipment(), world.data.wealth.gold]).toEqual([[green1, orange3, noPrice], gold + 300]);
  expect(message).toHaveBeenLastCalledWith("出售成功");
});

test("before valuable things go, the player has time to think", () => {
  const { labTip, btnSell } = ask(orange3);
  // the first opening takes a moment longer
  pass(100);
  expect([labTip.visible, btnSell.disabled, btnSell.label]).toEqual([true, true, "出售(2)"]);
  pass(2500);
  expect([btnSell.disabled, btnSell.label]).toEqual([false, "出售"]);
  ItemSellPanel.getMe().closeMe();
});

test("every five minutes, what the setting chooses is sold", () => {
  // Creating the panel starts its timer; it needn't be opened.
  ItemSellSetPanel.getMe();
  // Green, purple and one star. The green one has both its bits, while the purple one lacks bit 11
  // for its two stars and stays.
  settings.value = (1 << 0) | (1 << 2) | (1 << 10);
  takeRequests();
  pass(301_000);
  // the purple one has two stars
  expect(equipment()).toEqual([purple2, orange3, noPrice]);
  // Empties the list of requests, so that the check below sees just the second period, in which
  // nothing is left to choose and nothing may be sent.
  takeRequests();
  pass(301_000);
  expect(takeRequests()).toEqual([]);
});

test("by hand, the ticked boxes choose as well", () => {
  settings.value = (1 << 0) | (1 << 10);
  const { cGreen, cPurple, cStar2, cAll, cStar1, btnSell, btnSave } = open(ItemSellSetPanel.getMe());
  expect([cGreen.selected, cPurple.selected]).toEqual([true, false]);
  // These ticks are not saved. By hand they are joined with the stored bits 0 and 10, which gives
  // 0, 2, 10 and 11, so the green and the purple one both go.
  for (const box of [cPurple, cStar2]) tap(box);
  tap(btnSell);
  expect(equipment()).toEqual([orange3, noPrice]);
  tap(btnSell);
  expect(message).toHaveBeenLastCalledWith("当前没有可出售装备");

  // The first tap ticks all boxes, the second falls back to green and one star, not to nothing.
  tap(cAll);
  tap(cAll);
  expect([cGreen, cPurple, cStar1, cStar2].map(({ selected }) => selected)).toEqual([true, false, true, false]);
  // Refuses just the next save, which must then show no success; the one after it goes through.
  settings.changeSetting.mockReturnValueOnce(false);
  tap(btnSave);
  expect(message).not.toHaveBeenCalledWith("保存成功");
  tap(btnSave);
  expect(settings.changeSetting).toHaveBeenLastCalledWith("autosellconfig", (1 << 0) | (1 << 10));
  expect(message).toHaveBeenLastCalledWith("保存成功");
});
