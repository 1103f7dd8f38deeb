/*
 * Sends heroes out on an order, lets the time pass while the page reloads, and collects the pay;
 * then searches for a rare order. Chance is fixed to make the orders predictable. The second test
 * goes on in the harbour where the first one ends.
 */
import { expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { RoadWorld } from "#test/kit/road";

const { hour } = inSeconds;
/** The first of the plainest orders. */
const first = "送一车新米";
const precious = "追踪纸鸢大盗";

// Set before the world opens, so that the orders drawn at the start follow it too.
setChance(() => 0);
const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const player = () => world.online[0];
const energy = (): number => player().wallet.get(WealthType.ORDER_ENERGY);

async function enterHarbour(): Promise<void> {
  await game.tap("btnAutoHuting");
  await game.tap("btnOrder");
}

test("heroes leave on an order, and are paid when the player comes back after a reload", async () => {
  world.change(() => {
    player().wallet.set(WealthType.LEVEL, 30);
    player().wallet.set(WealthType.ORDER_ENERGY, 1000);
  });
  await enterHarbour();
  await game.tap({ in: first, name: "btnGet" });
  await game.tap("btnSendAuto");
  await game.tap("btnSend");
  // The spent energy shows that the server has taken the order; a reload before that could lose
  // it.
  await expect.poll(energy).toBeLessThan(1000);

  await game.page.reload();
  // Eight hours in milliseconds, 28,800,000, pass before he logs in again, so he finds the order
  // finished.
  world.letPass(8 * hour * 1000);
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await enterHarbour();
  await game.see({ in: first, name: "btnFinish" });
  await game.tap("btnGetAll");
  await game.tap("btnConfirm");
  // The label may lag behind the server, so it is read again until both agree.
  await expect.poll(async () => (await game.see("labEnergy")).text).toBe(`${energy()}/1500`);
  expect(game.errors).toEqual([]);
});

test("a quick hunt leafs through the orders until a rare one comes", async () => {
  // each one that comes is of the third quality
  setChance(() => 0.9);
  await game.tap("checkAuto");
  await game.tap("btnAuto");
  await game.tap("btnConfirm");
  await game.see(precious);
  expect(game.errors).toEqual([]);
});
