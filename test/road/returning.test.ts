/*
 * Sends a player away, lets eleven days pass in the world and brings him back to the offers for
 * those who return. Page and server take turns: the test taps, waits for the server's data, and
 * supplies payment and progress itself.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { lastOrderOf, payOrder, WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

const SUMMON = 702_020;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;

test("who comes back after ten days is welcomed, claims a day, buys a pack, and claims of his pass", async () => {
  world.change(() => world.online[0].wallet.set(WealthType.LEVEL, 20));
  // Leaving the page ends the connection. Time may pass once nobody is online, or he would have
  // been there all along.
  await game.page.goto("about:blank");
  await expect.poll(() => world.online.length).toBe(0);
  world.letPass(11 * inMs.day);
  await game.page.goBack();
  await game.press("btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame");
  await game.enter();

  // Taken after the return, so that it is the player of the new session.
  const [player] = world.online;
  const before = player.bag.count(SUMMON);
  await game.press("btnPlayerRegression", "btnDone");
  await expect.poll(() => player.bag.count(SUMMON)).toBe(before + 5);
  await game.press("btnConfirm", "接风商铺");
  await game.tap({ in: "剩余", name: "done" });
  await expect.poll(() => lastOrderOf(player)).toBeDefined();
  expect(payOrder(world, lastOrderOf(player)!)).toBe(true);
  await game.tap("btnConfirm");

  // This progress and the 60 points come before the balance is read, so the 20 ingots below are
  // the pass's reward alone.
  world.change(() => player.did("idleClaimed", 2));
  world.change(() => player.wallet.add(WealthType.PLAYER_ZL, 60));
  const ingots = player.wallet.get(WealthType.YB);
  await game.press("归来战令", { in: "一键领取", name: "btnOper" });
  await expect.poll(() => player.wallet.get(WealthType.YB)).toBe(ingots + 20);
  expect(game.errors).toEqual([]);
}, 150_000);
