/*
 * Plays a trip to the hub as a player would, by drags, taps and presses on the running client, and
 * checks the outcome both on the screen and in the server's data. The world is changed directly
 * just once, to make the player strong enough beforehand. The steps at the top run in order: the
 * player can be read from those online once the visit has begun.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { rowsOf, woundsOf } from "#server/features/crossServerBoss/bosses";
import { ADVENTURE, tellScores } from "#server/features/heroes/formations";
import { enterHub } from "#test/kit/hub";
import { setLineUp } from "#test/kit/lineUps";
import { RoadWorld } from "#test/kit/road";

// all that lies behind the hub has opened
const road = await RoadWorld.open({ days: 15 });
const { world } = await road.game;
const game = await road.visit();
await game.begin();
const [player] = world.online;

test("from the town through the hub: a boss is wounded, and the team arena opens", { timeout: 150_000 }, async () => {
  world.change(() => {
    setPoints(world, player.id, 1300);
    player.wallet.set(WealthType.LEVEL, 45);
    setLineUp(player, ADVENTURE, [10305, 20405, 30505, 40605, 50305, 60305], { lev: 120, insqua: 3 });
    tellScores(player);
  });
  await game.drag("imgPractice", "imgPalace");
  await game.drag("imgClan", "imgPractice");
  await enterHub(game);
  await game.press("跨服首领", "btnChlg");
  await game.endBattle();
  // the result closes by itself
  expect((await game.see("labChlgTime")).text).toBe("4/5");
  // No particular boss is expected. The rows are searched for wounds under the player's id, and
  // the one fight must have left them on exactly one row.
  const wounded = rowsOf(world).filter(boss => woundsOf(world, boss).some(({ id }) => id === player.id));
  expect(wounded).toHaveLength(1);
  await game.tap("btnDetail");
  await game.see({ in: "伤害排行", name: "boxMy" });
  await game.press({ in: "伤害排行", name: "btnClose" }, "btnClose");

  // back in the hub
  await game.tap("组队竞技");
  await game.see("btnMyRace");
  expect(game.errors).toEqual([]);
});
