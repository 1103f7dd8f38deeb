import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();

/** The player as the server knows him. */
const player = async () => (await world.game).world.online[0];
const heroesOnServer = async () =>
  (await player()).heroes.all.map(({ cardonlyid, cardid, lev }) => [cardonlyid, cardid, lev]);
const heroesOnPage = () =>
  game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    return managers.cardBagManager.Cards.map(({ OnlyID, CardID, Level }) => [OnlyID, CardID, Level]);
  });
const press = async (...names: Parameters<typeof game.tap>[0][]) => {
  for (const name of names) await game.tap(name);
};

test("a player makes a greater hero, gives some up, turns one back and exchanges another", async () => {
  const { world: place } = await world.game;
  const me = await player();
  place.change(() => me.wallet.set(WealthType.LEVEL, 60));
  await press("imgPalace");
  await game.page.waitForTimeout(2500);
  await game.page.screenshot({ path: "/tmp/shrine/road0.png" });

  const before = await heroesOnServer();
  await press({ in: "1星英雄", name: "imgIcon" }, "btnAuto", "btnSure", "btnDone");
  await game.see("boxOld");
  expect(await heroesOnServer()).toHaveLength(before.length - 1);
  await press("imgEff");
  await game.page.screenshot({ path: "/tmp/shrine/road1.png" });
});
