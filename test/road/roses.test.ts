/*
 * Two players, each with a page of their own, send roses to one another, and both the bag and the
 * windows are checked. The second test needs the first: its rankings show the two roses given and
 * the one that came back. The clock is moved before anybody enters and again before the rankings
 * are opened.
 */
import { expect, test } from "vitest";
import { dayOf, seconds, startOf, WealthType } from "#server/feature";
import { startRoses } from "#server/features/roses/roses";
import { befriend } from "#server/features/social/acquaintance";
import { RoadWorld } from "#test/kit/road";

const ROSE = 702015;
const HOUR = 3600;

const road = await RoadWorld.open();
const { world } = await road.game;
// no midnight comes while they play
world.change(() => world.letPass((startOf(dayOf(seconds()) + 1) + 12 * HOUR - seconds()) * 1000));
const [giver, receiver] = await Promise.all([road.visit(), road.visit()]);
// what others send opens by itself
for (const game of [giver, receiver]) game.informed = true;
const names = await Promise.all([giver.begin(), receiver.begin()]);
/**
 * Promise.all keeps the order, so "one" is the giver and "other" the receiver.
 */
const [one, other] = names.map(name => world.playerNamed(name)!);

test("a player gives somebody roses, who sees them and sends some back", async () => {
  world.change(() => {
    for (const { wallet } of [one, other]) wallet.set(WealthType.LEVEL, 60);
    befriend(one, other);
  });
  startRoses(world);
  const had = one.bag.count(ROSE);

  await giver.tap("btnBag");
  await giver.tap(ROSE);
  await giver.tap("btnUse");
  await giver.tap("btn");
  await giver.tap({ in: "选择好友", name: "btnAdd" });
  await giver.tap({ in: "赠送玫瑰", name: "btnAdd" });
  await giver.tap("btnDone");
  await expect.poll(() => one.bag.count(ROSE)).toBe(had - 2);

  expect((await receiver.see("htmlDesc")).text).toContain("2朵");
  await receiver.tap("btnDone");
  // The giver's id is already filled in, so the answer goes back to him without a search.
  expect((await receiver.see("inputWords")).text).toBe(String(one.id));
  await receiver.tap({ in: "赠送玫瑰", name: "btnDone" });
  await giver.tap("btnClose");
  expect((await giver.see("htmlDesc")).text).toContain("1朵");
  await giver.tap("btnClose");
  expect([giver.errors, receiver.errors]).toEqual([[], []]);
});

test("both stand in the rankings of the festival's page, among players of other servers", async () => {
  // From noon this leads to about five o'clock, still on the same day.
  world.change(() => world.letPass(5 * HOUR * 1000));
  await giver.tap("btnFest");
  await giver.see({ in: "鲜花榜", name: "imgMyicon" });
  expect((await giver.see("labMyVal")).text).toBe("1");
  await giver.tap({ in: "鲜花榜", name: "item1" });
  // The giver got one rose and gave two, so the two lists show 1 and 2.
  expect((await giver.see("lanMyval2")).text).toBe("2");
  await giver.tap("btnRwd");
  await giver.see("listMyItem");
  expect([giver.errors, receiver.errors]).toEqual([[], []]);
});
