/*
 * Lets heroes rise, be given away and be turned back in the shrine, and compares the page's heroes
 * with the server's. The three steps run on one collection, so the counts build on each other.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();
const { world: place } = await world.game;
const [player] = place.online;

/**
 * Gives the same three values in the same order as onPage, so that the two lists can be compared
 * directly; the order of the heroes counts too.
 */
const onServer = () => player.heroes.all.map(({ cardonlyid, cardid, lev }) => [cardonlyid, cardid, lev]);
const onPage = () =>
  game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    return managers.cardBagManager.Cards.map(({ OnlyID, CardID, Level }) => [OnlyID, CardID, Level]);
  });

test("in the shrine heroes rise, go and become what they were, and all is so after a reload", async () => {
  place.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.gain([{ type: 702104, value: 12 }]);
  });
  const count = player.heroes.all.length;
  await game.tap("imgPalace");
  await game.press({ in: "2/2", name: "icon" }, { in: "1星英雄", name: "imgIcon" }, "btnAuto", "btnSure", "btnDone");
  await game.see("boxOld");
  await game.tap("imgAdptBg");
  // The rise has used up one other hero.
  expect(player.heroes.all).toHaveLength(count - 1);

  await game.press("btnBack", "btnAuto", { in: "已放入", name: "btnDone" }, { in: "英雄献祭", name: "btnDone" });
  // One hero went in the rise, so at least nine more must go here.
  await expect.poll(() => player.heroes.all.length).toBeLessThanOrEqual(count - 10);

  // his copies come back
  const left = player.heroes.all.length;
  await game.press("btnRecovery", "imgOpenCard", "icon", "btnSure");
  await game.press({ in: "返还预览", name: "btnRecovery" }, "btnSell", "btnConfirm");
  expect(player.heroes.all.length).toBeGreaterThan(left);

  // The server's list is taken once, and the page is asked until it agrees. This checks the
  // changes the page received bit by bit; the same check after the reload covers a fresh load.
  await expect.poll(onPage).toEqual(onServer());
  await game.page.reload();
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();
  await expect.poll(onPage).toEqual(onServer());
  expect(game.errors).toEqual([]);
});
