import { test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { ADVENTURE, lineUpsOf, tellScores } from "#server/features/heroes/formations";
import { RoadWorld } from "#test/kit/road";
const road = await RoadWorld.open();
const { world } = await road.game;
world.change(() => world.openingTime);
world.letPass(15 * inMs.day);
const game = await road.visit();
await game.begin();
const [player] = world.online;
test("x", { timeout: 150_000 }, async () => {
  world.change(() => {
    setPoints(world, player.id, 1300);
    player.wallet.set(WealthType.LEVEL, 45);
    const heroes = [10305, 20405, 30505, 40605, 50305, 60305].map(id => player.heroes.add(id, { lev: 120, insqua: 3 }));
    lineUpsOf(player)[ADVENTURE].heroes = heroes.map(({ cardonlyid: id }, pos) => ({ id, pos }));
    tellScores(player);
  });
  for (const i of [1, 2, 3, 4]) { await game.page.waitForTimeout(4000); await game.page.screenshot({ path: `/tmp/lk/x${i}.png` }); }
  console.log(game.errors);
});
