/*
 * Claims a goal of the first day, then spends ingots for a race and a god of luck and lets a week
 * pass until the prize arrives. Both tests use the same player, and the world's clock is moved
 * only at the very end.
 */
import { expect, test } from "vitest";
import { dayOf, seconds, startOf, WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import { mailbox } from "#server/world/letters";
import { RoadWorld } from "#test/kit/road";

const [INGOT_RACE, LUCK_GOD] = [23001, 19045];
const LATE = 7.5;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

test("a newcomer claims a goal of his first day, and tomorrow isn't open yet", async () => {
  world.change(() => player.wallet.set(WealthType.LEVEL, 20));
  await game.tap("btnSevenDay");
  await game.tap({ in: "12/12", name: "btnGoto" });
  await game.tap("btnConfirm");
  expect((await game.see("labProRwd")).text).toBe("10");
  await game.tap("第二天");
  await game.see({ in: "活动未开启", name: "btnReturn" });
  await game.tap("btnReturn");
});

test("whoever spends ingots passes his rivals, opens a chest of the god of luck, and has his prize in the mail", async () => {
  for (const event of [INGOT_RACE, LUCK_GOD]) startActivity(world, event);
  world.change(() => {
    player.wallet.add(WealthType.YB, 20_000);
    // What counts is the 2000 spent, not the 18,000 added and kept: the chest at 1500 opens, and
    // the one at 10000 is refused.
    player.wallet.spend(WealthType.YB, 2000);
  });
  await game.tap("btnYbRank");
  await game.see({ in: "[2000元宝]", name: "labName" });
  for (const button of ["btnRwd", "btnClose", "labRankDetail", "btnClose", "btnClose"]) await game.tap(button);

  await game.tap("btnLuckGod");
  await game.tap({ in: "10000", name: "imgBox" });
  await game.see({ in: "条件不足", name: "btnReset" });
  await game.tap({ in: "1500", name: "imgBox" });
  for (const button of ["btnConfirm", "btnClose"]) await game.tap(button);

  // Goes to the middle of the seventh day after today, whatever the hour now. At 18 hours into the
  // day that is 648,000 − 64,800 = 583,200 seconds, handed over in milliseconds.
  world.change(() => world.letPass((startOf(dayOf(seconds())) + LATE * 86_400 - seconds()) * 1000));
  await expect.poll(() => mailbox.of(player).letters.filter(({ title }) => title === "元宝争霸").length).toBe(1);
  await game.miss("btnYbRank");
  expect(game.errors).toEqual([]);
});
