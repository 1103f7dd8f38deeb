/*
 * Draws fates from the stars, then lets a hero wear one and feed it with others until it has risen
 * a level. The windows are worked by taps; the bag of fates and the hero are polled on the server.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { fateBag } from "#server/features/fates/fates";
import { RoadWorld } from "#test/kit/road";

const healer = 20605;
/** One of a developer's fates, just before its last level. */
const star = 600034;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
/**
 * Searched for at each call, so the polls see his present fates.
 */
const hero = () => player.heroes.all.find(({ cardid }) => cardid === healer)!;

test("a fate is read in the stars, and a hero wears one that has devoured others", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  await game.tap("imgFate");
  const count = fateBag(player).length;
  await game.tap("btnDivineOne");
  // The first reading is free. Once the price no longer says so, it has been used, and the larger
  // reading can follow.
  await expect.poll(async () => (await game.see("labDivCost")).text).not.toBe("免费");
  await game.tap("btnDivine");
  await game.see({ in: "一键占卜", name: "btnDivine" });
  await game.tap("btnGet");
  await expect.poll(() => fateBag(player).length).toBeGreaterThan(count);
  await game.tap("btnClose");

  await game.tap("btnAibo");
  await game.tap(healer);
  await game.tap("btnFate");
  await game.tap("box1");
  await game.tap({ in: "天府当空", name: "use" });
  await expect.poll(() => hero().fates?.map(({ baseId }) => baseId)).toEqual([star]);
  await game.tap("box1");
  await game.tap("btnDevour2");
  await game.tap("radio1");
  await game.tap("btnDevour");
  // Comparing the whole list also proves that he still wears a single fate, now at level 10.
  await expect.poll(() => hero().fates?.map(({ level }) => level)).toEqual([10]);
  expect(game.errors).toEqual([]);
});
