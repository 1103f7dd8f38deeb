/*
 * Drives a page on a faked streaming host while changing the server's world directly from the
 * test. Both tests share one page and one player: the first ends with the bag open, so the second
 * goes home before it looks for its activity.
 */
import { expect, test } from "vitest";
import type { Messenger } from "#client/pf/miniGameHosts";
import { startActivity } from "#server/features/activities/activities";
import { isStreaming } from "#server/features/platform/live";
import { setForward } from "#server/world/clock";
import { placeOrder } from "#server/world/orders";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const MINUTE = 60_000;
const LIVE_COIN = 702031;
const STAR_DUST = 702101;
/** An activity, and the goods for 30 yuan that it offers. */
const ACTIVITY = 2014;
const PACK = 201402;

const road = await RoadWorld.open({ platform: true });
const game = await road.visit(() => {
  // a host on which games can be streamed
  let hear: Parameters<NonNullable<Messenger["onGameLiveStateChange"]>>[0];
  const host: Partial<Messenger> = {
    getGameLiveState: () => ({ isLive: false }),
    onGameLiveStateChange: listener => (hear = listener),
    // This answers through the listener, so onGameLiveStateChange must have been called before a
    // stream is started.
    startGameLive: () => hear({ state: "start" }),
  };
  globalThis.wx = host as Messenger;
}, "username=5");
await game.begin();
// the home screen's buttons make room for those that come last
await game.see("btnAddDesk");
const { world } = await road.game;

async function loadAnew(): Promise<void> {
  await game.page.reload();
  // With the platform a reload leads straight to the notices, without a login button to tap first.
  for (const button of ["btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
}

test("a stream fills a task, whose reward lies in the bag", async () => {
  await game.tap("btnLive");
  await game.tap({ in: "直播10分钟", name: "btnOper" });
  await expect.poll(() => isStreaming(world.online[0])).toBe(true);
  // Nine minutes are credited by hand and the clock moves on by the tenth, which gives the 10/10
  // tapped below. The poll above comes first because the server must know of the stream before
  // that minute passes.
  world.change(() => world.online[0].did("streamed", 9));
  setForward(MINUTE);
  await game.tap({ in: "10/10", name: "btnOper" });

  await loadAnew();
  await game.tap("btnBag");
  await game.see(LIVE_COIN);
});

test("an order that a developer pays brings a reward for recharging", async () => {
  await game.tap("btnHome");
  await game.tap("btnZSHL");
  await game.see({ in: "30元", name: "btnOper" });
  startActivity(world, ACTIVITY);
  // The order comes back through world.change and goes into the page as an argument, since a
  // function run there can't see this module's variables.
  const order = world.change(() => placeOrder(world.online[0], PACK));
  await game.page.evaluate(order => {
    const { sendRpcNotice } = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.SysRef",
    ) as unknown as typeof SysRef;
    sendRpcNotice("9.9", { nIndex: 141, szinput: String(order) });
  }, order);
  await expect.poll(async () => (await game.see("labRechargedRMB")).text).toBe("30元");
  // first what was bought
  await game.tap("btnConfirm");
  // Counted after the purchase is confirmed, so the 30 more are the activity's reward alone.
  const before = world.online[0].bag.count(STAR_DUST);
  await game.tap({ in: "30元", name: "btnOper" });
  await game.tap("btnConfirm");
  expect(world.online[0].bag.count(STAR_DUST)).toBe(before + 30);
  expect(game.errors).toEqual([]);
});
