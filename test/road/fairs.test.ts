/*
 * Visits three parts of a fair in turn: the daily reward, the pay for spending, and a wheel filled
 * with chosen prizes. The activities are started on the server before the fair is opened, and the
 * tabs are then worked by taps.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { RoadWorld } from "#test/kit/road";

const PINWHEEL = 702231;
/** Days, spending tasks and the wheel of the fair. */
const FAIR = [11004, 217, 11087];
/**
 * Twelve items, tapped one after another by id to fill the wheel.
 */
const wishes = [709104, 704012, 720103, 702102, 702101, 702105, 702121, 703012, 701001, 701013, 704003, 704011];

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

test("at the fair a player claims his day, is paid for what he spends, and turns a wheel of his own wishes", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 20));
  for (const activity of FAIR) startActivity(world, activity);
  await game.tap("btnFest");
  // Counted before the claim, so the check holds whatever the bag contained.
  const before = player.bag.count(PINWHEEL);
  for (const button of ["btnDone", "btnConfirm"]) await game.tap(button);
  expect(player.bag.count(PINWHEEL)).toBe(before + 2);

  await game.tap("消费助力");
  // The sum is added and spent at once: the purse ends as it began, but 500 count as spent.
  world.change(() => {
    player.wallet.add(WealthType.YB, 500);
    player.wallet.spend(WealthType.YB, 500);
  });
  await game.tap({ in: "消耗元宝", name: "btnGet" });
  await expect.poll(async () => (await game.see("labProRwd")).text).toBe("1");

  await game.tap("许愿风车");
  await game.tap("btnFRJL");
  for (const wish of wishes) await game.tap(wish);
  for (const button of ["btnGet", "btnGet1", "btnConfirm"]) await game.tap(button);
  expect((await game.see("labStr")).text).toMatch(/^(29|30)$/);
  expect(game.errors).toEqual([]);
});
