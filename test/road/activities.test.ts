/*
 * Claims three rewards through the page of one guest and checks them in the server's bag. The
 * tests share one world and one player and run in order. Each changes the world directly on the
 * server, claims by tapping, then loads the page anew to see that the claim was kept. What one
 * test has paid stays in the bag, so the later ones compare with a count taken beforehand.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { mergeServer, startActivity } from "#server/features/activities/activities";
import { RoadWorld } from "#test/kit/road";

const STAR_DUST = 702102;
const RECRUIT = 702020;
/** Star-ups, in the hub for all servers. */
const STAR_EVENT = 2018;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;

/**
 * Nothing the page remembered survives this, so what it shows next has come from the server. A
 * login can put another player object into the world, which is why the tests read world.online[0]
 * again instead of keeping it.
 */
async function loadAnew(): Promise<void> {
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
}

test("a reward of the new server is claimed, and still there after the page was loaded anew", async () => {
  // One star-up to four stars fills the row of four stars and leaves the next at 0/1, as is
  // checked below.
  world.change(() => world.online[0].did("starUp", 1, { star: 4 }));
  await game.tap("btnNewRank");
  await game.tap("升星有礼");
  await game.tap({ in: "四星", name: "go" });
  await game.tap("btnConfirm");

  await loadAnew();
  await game.tap("btnNewRank");
  await game.tap("升星有礼");
  // what was claimed stands at the end, out of sight
  expect((await game.see({ in: "五星", name: "labPro" })).text).toBe("0/1");
  // The row may still be there, but its button must not be: see has a second to find it and has to
  // fail.
  await expect(game.see({ in: "四星", name: "go" }, 1000)).rejects.toThrow();
  expect(world.online[0].bag.count(STAR_DUST)).toBe(20);
});

test("the gift of a merged server is claimed once", async () => {
  mergeServer(world);
  await loadAnew();
  await game.tap("btnHefu");
  const before = world.online[0].bag.count(RECRUIT);
  await game.tap("btnGet");
  await game.tap("btnConfirm");
  await loadAnew();
  await game.tap("btnHefu");
  await game.see({ in: "已领取", name: "btnGet" });
  expect(world.online[0].bag.count(RECRUIT)).toBe(before + 10);
});

test("an event of the limited-time hub pays for what was done while it ran", async () => {
  startActivity(world, STAR_EVENT);
  world.change(() => world.online[0].wallet.set(WealthType.LEVEL, 30));
  await loadAnew();
  // The event has to run before this star-up, because the one of the first test came too early to
  // count for it.
  world.change(() => world.online[0].did("starUp", 1, { star: 5 }));
  const before = world.online[0].bag.count(STAR_DUST);
  await game.tap("btnLimit");
  await game.tap("升星回馈");
  await game.tap({ in: "五星", name: "go" });
  await game.tap("btnConfirm");
  await loadAnew();
  await game.tap("btnLimit");
  await game.tap("升星回馈");
  expect((await game.see({ in: "六星", name: "labPro" })).text).toBe("0/1");
  expect(world.online[0].bag.count(STAR_DUST)).toBe(before + 30);
});
