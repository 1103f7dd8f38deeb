import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
const game = await road.visit();
await game.begin();
const [player] = world.online;
const press = async (...names: Parameters<typeof game.tap>[0][]): Promise<void> => {
  for (const name of names) await game.tap(name);
};

test("the hub of the servers leads to the contests behind it", { timeout: 120_000 }, async () => {
  world.change(() => {
    setPoints(world, player.id, 1300);
    player.wallet.set(WealthType.LEVEL, 45);
  });
  // what the level brings is shown first
  await press("imgClose");
  await game.drag("imgPractice", "imgPalace");
  await game.drag("imgClan", "imgPractice");
  await game.page.waitForTimeout(900);
  await game.page.screenshot({ path: "/tmp/hub/town.png" });
  await press("imgCrossServer");
  await game.see({ in: "跨服战场", name: "imgBgLeft" });
  await game.page.waitForTimeout(600);
  await game.page.screenshot({ path: "/tmp/hub/hub.png" });
  await press("imgBgLeft");
  await game.see("btnMyRace");
  expect(game.errors).toEqual([]);
});
