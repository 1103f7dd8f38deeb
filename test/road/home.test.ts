import { expect, test } from "vitest";
import { RoadWorld } from "#test/kit/road";

const world = await RoadWorld.open();
const game = await world.visit();
await game.begin();

/** Closes what has just opened; while it still moves it takes no clicks. */
async function close(): Promise<void> {
  await game.page.waitForTimeout(1500);
  await game.tap("btnClose");
}

test("from the town a player reaches his bag, his settings and the forge, and comes back", async () => {
  await game.tap("btnBag");
  expect((await game.see("labCount")).text).toMatch(/^\d+\/\d+$/);
  await close();
  await game.tap("head");
  await close();
  await game.tap("imgCombine");
  await close();
  await game.see("imgSysMap");
});
