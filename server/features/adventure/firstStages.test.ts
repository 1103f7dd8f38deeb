import { expect, test } from "vitest";
import { fight } from "#server/battle/fight";
import { monstersOf } from "#server/battle/teams";
import { type Hero, HeroBook } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { ADVENTURE, lineUpsOf } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { powerOf } from "../heroes/strength";
import { welcome } from "../welcome";

const kind = 1;
/** So many heroes a newcomer begins with. */
const first = 4;
const fightsEach = 20;
/** Who joins after the second battle. */
const gift = 40203;

startScreens();
const { world, player } = joinWorld(...heroFeatures, welcome);
const { tables } = world;
const book = HeroBook.of(tables);
/** After the third battle the first draw brings one of these. */
const great = book.forms.filter(({ star, putOut }) => star === 5 && putOut).map(({ id }) => id);

/** Has newcomers come with their heroes, in the order of the roster, at these levels; they stand as the line-up's button puts them. */
function lineUp(levels: readonly number[], joined: readonly number[]): void {
  const heroes = [...player.heroes.all.slice(0, first), ...joined.map(template => player.heroes.add(template))];
  for (const hero of heroes) hero.lev = 1;
  const byPower = (one: Hero, other: Hero): number => powerOf(player, other) - powerOf(player, one);
  const formOf = (hero: Hero) => player.heroes.formOf(hero);
  const roster = heroes.toSorted(byPower).sort((one, other) => formOf(other).star - formOf(one).star);
  for (const [place, hero] of roster.entries()) hero.lev = levels[place];
  lineUpsOf(player)[ADVENTURE].heroes = heroes
    .toSorted(byPower)
    .sort((one, other) => formOf(one).job - formOf(other).job)
    .map(({ cardonlyid: id }, pos) => ({ id, pos }));
}

/** Which part of their fights newcomers win with these heroes. */
function winsOf(insid: number, levels: readonly number[], joined: readonly number[]): number {
  world.change(() => lineUp(levels, joined));
  const [left, right] = [sideOf(player, kind), monstersOf(tables, insid)];
  const fights = Array.from({ length: fightsEach }, (_, seed) => fight(tables, { seed, insid, left, right }));
  return fights.filter(({ win }) => win).length / fightsEach;
}

test.each([
  [10001, [1, 1, 1, 1], [[]]],
  [10002, [1, 1, 1, 1], [[]]],
  [10003, [1, 1, 1, 1, 1], [[gift]]],
  [10004, [6, 6, 1, 1, 1, 1], great.map(drawn => [gift, drawn])],
  [10005, [6, 6, 6, 6, 6, 6], great.map(drawn => [gift, drawn])],
  // after a lost battle he raises some of them again
  [10006, [6, 6, 11, 11, 11, 6], great.map(drawn => [gift, drawn])],
  [10007, [11, 11, 11, 11, 11, 11], great.map(drawn => [gift, drawn])],
  [10008, [16, 16, 11, 11, 11, 11], great.map(drawn => [gift, drawn])],
])("whoever follows the guides and his quest wins battle %i, whomever he has drawn", (insid, levels, teams) => {
  expect(Math.min(...teams.map(joined => winsOf(insid, levels, joined)))).toBeGreaterThan(0.7);
});
