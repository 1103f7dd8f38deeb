/*
 * Draws ten times from each of two lotteries and checks on the server what that cost. The level
 * and the events are set in the world first, and the page is then loaded anew so that nothing
 * about the new level covers the buttons.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { RoadWorld } from "#test/kit/road";

const [HAMMER, TICKET] = [702009, 702021];

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
world.change(() => world.online[0].wallet.set(WealthType.LEVEL, 30));
for (const event of [10030, 16002]) startActivity(world, event);
// whoever comes back hears no more of the new level
await game.page.reload();
for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
await game.enter();
const [{ bag }] = world.online;

test("an egg breaks and a chest opens, from the town to the prize", async () => {
  // Taken before the first tap, so the checks hold whatever the player starts with, provided that
  // it is enough for ten draws.
  const [hammers, tickets] = [HAMMER, TICKET].map(item => bag.count(item));
  await game.tap("btnEgg");
  await game.tap("btnTen");
  await game.tap("btnConfirm");
  expect(bag.count(HAMMER)).toBe(hammers - 10);
  await game.tap("btnClose");
  // the wheels are there for whoever comes back, too
  await game.see("btnTurnTable");
  await game.tap("btnYBLotte");
  await game.tap("btn10");
  await game.tap("btnConfirm");
  expect(bag.count(TICKET)).toBe(tickets - 10);
});
