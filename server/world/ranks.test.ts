/*
 * Checks rankings through the deeds, places and details they yield, and then how goals count.
 * Ranking order depends on value first and on the time it was reached second, so the clock is
 * moved between changes. The goals part feeds deeds to tasks by hand and reads their progress.
 */
import { expect, test } from "vitest";
import { feature, findPlace, placeOf, RankKind, rank, ranking, WealthType } from "#server/feature";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { type Counts, countDeed, deedGoal, progressOf, stateGoal } from "./goals";

const { POWER, LEVEL } = RankKind;

declare global {
  interface Deeds {
    swam: { metres: number };
  }
}

const heard: unknown[] = [];
const ears = feature({ hears: (player, deed) => void heard.push([player.role.name, deed]) });

startScreens();
const server = joinWorld(ears);
const [first, second, third] = [server.player, server.join("晚霞").player, server.join("远山").player];

test("a ranking is in order at once; of equal values the earlier one comes first", () => {
  const reach = (player: typeof first, value: number, detail?: object): void => {
    server.change(() => rank(player, POWER, value, detail));
    // Without this, equal values could share the same second, and the role number would decide
    // their order.
    pass(1000);
  };
  const order = () => ranking(server.world, POWER).map(({ role, value }) => [role, value]);
  reach(first, 100);
  reach(second, 300, { hero: 5 });
  reach(third, 300);
  expect(order()).toEqual([
    [second.id, 300],
    [third.id, 300],
    [first.id, 100],
  ]);
  expect([first, second, third].map(player => placeOf(player, POWER))).toEqual([3, 1, 2]);
  // he keeps his place when only the detail is another one
  reach(second, 300, { hero: 6 });
  // The time of reaching 300 is kept when the value stays the same; a new one would put the third
  // player ahead.
  expect([placeOf(second, POWER), findPlace(second, POWER)?.detail]).toEqual([1, { hero: 6 }]);
  reach(second, 0);
  expect([order().length, placeOf(second, POWER)]).toEqual([2, 0]);
  // Leaving the ranking is a change from 300 to 0, so it is told as well, though no row is left.
  expect(heard.splice(0).at(-1)).toEqual(["s1.晚霞", { name: "ranked", count: 1, kind: POWER, value: 0 }]);
});

test("levels are ranked as they rise", () => {
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 12));
  expect(ranking(server.world, LEVEL, 1)).toMatchObject([{ role: first.id, value: 12 }]);
});

test("goals count deeds from when a task begins, or read what the player is", () => {
  deedGoal(9001, "swam", ({ metres }, { parm1 = 0 }) => metres >= parm1);
  stateGoal(9002, player => player.level);
  const tasks = [
    { id: 1, type: 9001, parm1: 100 },
    { id: 2, type: 9001 },
    { id: 3, type: 9002 },
    { id: 4, type: 9003 },
  ];
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 12));
  const counts: Counts = {};
  for (const metres of [50, 100]) countDeed(() => counts, tasks, { name: "swam", count: 2, metres });
  // Task 1 counts only the swim of 100 metres, so 2; task 2 has no minimum and counts both, 2 + 2
  // = 4. Task 3 reads the level, and type 9003 has no goal declared here, which gives 0.
  expect(tasks.map(task => progressOf(first, task, counts))).toEqual([2, 4, 12, 0]);
});
