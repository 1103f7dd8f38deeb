/*
 * Plays the shared rules of contests through on one test server: a timetable of phases, a series
 * of slow pieces, knockout brackets and bets. The timetable's callbacks write each phase they are
 * told of to `played`, which the tests of the timetable empty first and then compare with the
 * names from `namesOf`. The series keeps its queue in a record of the world, so a second `World`
 * on the same database can go on with it. Brackets are plain calculation and need no world.
 */
import { expect, test, vi } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { feature, record, seconds, series, WealthType } from "#server/feature";
import { World } from "#server/world/World";
import { heroFeatures } from "#test/kit/heroes";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { bets, FREE_COINS } from "./bets";
import { dealToGroups, firstRound, type Match, nextRound } from "./knockout";
import { inWeek, type Phase, timetable } from "./timetable";

const { hour } = inSeconds;
const nameOf = ({ season, stage, round, part }: Phase) => [season, stage, round, part].join(".");
/**
 * `late` is how many seconds after its planned moment a callback came.
 */
const played: { name: string; late: number }[] = [];

// ten rounds of 72 minutes, each week from the evening of the second day on
const clock = timetable({
  name: "crossServerChampionship",
  startOf: (world, season) => inWeek(world, season, 2, 18),
  begins: (_, phase) => void played.push({ name: nameOf(phase), late: seconds() - phase.from }),
  ends: (_, last) => void played.push({ name: `end ${last.season}`, late: seconds() - last.to }),
});
const coins = bets({ name: "testBets", wealth: WealthType.JJ_POINTS, rate: 100, limit: 417 });

startScreens();
const server = joinWorld(...heroFeatures, feature({ newDay: clock.advance }));
const { world } = server;

const namesOf = (season: number): string[] => {
  const rounds = [4, 3, 3].flatMap((count, stage) => Array.from({ length: count }, (_, round) => [stage + 1, round]));
  return rounds.flatMap(([stage, round]) => [0, 1, 2].map(part => [season, stage, round, part].join(".")));
};

test("phases follow the timetable, and whoever asks in between hears how long each lasts", () => {
  played.length = 0;
  expect([clock.now(world), clock.nextStart(world)]).toEqual([undefined, inWeek(world, 0, 2, 18)]);
  pass((inWeek(world, 0, 2, 18) - seconds()) * 1000);
  for (let phase = clock.now(world); phase; phase = clock.now(world)) {
    // Without this a phase that is already over would let no time pass, and the loop would never
    // end.
    expect(phase.to).toBeGreaterThan(seconds());
    pass((phase.to - seconds()) * 1000);
  }
  expect(played.map(({ name }) => name)).toEqual([...namesOf(0), "end 0"]);
  expect(Math.max(...played.map(({ late }) => late))).toBeLessThanOrEqual(30);
  expect(clock.nextStart(world)).toBe(inWeek(world, 1, 2, 18));
});

test("a server that was off ends what had begun, leaves out what it has missed, and goes on with what runs", () => {
  played.length = 0;
  pass((inWeek(world, 0, 2, 19) - seconds()) * 1000);
  // 60 of the first round's 72 minutes are over, so its three parts have begun and nothing of the
  // second. `splice` also empties the list for what follows.
  expect(played.splice(0).map(({ name }) => name)).toEqual(namesOf(0).slice(0, 3));
  // only the calendar goes on: `letPass` would set the clock forward for all tests behind this one
  vi.setSystemTime(inWeek(world, 3, 2, 20) * 1000);
  world.tick();
  const names = played.map(({ name }) => name);
  expect(names.slice(0, names.indexOf("end 0") + 1)).toEqual([...namesOf(0).slice(3), "end 0"]);
  // Two hours after the start of season 3 the first round is over and the second has run for 48
  // minutes: 3 + 2 parts. Seasons 1 and 2 leave no trace.
  expect(names.slice(names.indexOf("end 0") + 1)).toEqual(namesOf(3).slice(0, 5));
});

const queue = record("testQueue", () => ({ left: [] as number[], done: [] as number[] }));
/**
 * Each call does one piece; false tells that nothing is left.
 */
const laps = series("testLaps", world => {
  const { left, done } = queue.of(world);
  if (!left.length) return false;
  done.push(left.shift()!);
  return true;
});

test("what takes long is done piece by piece, also by the next server, and at once when something else is due", () => {
  const doneIn = (one: World) => queue.seenOf(one).done;
  // the day has begun
  world.tick();
  const time = vi.mocked(performance.now);
  const still = time.getMockImplementation()!;
  // each takes longer than anything may hold up the server
  let passed = 0;
  // Every look at the clock finds 25 ms more gone, so one piece uses up the time of a step.
  time.mockImplementation(() => (passed += 25));
  world.change(() => {
    queue.of(world).left = [1, 2, 3, 4];
    laps.begin(world);
  });
  expect(doneIn(world)).toEqual([1]);
  world.step();
  expect(doneIn(world)).toEqual([1, 2]);
  const next = new World(world.database, world.tables, world.features);
  next.tick();
  expect(doneIn(next)).toEqual([1, 2, 3, 4]);
  next.change(() => {
    queue.of(next).left = [5, 6, 7];
    laps.begin(next);
    // `finish` doesn't wait for further steps: 5, 6 and 7 are done before the change ends.
    laps.finish(next);
  });
  expect(doneIn(next)).toEqual([1, 2, 3, 4, 5, 6, 7]);
  next.tick();
  expect(doneIn(next).length).toBe(7);
  time.mockImplementation(still);
});

test("in a group the best meet last, and one is left", () => {
  const entrants = Array.from({ length: 32 }, (_, place) => place + 1);
  const groups = dealToGroups(entrants, 4);
  expect(groups.map(([best]) => best)).toEqual([1, 2, 3, 4]);
  // Every second row is dealt backwards: 1 to 4 go to groups 0 to 3, 5 to 8 to groups 3 to 0, and
  // 9 to 12 forwards again, which brings 4, 5 and 12 together.
  expect(groups[3].slice(0, 3)).toEqual([4, 5, 12]);
  let matches: Match[] = firstRound([1, 2, 3, 4, 5, 6, 7, 8]);
  // The order of seeds grows from [0] over [0, 1] and [0, 3, 1, 2] to [0, 7, 3, 4, 1, 6, 2, 5];
  // its neighbours meet.
  expect(matches.map(({ sides }) => sides)).toEqual([
    [1, 8],
    [4, 5],
    [2, 7],
    [3, 6],
  ]);
  for (let round = 0; round < 3; round++) {
    for (const match of matches) match.winner ??= match.sides[0] < match.sides[1] ? 0 : 1;
    // `nextRound` needs all matches so far, to leave out the losers and to number on. After the
    // final only 1 is left, so the last call adds nothing.
    matches = [...matches, ...nextRound(matches)];
  }
  expect(matches.slice(4).map(({ index, sides }) => [index, ...sides])).toEqual([
    [5, 1, 4],
    [6, 2, 3],
    [7, 1, 2],
  ]);
});

test("bets are paid to those who were right, also when they are away", () => {
  const { player: friend } = server.join("晚霞");
  const { player } = server;
  const offer = { match: 7, powers: [3000, 1000] as const, from: seconds(), to: seconds() + hour };
  const balance = () => [player, friend].map(({ id }) => world.player(id)!.wallet.get(WealthType.JJ_POINTS));
  world.change(() => {
    coins.offer(world, offer);
    expect([coins.grant(player), coins.grant(player), coins.grant(friend)]).toEqual([true, false, true]);
    expect(coins.place(player, 0, FREE_COINS + 1)).toBeUndefined();
    coins.place(player, 0, 25);
    coins.place(friend, 1, 10);
  });
  // Both had 60 before their stakes of 25 and 10; the refused bet took nothing.
  expect(balance()).toEqual([35, 50]);
  expect(coins.popularity(world, offer.from)).toEqual([25, 10]);
  const [left, right] = coins.popularity(world, offer.to);
  expect(left).toBeGreaterThan(right);
  expect(right).toBeGreaterThan(10);
  // He leaves before the bets are settled, so the 45 must reach somebody who is away.
  world.leave(player);
  world.change(() => coins.settle(world, 0));
  expect(balance()).toEqual([35 + 45, 50]);
  expect(coins.betOn(friend, 7)).toEqual({ match: 7, side: 1, stake: 10, gain: 0 });
});
