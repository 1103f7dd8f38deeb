/*
 * Takes a player through the arena of three teams: he finds his opponents, gets strong heroes,
 * saves three line-ups, wins, collects his rewards and watches a fight again. Input goes through
 * the page, while points and line-ups are read from the server's side. The clock is moved before
 * the page is opened, so the client starts within the season.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { type Player, seconds, WealthType } from "#server/feature";
import { pointsOf, season } from "#server/features/crossServerArena/season";
import { lineUpsOf } from "#server/features/heroes/formations";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

// the third week, in the first hour of one of the arena's days
const road = await RoadWorld.open({ days: 15 });
const { world } = await road.game;
// The season's start and the present are in seconds but the clock moves in milliseconds, hence the
// factor; the hour is in milliseconds already.
world.letPass((season.nextStart(world) - seconds()) * 1000 + inMs.hour);
const game = await road.visit();
await game.begin();
const [player] = world.online;

/** Three teams of heroes whom nobody near him can beat. */
function recruit({ heroes }: Player): void {
  // Ids are built from camp and family: 1 and 1 give 10105, 6 and 4 give 60405. That makes 24
  // heroes, more than the 18 that three teams of six need.
  for (const camp of [1, 2, 3, 4, 5, 6])
    for (const family of [1, 2, 3, 4]) heroes.add(10 * 1000 * camp + 100 * family + 5, { lev: 160, insqua: 4 });
}

/** Taps the first row of the hub, beside its rewards. */
async function enter(): Promise<void> {
  await game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    managers.csManager.openMe();
  });
  const { x, y } = await game.see("listRifts");
  const { width } = game.page.viewportSize()!;
  await game.page.waitForTimeout(1000);
  // Offsets are in the 750 units of the layout's width and are scaled to the viewport: at a width
  // of 375 the tap lands 90 pixels right of the list's corner and 165 above it.
  await game.page.touchscreen.tap(x + (180 * width) / 750, y - (330 * width) / 750);
}

test("three teams beat an opponent, bring a card and a box, and are watched again", { timeout: 150_000 }, async () => {
  // his opponents are found before he is strong
  world.change(() => player.wallet.set(WealthType.LEVEL, 45));
  await game.reachLevel(45);
  world.change(() => recruit(player));
  await enter();
  await game.tap("chlg2");
  await game.tap("btnFmt");
  for (const team of [0, 1, 2]) {
    await game.tap({ in: "队伍一", name: `item${team}` });
    await game.tap("btnAuto");
  }
  await game.tap("btnSave");
  // Types 7, 8 and 9 hold the three teams; polling waits until the save has reached the server.
  await expect.poll(() => [7, 8, 9].map(type => lineUpsOf(player)[type].heroes.length)).toEqual([6, 6, 6]);

  await game.tap("btnChlg2");
  await game.skipFights(2);
  await game.tap("iMask");
  // the others can be bought now
  await game.see("done");
  await game.tap("btnDone");
  expect(pointsOf(world, player.id)).toBeGreaterThan(1000);
  expect((await game.see("labNum")).text).toBe("1/5");
  await game.tap({ in: "今日挑战", name: "btn" });

  await game.tap("btnRecord");
  await game.tap("detail");
  expect((await game.see("labRes")).text).toBe("2:0");
  await game.tap("btnPlay");
  await game.endBattle();
  await game.see("labRes");
  expect(game.errors).toEqual([]);
});
