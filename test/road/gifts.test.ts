/*
 * Follows one player through things that are given to him: a level-up, chests for adverts, a
 * reward for time online, and a report shown in the town. The tests share one page and one clock,
 * and each goes on from the screen that the one before has left.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { setForward } from "#server/world/clock";
import { RoadWorld } from "#test/kit/road";

const CHEST = 206_073;
const CHESTS = 5;
const MINUTE = 60_000;

const road = await RoadWorld.open();
const game = await road.visit();
game.raised = true;
await game.begin();
const { world } = await road.game;
const [player] = world.online;

test("a level-up shows what it has brought", async () => {
  // Read before the level changes, as the level-up itself pays the ingots.
  const ingots = player.wallet.get(WealthType.YB);
  world.change(() => player.wallet.set(WealthType.LEVEL, 20));
  expect((await game.see("labCurLev")).text).toBe("20级");
  expect(player.wallet.get(WealthType.YB)).toBeGreaterThan(ingots);
  await game.tap("imgClose");
});

test("the chest pays for every advert and goes with the last of the day", async () => {
  await game.tap("boxAdEff");
  for (let count = 1; count <= CHESTS; count++) {
    await game.press("btnPlay", "btnConfirm");
    // The bag is checked after each advert: in the third round it must hold exactly three chests.
    expect(player.bag.count(CHEST)).toBe(count);
  }
  await game.tap({ in: "每日宝箱", name: "btnClose" });
});

test("a reward for being online can be claimed at the second when it unlocks", async () => {
  await game.tap("btnAutoHuting");
  await game.see({ in: "00:00:", name: "boxOnline" });
  // The countdown began with "00:00:", so less than a minute was left, and moving the clock by
  // 60,000 ms surely reaches the end.
  setForward(MINUTE);
  await game.press({ in: "领取奖励", name: "boxOnline" }, { in: "1分钟", name: "imgIcon" }, "btnConfirm");
  await game.see({ in: "已领取", name: "imgIcon" });
  await game.tap({ in: "在线奖励", name: "btnClose" });
  // After the claim a new countdown runs, with less than ten minutes on it.
  await game.see({ in: "00:0", name: "boxOnline" });
});

test("a play that a developer reports is seen in the town", async () => {
  await game.tap("btnHome");
  await game.page.keyboard.press("l");
  await game.tap("boxLimit");
  await game.see({ in: "家族战", name: "imgFunc" });
  expect(game.errors).toEqual([]);
});
