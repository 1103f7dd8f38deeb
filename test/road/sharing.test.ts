/*
 * A host shares the game and a friend enters by his link; the host then claims a reward for each
 * of these. The friend is brought in and leaves before the tests start, and from then on he is
 * changed on the server alone. The tests share the host's page.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open({ platform: true });
const host = await road.visit(undefined, "username=7");
await host.begin();
const { world } = await road.game;
/**
 * Nobody but the host is online yet, so the first player is he.
 */
const { id } = world.online[0];
/**
 * The host's id in the query is what ties the friend to him.
 */
const friend = await road.visit(undefined, `username=8&query=masterId:${id}`);
await friend.begin();
/**
 * Looked up while the friend is still connected, since it searches those online.
 */
const friendId = world.online.find(player => player.id !== id)!.id;
await friend.close();

const SCROLL = 703011;
const STAR_DUST = 702102;

/**
 * Finds the player by id each time, so it also works after the reload.
 */
const count = (item: number): number => world.player(id)!.bag.count(item);

test("a player shares the game, and claims what that brings", async () => {
  const before = count(SCROLL);
  await host.tap("btnWXFX");
  await host.tap({ in: "今日分享游戏", name: "btnGet" });
  await host.see({ in: "领取", name: "imgTips" });
  await host.tap({ in: "领取", name: "btnGet" });
  await host.tap("btnConfirm");
  expect(count(SCROLL)).toBe(before + 5);
});

test("a friend who came by his link rises, and the reward for that is still his when he comes back", async () => {
  const before = count(STAR_DUST);
  world.change(() => world.player(friendId)!.wallet.set(WealthType.LEVEL, 30));
  // the tab in the middle
  await host.tap("listTab");
  await host.see({ in: "1位", name: "imgTips" });
  await host.tap({ in: "1位", name: "btnGet" });
  await host.tap("btnConfirm");

  await host.page.reload();
  for (const button of ["btnConfirmNotice", "btnEnterGame"]) await host.tap(button);
  await host.enter();
  await host.tap("btnWXFX");
  await host.tap("listTab");
  // what was claimed stands last, out of sight
  expect((await host.see({ in: "2位", name: "labPro" })).text).toBe("1/2");
  await expect(host.see({ in: "1位", name: "btnGet" }, 1000)).rejects.toThrow();
  expect(count(STAR_DUST)).toBe(before + 20);
  expect([host.errors, friend.errors]).toEqual([[], []]);
});
