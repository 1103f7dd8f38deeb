/*
 * Follows two players on the platform: a host, and a friend whose address names the host as the
 * one who invited him. The tests run in order on the same two pages, and the last checks that the
 * buttons for rewards claimed earlier are gone. What each player owns is read from the server's
 * world.
 */
import { expect, test } from "vitest";
import type { EventBridge } from "#client/game/acg/render/sysTools/utils/EventBridge";
import type { PfApi } from "#client/pf/PfApi";
import type { GamePage } from "#test/kit/game";
import { RoadWorld } from "#test/kit/road";

const TOKEN = 702020;
const COMPASS = 702011;
const SCROLL = 703011;

const road = await RoadWorld.open({ platform: true });
const host = await road.visit(undefined, "username=5");
await host.begin();
const { world } = await road.game;
const id = world.online[0].id;
/**
 * The host must be in the game first, because his id goes into this address.
 */
const friend = await road.visit(undefined, `username=6&query=masterId:${id}`);
await friend.begin();
const friendId = world.online.find(player => player.id !== id)!.id;

const count = (item: number, player = id): number => world.player(player)!.bag.count(item);

async function comeBack(game: GamePage): Promise<void> {
  await game.page.reload();
  for (const button of ["btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
}

test("who comes from his favourites is rewarded once, and follows the game", async () => {
  // The arrow hands on the item alone. Given to map directly, `count` would take the index for its
  // second parameter, the player.
  const before = [TOKEN, COMPASS].map(item => count(item));
  await host.tap("btnAddFav");
  await host.tap("item3");
  await host.page.evaluate(() => {
    const find = globalThis.classes!;
    // Makes the page believe that it was opened from the favourites: the scene is overwritten
    // first, and the event then makes the game look at it.
    Reflect.set((find("pf.PfApi") as unknown as typeof PfApi).getMe(), "_scene", 1089);
    (find("game.acg.render.sysTools.utils.EventBridge") as unknown as typeof EventBridge).getMe().event("sceneChange");
  });
  await host.tap("btnGetRwd");
  await host.tap("btnConfirm");
  await host.tap("btnFollow");
  await host.tap("btnGetRwd");
  await host.tap("btnConfirm");
  expect([TOKEN, COMPASS].map(item => count(item))).toEqual(before.map(count => count + 1));
});

test("his friend has put the game on the desktop, and brings him a reward", async () => {
  const before = [count(TOKEN, friendId), count(SCROLL)];
  await friend.tap("btnAddDesk");
  await friend.tap("btnOper");
  await friend.tap("btnConfirm");
  await host.tap("btnShare");
  await host.tap({ in: "领取", name: "btnGet" });
  await host.tap("btnConfirm");
  await host.see({ in: "1/3", name: "btnGet" });
  // The friend gets one token for himself, and the host ten scrolls for one friend of the three
  // that the task asks for.
  expect([count(TOKEN, friendId), count(SCROLL)]).toEqual([before[0] + 1, before[1] + 10]);
});

test("what was claimed is gone after a reload, and who has recharged much is looked after", async () => {
  world.change(() => {
    const player = world.player(id)!;
    player.vipLevel = 5;
    player.did("recharge", 5000);
  });
  await comeBack(host);
  await host.see("btnFollow");
  // Only after btnFollow is seen does a missing button mean anything, as before that the home
  // screen might just not be there yet. Half a second each is then enough.
  for (const button of ["btnAddFav", "btnAddDesk"]) await expect(host.see(button, 500)).rejects.toThrow();
  await host.tap("btnVIPService");
  await host.tap("btnCopyQQ");
  expect([host.errors, friend.errors]).toEqual([[], []]);
});
