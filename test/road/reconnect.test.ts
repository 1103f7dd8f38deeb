/*
 * Stops the world under a running page and starts it again: a tap meanwhile brings the notice
 * back, a later one leads in under the same name.
 */
import { expect, test } from "vitest";
import { RoadWorld } from "#test/kit/road";

const world = await RoadWorld.open();
const game = await world.visit();
const name = await game.begin();

test("a player who has lost the connection comes back with one tap", async () => {
  await world.stop();
  await game.see("sureBtn");
  // as long as there is no world, the notice stays
  await game.tap("sureBtn");
  await game.see("sureBtn");
  await world.goOn();
  await game.tap("sureBtn");
  expect(await game.enter()).toBe(name);
  await game.miss("sureBtn");
});
