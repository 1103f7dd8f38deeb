/*
 * Follows one player through an event: he asks the stars, is paid for a task, buys the week card
 * and spends what he has got. The steps build on each other, and the bag on the server is counted
 * after each. Payment is the one step that the test does in the page's place.
 */
import { expect, test } from "vitest";
import { lastOrderOf, payOrder, WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { RoadWorld } from "#test/kit/road";

const EVENT = 46104;
const [PLATE, LIGHT] = [702238, 702239];

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

test("a player asks the stars, does a task for them, buys the week card and spends their light", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 20));
  startActivity(world, EVENT);
  // Counted before the stars are asked; the sums below start from here, so asking must leave the
  // plates as they were.
  const plates = player.bag.count(PLATE);
  for (const button of ["btnAstrology", "btn1", "btnConfirm"]) await game.tap(button);
  expect(player.bag.count(LIGHT)).toBe(10);

  for (const button of ["btnTask", { in: "登录游戏", name: "oper" }]) await game.tap(button);
  await expect.poll(() => player.bag.count(PLATE)).toBe(plates + 1);
  await game.tap("btnClose");

  await game.tap("btnWeekCard");
  await game.tap("btnDone");
  // The tap returns before the server has noted the order, and without an order there is nothing
  // to pay.
  await expect.poll(() => lastOrderOf(player)).toBeDefined();
  payOrder(world, lastOrderOf(player)!);
  for (const button of ["btnConfirm", { in: "第1天", name: "btnOper" }, "btnConfirm", "btnClose"])
    await game.tap(button);
  // One plate is from the task; 8 and 3 come with the card and its first day.
  expect(player.bag.count(PLATE)).toBe(plates + 1 + 8 + 3);

  world.change(() => player.bag.add(LIGHT, 100));
  for (const button of ["btnShop", { in: "高级招募令", name: "btnGet" }, "btnBuy", "btnConfirm"])
    await game.tap(button);
  // 10 were left from the asking and 100 were added, so the purchase has cost 100.
  expect(player.bag.count(LIGHT)).toBe(10);
  expect(game.errors).toEqual([]);
});
