/*
 * Sends a guest hunting: he beats two bosses, takes a gift that holds a hero, goes back to the
 * town and returns hours later for what was won. The second test needs the stage that the first
 * one reached. Battles are played on the page, while levels and time are set on the server.
 */
import { expect, test } from "vitest";
import { progress } from "#server/features/adventure/progress";
import { ADVENTURE, lineUpsOf } from "#server/features/heroes/formations";
import { RoadWorld } from "#test/kit/road";

const hours = 3600;
const newcomer = 40203;

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;

/** Waits until the stage's boss is beaten; nobody watches the whole battle. */
async function skip(): Promise<void> {
  await game.endBattle();
  await game.see("btnConfirm");
}

test("from the town into the hunt, over two bosses to a gift, and back", async () => {
  // Heroes of level 40 make sure that both bosses fall, as a lost battle would leave the stage's
  // name unchanged.
  world.change(() => {
    for (const { id } of lineUpsOf(player)[ADVENTURE].heroes) player.heroes.find(id)!.lev = 40;
  });
  await game.tap("btnAutoHuting");
  expect((await game.see("labStageName")).text).toBe("竹林口");
  await game.tap("btnChlg");
  await skip();
  // This leads straight into the second boss, so btnChlg isn't tapped again.
  await game.tap("btnConfirm");
  await skip();
  await game.tap("btnClose");
  await expect.poll(async () => (await game.see("labStageName")).text).toBe("偷笋小路");

  const before = player.heroes.all.length;
  await game.tap("btnGetNoobRwd");
  await game.tap("btnConfirm");
  expect([player.heroes.all.length, player.heroes.all.at(-1)?.cardid]).toEqual([before + 1, newcomer]);
  await game.tap("btnClose");
  await game.see("imgSysMap");
});

test("whoever comes back finds what his heroes have won meanwhile", async () => {
  // The time is kept in seconds, so this moves it back by 5 * 3600 = 18000. With the two hours
  // added, the page shows 7:00.
  world.change(() => (progress.of(player).since -= 5 * hours));
  await game.page.reload();
  for (const button of ["btnLoginAsGuest", "btnConfirmNotice", "btnEnterGame"]) await game.tap(button);
  await game.enter();
  await game.tap("btnAutoHuting");
  expect((await game.see("labStageName")).text).toBe("偷笋小路");
  await game.tap("boxHuntTreasure");
  // two hours more: there are no videos here that would have to be watched for them
  expect((await game.see("labHuntT")).text).toBe("7:00");
  // Taking the treasure starts the count again from now; a minute is left for a slow machine. The
  // player is looked up anew because the reload logged him in again.
  expect(Date.now() / 1000 - progress.of(world.online[0]).since).toBeLessThan(60);
  expect(game.errors).toEqual([]);
});
