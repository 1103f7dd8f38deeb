/*
 * Checks when a player's gold and ingots change: by signing in, by ordering a card without paying,
 * by turning ingots into gold, and once the card is paid. The first test leaves an unpaid order
 * and an open window, and the second goes on from both.
 */
import { expect, test } from "vitest";
import { lastOrderOf, payOrder, WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
/**
 * Gold comes first and ingots second; the tests take the pair apart by these positions.
 */
const purse = () => [WealthType.GOLD, WealthType.YB].map(type => player.wallet.get(type));

test("a player without money signs in and turns ingots into gold; a card that he can't pay gives him nothing", async () => {
  const [gold, ingots] = purse();
  await game.tap("btnWelfare");
  await game.tap({ in: "第1天", name: "ctn" });
  await game.tap("btnConfirm");
  // Only the sum is compared, so it doesn't matter which of the two the day brings.
  expect(purse().reduce((sum, value) => sum + value)).toBeGreaterThan(gold + ingots);
  await game.tap("btnMonth");
  const before = purse();
  await game.tap({ in: "逍遥月卡", name: "btnDone" });
  // Without this wait an unchanged purse might only mean that the order hasn't arrived yet.
  await expect.poll(() => lastOrderOf(player)).toBeDefined();
  expect(purse()).toEqual(before);
  await game.tap("coin3");
  await game.tap({ in: "免费", name: "btnGet" });
  await expect.poll(() => purse()[0]).toBeGreaterThan(before[0]);
  await game.tap({ in: "点石成金", name: "btnClose" });
});

test("once it is paid, the card brings ingots today, and that is so after a reload", async () => {
  const [, before] = purse();
  payOrder(world, lastOrderOf(player)!);
  await game.tap("btnConfirm");
  await game.tap({ in: "逍遥月卡", name: "btnGet" });
  await game.tap("btnConfirm");
  // Read before the payment, so 360 is what payment and claim bring together: 1000 would become
  // 1360.
  expect(purse()[1]).toBe(before + 360);
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await game.tap("btnWelfare");
  await game.see({ in: "充值再领", name: "state2" });
  await game.tap("btnMonth");
  await game.see({ in: "已领取", name: "btnGet" });
  expect(game.errors).toEqual([]);
});
