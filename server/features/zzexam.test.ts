/*
 * Measures instead of judging: the first test plays arena matches for one player with three teams
 * and prints his strength, his share of wins and the relative power of each target. The second
 * lets a month pass in the same world, which goes on as the first left it, and counts territories
 * and standings.
 */
import { expect, test } from "vitest";
import { WealthType, seconds } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { strangersOf } from "./contests/strangers";
import { crossServerArena } from "./crossServerArena";
import { attackersOf, powerOf, strengthOf, teamsOf } from "./crossServerArena/rivals";
import { play } from "./crossServerArena/match";
import { standings } from "./crossServerArena/season";
import { lineUpsOf } from "./heroes/formations";
import { parties } from "./parties";
import { role } from "./role";
import { territories } from "./territories";
import { stateOf } from "./territories/cells";

startScreens();
const server = joinWorld(role, ...heroFeatures, parties, crossServerArena, territories);
const { world } = server;
pass(8 * day);
test("how fair", () => {
  const one = server.join("晚霞");
  const sets = [[10305, 20405, 30505, 40605, 50305, 60305], [70305, 10205, 20505, 30405, 40405, 50605], [60105, 10105]];
  for (const [lev, q] of [[80, 3], [120, 4], [160, 4]]) {
    world.change(() => {
      one.player.wallet.set(WealthType.LEVEL, 60);
      sets.forEach((forms, team) => {
        // Only the first team takes level and quality from the row; the second has level 40 + 20 *
        // 1 = 60 and the third 40, both with 2. Their line-ups are 7, 8 and 9.
        lineUpsOf(one.player)[7 + team].heroes = forms.map((form, pos) => ({ id: one.player.heroes.add(form, { lev: team ? 40 + 20 * (2 - team) : lev, insqua: team ? 2 : q }).cardonlyid, pos }));
      });
    });
    const wins = [0, 0, 0]; const ratio = [0, 0, 0]; const n = 25;
    for (let i = 0; i < n; i++) {
      // Emptying first leaves only the answers to these two requests, of which the last list of
      // targets counts.
      one.hear(); one.ask("31.3", { querytype: 0 }); one.ask("31.3", { querytype: 1 });
      const { targets } = one.hear().findLast(([id]) => id === "31.6")![1] as any;
      targets.forEach((t: any, k: number) => {
        const id = t.botid || t.target.onlyId;
        // Dividing each share by n makes the sum a mean over the 25 rounds.
        ratio[k] += powerOf(world, id) / strengthOf(one.player) / n;
        if (world.change(() => play(one.player, attackersOf(one.player)!, teamsOf(world, id)!)).win) wins[k]++;
      });
    }
    console.log(lev, strengthOf(one.player), wins.map(w => w / n), ratio.map(r => r.toFixed(2)));
  }
});
test("a month", () => {
  world.change(() => 0);
  const t = Date.now();
  pass(30 * day);
  console.log("took", Date.now() - t, stateOf(world).holdings.length, stateOf(world).holdings.map(h => h.area).join(""));
  // One player has joined, so the others in the standings don't come from this test.
  expect(standings(world).length).toBeGreaterThan(100);
});
