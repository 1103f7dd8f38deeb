import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { setForward } from "#server/world/clock";
import { RoadWorld } from "#test/kit/road";

const CHEST = 206_073;
const CHESTS = 5;
const MINUTE = 60_000;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const press = async (...names: Parameters<typeof game.tap>[0][]) => {
  for (const name of names) await game.tap(name);
};

test("a level-up shows what it has brought", async () => {
  const ingots = player.wallet.get(WealthType.YB);
  world.change(() => player.wallet.set(WealthType.LEVEL, 20));
  expect((await game.see("labCurLev")).text).toBe("20级");
  expect(player.wallet.get(WealthType.YB)).toBeGreaterThan(ingots);
  await press("imgClose");
});

test("the chest pays for every advert and goes with the last of the day", async () => {
  await press("boxAdEff");
  for (let count = 1; count <= CHESTS; count++) {
    await press("btnPlay", "btnConfirm");
    expect(player.bag.count(CHEST)).toBe(count);
  }
  await press({ in: "看视频得好礼", name: "btnClose" });
});

test("a reward for being online can be claimed at the second when it unlocks", async () => {
  await press("btnAutoHuting");
  await game.see({ in: "00:00:", name: "boxOnline" });
  setForward(MINUTE);
  await press({ in: "领取奖励", name: "boxOnline" }, { in: "1分钟", name: "imgIcon" }, "btnConfirm");
  await game.see({ in: "已领取", name: "imgIcon" });
  await press({ in: "在线奖励", name: "btnClose" });
  await game.see({ in: "00:0", name: "boxOnline" });
});

test("a play that a developer reports is seen in the town", async () => {
  await press("btnHome");
  await game.page.keyboard.press("l");
  await press("boxLimit");
  await game.see({ in: "家族战", name: "imgFunc" });
  expect(game.errors).toEqual([]);
});
