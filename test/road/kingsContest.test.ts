/*
 * Opens the contest as a player of level 45 with two added heroes, lets the page fill a team by
 * itself and saves it. The saved team is then read on the server and compared with the free heroes
 * of the player's tier.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { freeFamilies } from "#server/features/kingsContest/pool";
import { ownTier, standingOf } from "#server/features/kingsContest/standing";
import { RoadWorld } from "#test/kit/road";

// the first season has begun
const road = await RoadWorld.open({ days: 22 });
const { world } = await road.game;
const game = await road.visit();
await game.begin();
const [player] = world.online;

test("a player finds the contest, fills a line-up with own and free heroes, and saves it", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 45);
    // stronger than any free hero
    for (const form of [70605, 10605]) player.heroes.add(form);
  });
  await game.tap("btnZhuwang");
  expect((await game.see("labMyRankName")).text).toBe("校尉四阶");
  await game.tap("btnFmt");
  await game.tap("btnAuto");
  await game.tap("btnSave");
  // Until the save has arrived there is no team, and the next line would have nothing to take
  // apart.
  await expect.poll(() => standingOf(player).teams.length).toBe(1);
  const [{ heroes }] = standingOf(player).teams;
  const free = freeFamilies(world, ownTier(player));
  // Six different numbers, and none of them is 0.
  expect([new Set(heroes).size, heroes.includes(0)]).toEqual([6, false]);
  // Each hero becomes true or false for free or not. A mixed team gives both values; a team of one
  // sort gives a single one and fails.
  expect(new Set(heroes.map(family => free.includes(family)))).toEqual(new Set([true, false]));
  expect(game.errors).toEqual([]);
});
