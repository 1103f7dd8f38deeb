import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { rowsOf, woundsOf } from "#server/features/crossServerBoss/bosses";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { enterHub } from "#test/kit/hub";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const { world } = await road.game;
// all that lies behind the hub has opened
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
const game = await road.visit();
await game.begin();
const [player] = world.online;
const press = async (...names: Parameters<typeof game.tap>[0][]): Promise<void> => {
  for (const name of names) await game.tap(name);
};

test("from the town through the hub: a boss is wounded, and the team arena opens", { timeout: 150_000 }, async () => {
  world.change(() => {
    setPoints(world, player.id, 1300);
    player.wallet.set(WealthType.LEVEL, 45);
    const heroes = [10305, 20405, 30505, 40605, 50305, 60305].map(id => player.heroes.add(id, { lev: 120, insqua: 3 }));
    lineUpsOf(player)[ADVENTURE].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
    tellScores(player);
  });
  // what the level brings is shown first
  await press("imgClose");
  await game.drag("imgPractice", "imgPalace");
  await game.drag("imgClan", "imgPractice");
  await enterHub(game);
  await press("跨服首领", "btnChlg");
  await game.endBattle();
  // the result closes by itself
  expect((await game.see("labChlgTime")).text).toBe("4/5");
  const wounded = rowsOf(world).filter(boss => woundsOf(world, boss).some(({ id }) => id === player.id));
  expect(wounded).toHaveLength(1);
  await press("btnDetail");
  await game.see({ in: "伤害排行", name: "boxMy" });
  await press({ in: "伤害排行", name: "btnClose" }, "btnClose");

  await enterHub(game);
  await press("组队竞技");
  await game.see("btnMyRace");
  expect(game.errors).toEqual([]);
});
