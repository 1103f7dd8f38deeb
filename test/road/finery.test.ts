/*
 * Sets up one player's level and bag on the server, then taps through the page as that player
 * would and checks the result in the server's own objects. The page, the world and the player are
 * made once at module level, and the player can be taken from those online because begin has
 * finished by then. Screen and server are joined by polling, since a tap's effect reaches the
 * server later.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { kept as skins } from "#server/features/heroes/skins";
import { RoadWorld } from "#test/kit/road";

const [sword, skin] = [717001, 104001];
/** The sword with what it grows by, and what brings the skin. */
const things = [
  [sword, 1],
  [706003, 20],
  [791041, 1],
];

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

test("a hero gets an artifact that grows with him, and another one new clothes", async () => {
  const [greatest] = player.heroes.all.toSorted((a, b) => b.lev - a.lev);
  // Finds the hero and the sword afresh on each call, so that a poll sees the present state;
  // undefined means that he doesn't wear it.
  const worn = () => player.heroes.find(greatest.cardonlyid)!.worn?.find(({ dwBaseID }) => dwBaseID === sword);
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    // The spread makes a copy, so that removing things can't disturb the loop.
    for (const item of [...player.bag.all]) player.bag.remove(item);
    for (const [thing, count] of things) player.bag.add(thing, count);
  });
  await game.tap("btnAibo");
  await game.tap(greatest.cardid);
  await game.tap("boxEquip7");
  await game.tap({ in: "斩仙飞剑(风系)", name: "btnOper" });
  await expect.poll(() => worn() !== undefined).toBe(true);
  await game.tap("boxEquip7");
  await game.tap("btnIntens");
  await game.tap("btnIntens");
  await expect.poll(() => worn()?.gemstoneID).toBe(1);
  await game.tap("btnClose");
  await game.tap("btnClose");

  await game.tap(10405);
  await game.tap("btnFeature");
  await game.tap("btnNext");
  await game.tap("btnGet");
  await game.tap("btnConfirm");
  await game.tapAway("labSuperName");
  await game.tap("btnDone");
  // The worn skins are looked up by 104, the leading digits of the skin's id 104001.
  await expect.poll(() => skins.of(player).worn[104]).toBe(skin);
  expect(game.errors).toEqual([]);
});
