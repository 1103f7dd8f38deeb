import { expect, test } from "vitest";
import { fight } from "#server/battle/fight";
import { monstersOf } from "#server/battle/teams";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ADVENTURE, lineUpsOf } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { welcome } from "../welcome";

const kind = 1;
const fights = 50;
/** Who joins with the second stage, and who may come with the first draw. */
const [gift, drawn] = [40203, 60405];

startScreens();
const { world, player } = joinWorld(...heroFeatures, welcome);

/** How often newcomers win a stage in whose battle the guides have them come with heroes of these levels. */
function wins(insid: number, levels: readonly number[]): number {
  world.change(() => {
    lineUpsOf(player)[ADVENTURE].heroes = levels.map((lev, pos) => {
      const hero = player.heroes.all[pos] ?? player.heroes.add(pos === 4 ? gift : drawn);
      hero.lev = lev;
      return { id: hero.cardonlyid, pos };
    });
  });
  const { tables } = world;
  const [left, right] = [sideOf(player, kind), monstersOf(tables, insid)];
  return Array.from({ length: fights }, (_, seed) => fight(tables, { seed, insid, left, right })).filter(
    ({ win }) => win,
  ).length;
}

test.each([
  [10001, [1, 1, 1, 1]],
  [10002, [1, 1, 1, 1]],
  [10003, [1, 1, 1, 1, 1]],
  [10004, [11, 6, 6, 6, 6, 6]],
  [10005, [16, 16, 16, 16, 6, 6]],
])("whoever follows the guides wins battle %i", (insid, levels) => {
  expect(wins(insid, levels)).toBeGreaterThan(0.7 * fights);
});
