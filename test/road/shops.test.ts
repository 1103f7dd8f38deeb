/*
 * Buys in the mall with ingots and then among the packs, where one is free and another costs
 * money. The player gets his level, his balance and room in the bag before a reload, so both tests
 * start from a quiet main screen. Their order matters for the balance: the first expects exactly
 * 350 left of the 500.
 */
import { expect, test } from "vitest";
import { lastOrderOf, payOrder, WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
world.change(() => {
  const [{ wallet, bag }] = world.online;
  wallet.set(WealthType.LEVEL, 16);
  wallet.set(WealthType.YB, 500);
  // his bag has room again
  for (const item of [710_001, 711_003, 711_004, 712_001]) bag.take(item, 1);
});
// whoever comes back hears no more of the new level
await game.page.reload();
for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
await game.enter();
/**
 * Read after the reload, so that it belongs to the session now running.
 */
const [player] = world.online;
const ingots = () => player.wallet.get(WealthType.YB);

test("a player spends what he has earned in the mall, until the goods are sold out", async () => {
  const before = player.bag.count(703_012);
  await game.tap("btnShop");
  await game.tap({ in: "经验秘籍", name: "money" });
  await game.tap("btnMax");
  await game.tap("btnBuy");
  // btnMax takes the whole stock: 25 pieces for 500 - 350 = 150 ingots.
  await expect.poll(ingots).toBe(350);
  expect(player.bag.count(703_012)).toBe(before + 25);
  await game.tap("btnConfirm");
  await game.see({ in: "5/5", name: "nil" });
  await game.tap({ in: "江湖集市", name: "btnClose" });
});

test("a week's free pack is his; one for money waits until it is paid", async () => {
  await game.tap("btnWelfare");
  await game.tap("imgRight");
  await game.tap("btnWeek");
  await game.tap({ in: "免费", name: "btnCharge" });
  await game.tap("btnConfirm");
  await game.tap({ in: "68元", name: "btnCharge" });
  // The order has to reach the server before it can be paid.
  await expect.poll(() => lastOrderOf(player)).toBeDefined();
  const before = ingots();
  payOrder(world, lastOrderOf(player)!);
  // The pack for 68 yuan brings 680 ingots. No polling is needed, as the payment runs right here.
  expect(ingots()).toBe(before + 680);
  await game.tap("btnConfirm");
  // whoever has bought it is offered the next one
  await game.see({ in: "128元", name: "btnCharge" });
});
