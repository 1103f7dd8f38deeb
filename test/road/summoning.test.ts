/*
 * Draws heroes with the chance fixed at either end, so that the results are known beforehand.
 */
import { expect, test } from "vitest";
import { setChance } from "#server/world/chance";
import { RoadWorld } from "#test/kit/road";

const TOKEN = 702020;

const road = await RoadWorld.open({ beginners: true });
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

test("a free draw brings a great hero, and ten more follow until the tokens run out", async () => {
  await game.tap("imgSummon");
  await game.tap({ in: "高级召唤", name: "item2" });
  // The lowest chance gives the best draw, a hero with five stars.
  setChance(() => 0);
  const before = player.heroes.all.length;
  await game.tap("btn1");
  await game.tapAway("labSuperName");
  expect(player.heroes.all).toHaveLength(before + 1);
  expect(player.heroes.formOf(player.heroes.all[before]).star).toBe(5);

  // Just below 1, the other end of the range.
  setChance(() => 0.999999);
  world.change(() => player.bag.add(TOKEN, 10));
  await game.tap("btnConfirm");
  await game.tap("btn10");
  await game.tap({ in: "恭喜获得", name: "btnAgain" });
  // the ways to more tokens
  await game.see("listGetWay");
  // One free draw and ten paid ones; btnAgain finds no tokens and adds nobody.
  expect(player.heroes.all).toHaveLength(before + 11);
  setChance();
});
