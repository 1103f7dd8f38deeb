/*
 * Plays through a real page and checks the outcome in the server's own data, which the test can
 * read and change directly. Both tests share one page and one player, so their order matters: the
 * first closes its windows again, and the second starts from the main screen. Taps act on the
 * page, while expect.poll waits until the server has dealt with them.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { giveTitle, wornTitle } from "#server/features/looks/titles";
import { looksOf } from "#server/features/settings";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
// Level 20 lies above the 10 whose reward the first test claims.
world.change(() => player.wallet.set(WealthType.LEVEL, 20));

/** The strongest hero of the water, whom every developer has. */
const HERO = 20613;
/** His body with ten stars. */
const BODY = 20610;
/** The title for making friends. */
const FRIENDLY = 12;

test("in the rankings a player looks at the best, and claims what they have reached", async () => {
  await game.tap("btnRank");
  await game.tap("btnRank2");
  await game.tap(HERO);
  await game.tap({ in: "英雄详情", name: "btnClose" });
  await game.tap({ in: "火系", name: "btnClose" });
  await game.tap("btnRank1");
  await game.tap({ in: "冒险", name: "item2" });
  await game.tap("btnReward");
  // Read right before the claim, so that the difference of 20 comes from this reward.
  const ingots = player.wallet.get(WealthType.YB);
  await game.tap({ in: "10级", name: "rwds" });
  await expect.poll(() => player.wallet.get(WealthType.YB)).toBe(ingots + 20);
  await game.tap({ in: "排行奖励", name: "btnClose" });
  await game.tap({ in: "冒险", name: "btnClose" });
  await game.tap("btnClose");
});

test("he wears a title, and takes another shape", async () => {
  world.change(() => giveTitle(player, FRIENDLY));
  await game.tap("head");
  await game.tap("btnChange");
  await game.tap({ in: "头像框", name: "item3" });
  await game.tap({ in: "10名好友", name: "btnWear" });
  // The server must have the title before the tabs change and the next choice is made.
  await expect.poll(() => wornTitle(player)).toBe(FRIENDLY);
  await game.tap({ in: "头像框", name: "item2" });
  await game.tap({ in: "皮 肤", name: "item1" });
  await game.tap("btnChange");
  await game.see({ in: "个人信息", name: "btnRename" });
  expect(looksOf(player).bodyId).toBe(BODY);
  expect(game.errors).toEqual([]);
});
