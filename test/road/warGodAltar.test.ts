/*
 * Lets a player buy offerings singly and in bulk, fight a boss and watch the fight again, and
 * visit the hall of earlier winners. Level and line-up are set on the server before the tests. The
 * second test begins at the place where the first has closed its windows, so their order matters.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { tellLineUps } from "#server/features/heroes/formations";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

// the altar has opened, and there was a season before
const road = await RoadWorld.open({ days: 9 });
const { world } = await road.game;
const game = await road.visit();
await game.begin();
const [player] = world.online;
world.change(() => {
  player.wallet.set(WealthType.LEVEL, 45);
  setLineUp(player, 10, [10316, 10416, 10516, 10616, 20316, 20416], { lev: 300, insqua: 6 });
  tellLineUps(player);
});

/**
 * Counts afresh at each call, so expect.poll can take it as it is.
 */
const offering = () => player.bag.count(702102);

test("offerings are made one by one, and all of them at once", { timeout: 150_000 }, async () => {
  await game.drag("imgPalace", "imgPractice");
  await game.goInto("imgWg", "imgWorship");
  await game.goInto("imgWorship", "labLev");
  // Taken ahead of both purchases: the first must give exactly 10 more, the bulk one leaves him
  // with over 50 more, with no exact number, since it depends on his ingots.
  const before = offering();
  await game.tap({ in: "进度+10", name: "btnBuy" });
  await expect.poll(offering).toBe(before + 10);
  await game.tapAway("btnConfirm");
  expect((await game.see("labLev")).text).toBe("1级");

  await game.tap("btnSP");
  await game.drag({ in: "【种族塔月卡】", name: "desc" }, { in: "【快战特权】", name: "desc" });
  await game.tap({ in: "【祭祀特权】", name: "btnBuy" });
  await game.tapAway("btnConfirm");
  await game.press("btnClose", "btnAll", "btnConfirm");
  // two free refreshes and as many for ingots as he can pay
  await expect.poll(offering).toBeGreaterThan(before + 50);
  await game.tapAway("btnConfirm");
  await game.tap("btnClose");
});

test("Chiyou is fought and watched again, and the hall tells who has won before", { timeout: 150_000 }, async () => {
  await game.drag("imgWorship", "imgBattle");
  await game.goInto("imgBoss", "btnChlg");
  await game.tap("btnChlg");
  await game.endBattle();
  await game.tap("btnDone");
  // Polled, as the label may still show the old number when the result closes.
  await expect.poll(async () => (await game.see("labCount")).text).toBe("4");
  // The replay is a battle on the screen too, so endBattle is needed a second time.
  await game.press("btnReport", "btnLook");
  await game.endBattle();
  await game.tap("btnClose");

  await game.goInto("imgTop", "labCon");
  expect((await game.see("labCon")).text).toBe("第1赛季");
  // Accepts any winner whose name starts like s12. with a number and a dot.
  expect((await game.see({ in: "天下至尊", name: "labName" })).text).toMatch(/^s\d+\./);
  await game.press("btnClose", "btnHome");
  await game.see("btnWelfare");
  expect(game.errors).toEqual([]);
});
