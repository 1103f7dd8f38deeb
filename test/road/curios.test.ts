/*
 * Has one hero equip curios by the automatic button and then strengthens one of them. Taps go to
 * the client, and the results are polled in the server's data because they arrive some time after
 * the tap.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { carriedBy } from "#server/features/curios/curioBag";
import { RoadWorld } from "#test/kit/road";

/** A developer has him high enough for a grid of his own. */
const collector = 20409;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
/**
 * Looked up at each call, so the polls below see his present state; the hero must already be among
 * the player's own.
 */
const hero = () => player.heroes.all.find(({ cardid }) => cardid === collector)!;

test("a hero gets his curios, and one of them rises", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  await game.tap("btnAibo");
  await game.tap(collector);
  await game.tap("_btnRot");
  await game.tap("btnChip");
  await game.tap("btnAutoSet");
  await expect.poll(() => carriedBy(player, hero()).length).toBeGreaterThan(5);

  await game.tap({ in: "沧·九州鼎", name: "ctn" });
  await game.tap({ in: "洗 炼", name: "btn0" });
  await game.tap("btnIntens");
  await expect.poll(() => carriedBy(player, hero()).some(({ level }) => level === 1)).toBe(true);
  expect(game.errors).toEqual([]);
});
