/*
 * Unlocks a place on a page of inscriptions, fills it, gives the page to a hero and then raises an
 * inscription by a level. It is one chain of taps in which each stage needs the one before it, and
 * the outcome is read partly from the screen and partly from the server.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { inscriptionBag } from "#server/features/inscriptions/inscriptions";
import { RoadWorld } from "#test/kit/road";

const healer = 20605;
/** A developer has it at its fifth level. */
const strong = 10_502;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
/**
 * Searches again at each call, so a poll sees the hero as he is at that moment.
 */
const hero = () => player.heroes.all.find(({ cardid }) => cardid === healer)!;
const has = (id: number): boolean => inscriptionBag(player).some(({ baseId }) => baseId === id);

test("a page gets another place, an inscription and a hero, and the inscription its next level", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  await game.tap("btnAibo");
  await game.tap(healer);
  await game.tap("btnGraph");
  await game.tap("lock");
  await game.tap("btnConfirm");
  await game.tap("add");
  await game.tap({ in: "动如脱兔.5级", name: "use" });
  await expect.poll(async () => (await game.see("labLev")).text).toBe("5");
  await game.tap("btnTakeOn");
  // The page is on the hero when his mingwen is 1.
  await expect.poll(() => hero().mingwen).toBe(1);

  await game.tap("btnAGift");
  await game.tap("十步一杀");
  await game.tap("btn1");
  await game.tap("btnUp");
  // The next level of an inscription has an id that is higher by 100, so 10502 becomes 10602.
  await expect.poll(() => has(strong + 100)).toBe(true);
  expect(game.errors).toEqual([]);
});
