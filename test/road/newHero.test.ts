/*
 * Claims a login reward and wins a trial on a page whose player was raised to level 14 in the
 * world, then lets a pack open by itself. Both tests use the same page, and the second starts away
 * from home, where the first one ends.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { startActivity } from "#server/features/activities/activities";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

const [LOGIN, TRIAL] = [34071, 34072];
const RECRUIT = 702020;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;

world.change(() => world.online[0].wallet.set(WealthType.LEVEL, 14));
for (const activity of [LOGIN, TRIAL]) startActivity(world, activity);
// whoever comes back hears no more of the new level
await game.page.reload();
for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
await game.enter();

test("a new hero brings a reward for coming, and a trial that is won with lent heroes", async () => {
  const before = world.online[0].bag.count(RECRUIT);
  await game.tap("btnNewCard");
  await game.tap("box1");
  await game.tap("btnConfirm");
  // The reward is compared with the count from before the tap, as the player may own some already.
  expect(world.online[0].bag.count(RECRUIT)).toBe(before + 2);
  await game.tap("btnClose");

  // Opens the tab by calling the frame in the page, on its own object so that the method keeps its
  // `this`.
  await game.page.evaluate(() => {
    const { newCardFrame } = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.SysRef",
    ) as unknown as typeof SysRef;
    newCardFrame.OpenTabBySubType(72); // the trial
  });
  await game.tap("box0");
  await game.tap("btnCha");
  await game.tap("btnAuto");
  // Saving the line-up leads on into the battle, which endBattle then brings to its end.
  await game.tap("btnSave");
  await game.endBattle();
  // the result leads back to the map by itself
  await game.see("imgChapter");
  await game.tap("btnClose");
  expect(game.errors).toEqual([]);
});

test("a pack for a moment opens by itself when the player comes home", async () => {
  // elsewhere tests keep it from that
  await game.page.evaluate(() => {
    const { hitRwdManager } = globalThis.classes!(
      "gamePlay.proxys.renderImpl.sysImple.SysRef",
    ) as unknown as typeof SysRef;
    // Removes what was put on the object itself, so that a lookup finds the method of its class
    // again. It has to be done before the player comes home.
    Reflect.deleteProperty(hitRwdManager, "autoCheck");
  });
  world.change(() => world.online[0].did("starUp", 1, { star: 6 }));
  await game.tap("btnHome");
  await game.see("labPercent");
});
