/*
 * Works on heroes' equipment through the screens and compares with the player that the server
 * holds. The first test merges gems and sets one into a weapon; the second raises a treasure by a
 * level and undoes that. The second starts on the list of heroes that the first has left open, so
 * the order matters.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { gemsOf } from "#server/features/gems/gems";
import { RoadWorld } from "#test/kit/road";

const healer = 20605;
/** A great hero, the treasure that was made for him, and what it grows by. */
const [swordsman, scabbard, soul] = [10410, 716104, 721001];

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
const hero = () => player.heroes.all.find(({ cardid }) => cardid === healer)!;
/**
 * A kind of gem that the player doesn't have counts as zero.
 */
const count = (gem: number): number => gemsOf(player).find(({ type }) => type === gem)?.value ?? 0;

test("gems are merged into a better one, and a hero gets one into his weapon", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  await game.drag("imgPalace", "imgPractice");
  await game.tap("imgCombine");
  await game.tap("btnGem");
  await game.tap("btnUpAuto");
  await game.see({ in: "合 成", name: "btnUpAuto" });
  await game.tap("btnUpAuto");
  // Both counts are compared in one poll, so the lower gems must be gone and the better one there
  // at the same moment.
  await expect.poll(() => [count(723101), count(723102)]).toEqual([4, 1]);
  await game.tap("btnClose");

  await game.tap("btnAibo");
  await game.tap(healer);
  await game.tap("btnEquip");
  await game.tap("_btnRot");
  await game.tap("btnGem");
  await game.tap("boxGem0");
  await game.tap({ in: "紫晶石·七", name: "btnOper" });
  // The screen names the gem by its text, the server by its number. Other pieces that he wears may
  // hold something else, so it is enough that the list contains it.
  await expect.poll(() => hero().worn?.map(({ gemstoneID }) => gemstoneID)).toContain(723507);
  await game.tap("btnClose");
});

test("a hero's treasure gains a level, and gives back what that took", async () => {
  // Counted before anything is spent, for the end of the test expects exactly this number again.
  const souls = player.bag.count(soul);
  const level = () =>
    player.heroes.all.flatMap(({ worn = [] }) => worn).find(one => one.dwBaseID === scabbard)?.gemstoneID;
  world.change(() => player.heroes.add(swordsman, { lev: 100 }));
  await game.tap(swordsman);
  await game.tap("boxEquip6");
  await game.tap({ in: "余烬剑鞘", name: "use" });
  await game.tap("boxEquip6");
  await game.tap("btnIntens");
  await game.tap({ in: "异宝强化", name: "btnIntens" });
  await expect.poll(level).toBe(1);
  // Needs no poll: the level has already risen on the server, and the price is compared after
  // that.
  expect(player.bag.count(soul)).toBeLessThan(souls);
  await game.tap({ in: "异宝强化", name: "btnClose" });
  await game.tap("boxEquip6");
  await game.tap("btnRedo");
  await game.tap({ in: "异宝重铸", name: "btnOper" });
  // The level is undefined again rather than 0, and all that was spent is back in the bag.
  await expect.poll(() => [level(), player.bag.count(soul)]).toEqual([undefined, souls]);
  expect(game.errors).toEqual([]);
});
