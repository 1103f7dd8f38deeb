/*
 * Dresses a hero in a treasure and a piece of divine gear, raises the piece by a level, then turns
 * it into another piece. The two tests share one page and one player: the second begins in the
 * window that the first leaves open and needs the piece at level 1.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

const [armour, lamp] = [718001, 716011];
/** A great hero, who wears treasures and divine gear. */
const swordsman = 10410;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
/**
 * Looks through what all heroes wear, counting those without gear as wearing nothing. The result
 * is undefined when nobody wears that kind, which the last check relies on.
 */
const worn = (kind: number) => player.heroes.all.flatMap(hero => hero.worn ?? []).find(item => item.dwBaseID === kind);

test("a hero puts on a treasure and a piece of divine gear, which gains a level", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.heroes.add(swordsman, { lev: 100 });
  });
  await game.tap("btnAibo");
  await game.tap(swordsman);
  await game.tap("boxEquip6");
  await game.tap({ in: "不灭火种灯", name: "use" });
  await expect.poll(() => worn(lamp)).toBeTruthy();

  await game.tap("_btnRot");
  await game.tap("btnSZ");
  await game.tap("box1");
  await game.tap({ in: "乾坤戒甲", name: "use" });
  await expect.poll(() => worn(armour)).toBeTruthy();
  await game.tap("box1");
  await game.tap("btn0");
  await game.tap("btnIntens");
  await expect.poll(() => worn(armour)?.swlev).toBe(1);
  expect(game.errors).toEqual([]);
});

test("the piece becomes another one when he keeps what the fire has made of it", async () => {
  // the window takes no taps before it has shown the new level
  await game.tap({ in: "乾坤戒甲+1", name: "btnClose" });
  await game.tap("box1");
  await game.tap("btn3");
  await game.tap("btnRoll");
  await game.tap("btnSave");
  // Keeping the roll gives the piece another base id, so the search for the old one comes up
  // empty.
  await expect.poll(() => worn(armour)).toBeUndefined();
  expect(game.errors).toEqual([]);
});
