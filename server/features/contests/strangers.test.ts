/*
 * Checks the made-up players of other servers, from the list of the strongest to their teams, the
 * viewer and a fight. They are reached by the same ids through `entryOf`, `teamOf` and `meet` as
 * other entrants. Their strength and line-ups depend on the world's time, so most tests let days
 * pass before they look.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { powerOf } from "#server/battle/teams";
import { profiles } from "#server/features/social/profiles";
import { heroFeatures } from "#test/kit/heroes";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { entryOf, teamOf } from "./entrants";
import { meet } from "./fights";
import { strangerOf, strangersOf } from "./strangers";

const { day } = inMs;
/**
 * Types of line-ups; the three teams have 4, 5 and 6.
 */
const [LADDER, FIRST_TEAM] = [3, 4];

startScreens();
const server = joinWorld(...heroFeatures, profiles);
const { world } = server;

test("strangers grow with the world, and their teams are as strong as they say", () => {
  const before = strangersOf(world).map(({ power }) => power);
  expect(before).toEqual(before.toSorted((one, other) => other - one));
  pass(10 * day);
  const [best] = strangersOf(world);
  expect(best.power).toBeGreaterThan(2 * before[0]);
  const shown = entryOf(world, best.id, LADDER)!;
  expect(shown).toMatchObject({ role: best.id, robot: 0, name: best.name });
  // The list names a power, while the entry adds up that of the team shown. Whole heroes can't hit
  // the number exactly, so up to 7% more is allowed, but never less.
  expect(shown.power / best.power).toBeGreaterThanOrEqual(1);
  expect(shown.power / best.power).toBeLessThan(1.07);
  // players lose much of their combat power in a fight
  expect(powerOf(teamOf(world, best.id, 0, LADDER))).toBeLessThan(0.9 * shown.power);
});

test("of three teams one is far the best, nobody is in two of them, and their order changes", () => {
  pass(20 * day);
  const { id } = strangersOf(world)[5];
  const teams = () => [0, 1, 2].map(place => teamOf(world, id, 0, FIRST_TEAM + place));
  // The template without its last two digits stands for the hero, so two forms of one hero would
  // count as the same. Three teams of six make 18.
  const heroes = teams().flatMap(({ units }) => units.map(({ cardid }) => Math.floor(cardid / 100)));
  expect([heroes.length, new Set(heroes).size]).toEqual([18, 18]);
  const powers = teams().map(powerOf);
  const [best, second] = powers.toSorted((one, other) => other - one);
  expect(best / second).toBeGreaterThan(4);
  // Collects where the best team stands, today and on the six days that follow; by then it must
  // have stood in each of the three places.
  const bestPlaces = new Set([powers.indexOf(best)]);
  for (let count = 0; count < 6; count++) {
    pass(day);
    const now = teams().map(powerOf);
    bestPlaces.add(now.indexOf(Math.max(...now)));
  }
  expect(bestPlaces.size).toBe(3);
});

test("the viewer shows him with the heroes of all line-ups, as somebody of another server", () => {
  pass(8 * day);
  const { id, name } = strangersOf(world)[0];
  const friend = server.join("晚霞");
  friend.hear();
  friend.ask("2.16", { dwOnlyId: id });
  const { bOtherSvr, displayInfo } = friend.hear()[0][1] as netData.stQueryViewRankPlayerEquipInfoRet;
  expect([bOtherSvr, displayInfo?.simpleinfo]).toMatchObject([true, { onlyId: id, myname: name }]);
  const heroes = new Set(displayInfo!.formations.map(({ cardonlyid }) => cardonlyid));
  for (const { onlyId } of displayInfo!.formationOnlyIds) {
    expect(onlyId).toHaveLength(6);
    // Each line-up refers to heroes by id, so one that is missing from `formations` would leave a
    // gap.
    expect(onlyId.every(one => heroes.has(one))).toBe(true);
  }
  expect(strangerOf(world, 800_999)).toBeUndefined();
});

test("he fights like everybody else", () => {
  // near ones may win by luck
  const all = strangersOf(world);
  const [strong, weak] = [all[0], all.at(-1)!];
  const { winner, rounds } = meet({ world, insid: 10_001, sides: [strong.id, weak.id] });
  expect([winner, rounds > 0]).toEqual([0, true]);
});
