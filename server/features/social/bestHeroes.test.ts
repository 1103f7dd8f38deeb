/*
 * Checks which hero the first place of a camp's ranking names after heroes are added, strengthened
 * or removed. Both tests change a player through the one joined server, then read the ranking back
 * from the world.
 */
import { expect, test } from "vitest";
import { camps } from "#client/gamePlay/rules/camps";
import { RankKind, rank, ranking } from "#server/feature";
import { startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { bestHeroes } from "./bestHeroes";

/**
 * WEAK and STRONG must be of one camp, since best() reads the ranking of the first hero's camp.
 */
const [WEAK, STRONG, CHAOS] = [10103, 10105, 70305];

startScreens();
const server = joinWorld(bestHeroes);

test("a player stands in the ranking of a camp for his strongest hero, whoever that is now", () => {
  const best = () => {
    const { camp } = server.player.heroes.formOf(server.player.heroes.all[0]);
    return ranking(server.world, RankKind.CAMPS + camp)[0]?.detail;
  };
  server.change(({ heroes }) => {
    heroes.add(STRONG, { lev: 20 });
    heroes.add(WEAK);
  });
  expect(best()).toMatchObject({ template: STRONG, level: 20 });
  server.change(({ heroes }) => {
    const [, weak] = heroes.all;
    weak.lev = 100;
    heroes.tell(weak);
  });
  expect(best()).toMatchObject({ template: WEAK, level: 100 });
  server.change(({ heroes }) => heroes.remove([heroes.all[1]]));
  expect(best()).toMatchObject({ template: STRONG, level: 20 });
});

test("a camp without a ranking has nothing to do with the events' rankings behind the others", () => {
  const kind = RankKind.CAMPS + camps.CHAOS;
  // This camp isn't among the ranked ones, so both handlers return early and the 5 stays without a
  // detail.
  server.change(player => {
    rank(player, kind, 5);
    player.heroes.add(CHAOS);
    player.heroes.remove(player.heroes.all.slice(-1));
  });
  expect(ranking(server.world, kind)[0]).toMatchObject({ value: 5, detail: undefined });
});
