/*
 * Sows a field, reloads the page and harvests it, then uses a paid card to choose the next seed in
 * advance. The second test goes on with the same farm and page, and the field's seeds are read
 * from the server after the taps.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { kept } from "#server/features/farm/fields";
import { payOrder, placeOrder } from "#server/world/orders";
import { RoadWorld } from "#test/kit/road";

const CARD = 22124;
const [rice, tea] = ["金穗稻", "悟心茶"];

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const player = () => world.online[0];
/**
 * Plots count from 1 here but from 0 on the screen, so box0 is plot 1.
 */
const field = (plot: number) => kept.of(player()).fields[plot];

async function enterFarm(): Promise<void> {
  await game.tap("btnAutoHuting");
  await game.tap("btnFarm");
}

test("what was sown before a reload is harvested after it", async () => {
  world.change(() => player().wallet.set(WealthType.LEVEL, 45));
  await enterFarm();
  await game.tap("box0");
  await game.tap(rice);
  await game.tap("btnSow");
  // Waits until the server has the seed, as the reload follows at once.
  await expect.poll(() => field(1).growupseed).toBe(1);

  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await enterFarm();
  // Read right before the harvest, so that the 8000 are its yield alone.
  const gold = player().wallet.get(WealthType.GOLD);
  await game.tap("box0");
  await expect.poll(() => player().wallet.get(WealthType.GOLD)).toBe(gold + 8000);
  await game.tap("btnConfirm");
});

test("who has the card chooses what is sown next; once the land has rested, that is done", async () => {
  // The order is placed inside a change of the world and handed on; paying it comes second, as it
  // needs the order.
  payOrder(
    world,
    world.change(() => placeOrder(player(), CARD)!),
  );
  await game.tap("btnConfirm");
  await game.tap("btnPre");
  await game.tap("box0");
  await game.tap(tea);
  await game.tap("btnSow");
  await expect.poll(() => field(1).prepireseed).toBe(2);
  await game.tap("btnPre");
  // he pays, so that the land needn't rest
  await game.tap("box0");
  await game.tap("btnConfirm");
  // The tea, seed 2, moves from the prepared place to the growing one, which leaves 0 behind.
  await expect.poll(() => [field(1).growupseed, field(1).prepireseed]).toEqual([2, 0]);
  await game.see("btnAll");
  expect(game.errors).toEqual([]);
});
