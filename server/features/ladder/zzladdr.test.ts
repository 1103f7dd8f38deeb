/*
 * Checks that a player who loses his place to an attacker hears of it in message 31.29, whether he
 * is online or only joins again after the fight. Both runs share one world, moved on by twelve
 * days before anybody joins. Each sets up a strong and a weak player, puts the weak one on the
 * ladder, and lets the strong one ask for targets until he finds him.
 */
import { expect, test } from "vitest";
import { WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { arena } from "../arena";
import { setPoints } from "../arena/season";
import { lineUpsOf } from "../heroes/formations";
import { ladder } from "../ladder";
import { role } from "../role";
import { climb, placeOn, standings } from "./places";
const STRONG = [10305, 20405, 30505, 40605, 50305, 60305];
startScreens();
const server = joinWorld(role, ...heroFeatures, arena, ladder);
const { world } = server;
pass(12 * day);
type Answers = { [Id in keyof netData.Answers]: netData.Answers[Id] };
/**
 * Of several messages with the same number only the last stays.
 */
const hear = (one: Neighbour) => Object.fromEntries(one.hear()) as Answers;
function enter(name: string, forms: readonly number[] = STRONG, points = 3000): Neighbour {
  const one = server.join(name);
  world.change(() => {
    const { player } = one;
    player.wallet.set(WealthType.LEVEL, 45);
    lineUpsOf(player)[3].heroes = forms.map((form, pos) => {
      const { cardonlyid: id } = player.heroes.add(form, { lev: 160, insqua: 5 });
      return { id, pos };
    });
    setPoints(world, player.id, points);
  });
  // Joins again, so that he enters with his level, line-up and points already set.
  return server.join(name);
}
test.each([true, false])("attacked player hears, online %s", online => {
  const one = enter("晚霞");
  let two = enter("朝露", [10205]);
  // With 100 entrants this picks index 87, far down the ladder.
  world.change(() => climb(world, two.player.id, standings(world)[Math.round(standings(world).length * 0.87)]));
  if (!online) world.change(() => world.leave(two.player));
  // Takes away what he heard before the fight, so that it can't count below.
  two.hear();
  for (let i = 0; i < 40; i++) {
    one.hear();
    one.ask("31.20", { querytype: 2 });
    const t = hear(one)["31.26"].targets.find(({ basemsg }) => basemsg!.onlyid === two.player.id)?.basemsg;
    if (!t) continue;
    one.ask("31.20", { querytype: 1, parm1: t.rank, parm3: t.onlyid });
    break;
  }
  const r = hear(one);
  expect(r["31.23"].fightresult?.win).toBe(true);
  if (!online) two = server.join("朝露");
  const h = hear(two);
  console.log(Object.keys(h), placeOn(world, two.player.id));
  expect(h["31.29"]).toBeDefined();
});
