import { expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { dayOf, lastOrderOf, payOrder, seconds, startOf, WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { setChance } from "#server/world/chance";
import { RoadWorld } from "#test/kit/road";

const ORE = 702010;
const KOI = 237;
const APPRAISAL = 221;
const { hour } = inSeconds;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const ores = player.bag.count(ORE);

/** Noon of a working day on which the server is old enough for all events. */
function nextNoon(): number {
  let day = dayOf(seconds()) + 5;
  while ([0, 6].includes(new Date(startOf(day) * 1000).getDay())) day++;
  return startOf(day) + 12 * hour;
}

test("an ore is cut and exchanged, a blind box is opened and bought, and the koi's winners are asked for", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 30);
    world.letPass((nextNoon() - seconds()) * 1000);
  });
  // what begins at noon would push the entrances on
  world.tick();
  for (const event of [KOI, APPRAISAL]) startActivity(world, event);
  // the best gem couldn't be cut again
  setChance(() => 0);

  for (const button of ["btnAppraisal", "btnPutin", "btnPutin", "btn1", "btnConfirm", "btnClose"])
    await game.tap(button);
  expect(player.bag.count(ORE)).toBe(ores - 1);
  setChance();

  // whoever doesn't wait for the box finds it open
  for (const button of ["btnLuckBox", "btnBuy", "btnClose", "btnLuckBox", "btnBuy"]) await game.tap(button);
  await expect.poll(() => lastOrderOf(player)).toBeDefined();
  payOrder(world, lastOrderOf(player)!);
  for (const button of ["btnConfirm", "btnClose", "btnKOI", "lotteryNames"]) await game.tap(button);
  await game.see({ in: "虚位以待", name: "imgAsk" });
  expect(game.errors).toEqual([]);
});
