/*
 * Takes pictures of what a player of level 45 sees after 15 days of world time. The clock moves
 * before the visit; the test then raises the level, reloads and enters again.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
const game = await road.visit();
game.informed = true;
await game.begin();
test("news", { timeout: 200000 }, async () => {
  world.change(() => void world.online[0].wallet.set(WealthType.LEVEL, 45));
  await game.tap("imgClose");
  await game.page.waitForTimeout(3000);
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  // Six rounds at most: each waits 6 seconds, takes a picture and gives the wanted window 1.5
  // seconds. A missing btnClose is no failure, as another round follows.
  for (let i = 0; i < 6; i++) {
    await game.page.waitForTimeout(6000);
    await game.page.screenshot({ path: `/tmp/battlefield/n${i}.png` });
    if (await game.see({ in: "武神战场新一轮", name: "btnGo" }, 1500).catch(() => undefined)) break;
    await game.tap("btnClose").catch(() => undefined);
  }
  await game.tap({ in: "武神战场新一轮", name: "btnGo" });
  await game.see("btnDazen");
  await game.page.waitForTimeout(1000);
  await game.page.screenshot({ path: "/tmp/battlefield/n9.png" });
});
