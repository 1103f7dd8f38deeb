/*
 * Takes one shared world through midnights, restarts and clock changes, and checks what its
 * features are told and in which order. The features and appointments write into `told`;
 * `splice(0)` empties it while comparing, so that the next check sees only what came later.
 * `isBroken` makes the fair and the clerk throw. The clock isn't put back between tests, so
 * expected days are taken from `openDays` or `today()`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { inMs } from "#client/game/resource/format/times";
import { appointment, dayOf, feature, type Player, seconds, startOf, today } from "#server/feature";
import { role } from "#server/features/role";
import { day, liveIn, pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { World } from "./World";

const { hour } = inMs;

declare global {
  interface Deeds {
    slept: { dreams: number };
  }
}

const told: unknown[] = [];
let isBroken = false;
const nap = appointment("nap", (player: Player, { dreams }: { dreams: number }) => player.did("slept", 1, { dreams }));
/**
 * The push stands before the throw, so a run that fails shows in `told` too; the clerk throws
 * first and leaves nothing.
 */
const fair = appointment("fair", (_: World) => {
  told.push("fair");
  if (isBroken) throw new Error("rain");
});
/** A server that ends at midnight leaves the same behind as one on which this fails. */
const clerk = feature({
  newDay() {
    if (isBroken) throw new Error("asleep");
    told.push("clerk");
  },
});
const diary = feature({
  midnight: player => void told.push(player.role.name),
  newDay: ({ openDays }) => void told.push(openDays),
  hears(_, deed) {
    if (deed.name === "slept") told.push(deed);
  },
});

startScreens();
const server = joinWorld(role, diary, clerk);

beforeEach(() => {
  // the day begins, when a test before has set the clock forward: that never goes back
  pass(1000);
  told.length = 0;
});

test("a week goes by on both sides, with every midnight", () => {
  const before = [world.data.srvSysSec, seconds(), today()];
  const { openDays } = server.world;
  pass(7 * day);
  // With a precision of -1 the client's clock may be off by less than 5 seconds, while the
  // server's must have gone on by exactly 7 * 86,400.
  expect([world.data.srvSysSec - before[0], seconds() - before[1], today() - before[2]]).toEqual([
    expect.closeTo(604_800, -1),
    604_800,
    7,
  ]);
  const days = [1, 2, 3, 4, 5, 6, 7].map(passed => openDays + passed);
  expect(told.splice(0)).toEqual(days.flatMap(number => [number, "clerk", "s1.晨星"]));
});

test("what a night has left out is done at the next start, and nothing else again", () => {
  const log = vi.spyOn(console, "error").mockReturnValue();
  isBroken = true;
  pass(day);
  isBroken = false;
  expect([told.splice(0), log.mock.calls.length]).toEqual([[server.world.openDays, "s1.晨星"], 1]);
  const { database, tables, features } = server.world;
  // A second world on the same database plays the restart. It makes up for the clerk alone, as
  // diary and player had their turn in the night, and the second tick finds nothing left.
  const restarted = new World(database, tables, features);
  restarted.tick();
  restarted.tick();
  expect(told).toEqual(["clerk"]);
  log.mockRestore();
});

test("a clock that is set back just after midnight begins no day again", () => {
  const shift = (by: number): void => {
    vi.setSystemTime(Date.now() + by * 1000);
    server.world.tick();
  };
  // One second past midnight. The shifts after it go to two seconds before midnight and back, so
  // the same midnight is crossed twice.
  shift(startOf(today() + 1) - seconds() + 1);
  expect(told.splice(0)).toEqual([server.world.openDays, "clerk", "s1.晨星"]);
  shift(-3);
  shift(3);
  expect(told).toEqual([]);
});

test("players hear of the new day in turns, each once, and nobody who hears by then how all stands", () => {
  const [asked, late, gone] = ["晚霞", "朝露", "暮雨"].map(name => server.join(name));
  // only the calendar goes on: `pass` would let all of it happen
  vi.setSystemTime(Date.now() + day);
  while (!told.includes("s1.晨星")) server.world.step();
  expect(told.splice(0)).toEqual([server.world.openDays, "clerk", "s1.晨星"]);
  expect(asked.hear().map(([id]) => id)).not.toContain("28.29");
  // The loop has stopped after the first player, with three still to be told. One now leaves for
  // good and one comes back into a day that has already begun, so the tick has only 晚霞 left to
  // tell.
  server.world.leave(gone.player);
  server.world.leave(late.player);
  server.join("朝露");
  server.world.tick();
  expect(told.splice(0)).toEqual(["s1.晚霞"]);
  expect(asked.hear().map(([id]) => id)).toContain("28.29");
});

test("a server that ends while the day begins goes on with the features that are left", () => {
  vi.setSystemTime(Date.now() + day);
  while (!told.length) server.world.step();
  // `openDays` is read after the loop, when the day has already changed: it is the number that the
  // diary has just written.
  const { database, tables, features, openDays } = server.world;
  new World(database, tables, features).tick();
  expect(told).toEqual([openDays, "clerk"]);
});

test("what was arranged happens at its time, also for those who are away, and a failure holds nobody up", () => {
  const log = vi.spyOn(console, "error").mockReturnValue();
  const { player } = server.join("晚霞");
  server.change(() => {
    fair.set(server.world, seconds() + 3600, {});
    nap.set(player, seconds() + 7200, { dreams: 3 });
    nap.set(player, seconds() + 7200, { dreams: 4 });
    nap.cancel(player, { dreams: 4 });
  });
  server.world.leave(player);
  isBroken = true;
  // `pass` takes milliseconds, `set` seconds. This stops at 0.9 hours, before the fair at 1; the
  // next stops at 1.1 and the last at 2.1, past the nap at 2.
  pass(0.9 * hour);
  expect(told).toEqual([]);
  pass(0.2 * hour);
  expect(told).toEqual(["fair"]);
  isBroken = false;
  pass(hour);
  expect(told.splice(0)).toEqual(["fair", "fair", { name: "slept", count: 1, dreams: 3 }]);
  log.mockRestore();
});

test("a page learns the time before the new day, and when developers set it forward", () => {
  const visitor = server.join("晚霞");
  const hear = () => {
    const said = visitor.hear().filter(([id]) => id === "2.12" || id === "28.29");
    return said.map(([id, body]) => (id === "2.12" ? dayOf((body as netData.stCretCharBase).dwSvrTime) : id));
  };
  hear();
  pass(day);
  expect(hear()).toEqual([today(), "28.29"]);
  server.world.change(() => server.world.letPass(day));
  expect(hear()).toEqual([today()]);
  pass(1000);
  expect(hear()).toEqual([today(), "28.29"]);
});

test("where summer time has ended, noon is still noon, and a client counts the same days of 24 hours as the server", () => {
  liveIn("Europe/Berlin");
  const sunday = new Date(2030, 9, 27);
  expect(startOf(dayOf(sunday.getTime() / 1000), 12)).toBe(sunday.setHours(12) / 1000);
  // Here `day` and `hour` are a date in October and an hour on the clock, and hide the lengths of
  // time with these names.
  for (const [day, hour] of [
    [27, 9],
    [29, 0],
  ]) {
    const passTo = (hour: number, minute = 0) =>
      pass(new Date(2030, 9, day, hour, minute).getTime() - 1000 * seconds());
    passTo(hour);
    const [, body] = server
      .join("晚霞")
      .hear()
      .findLast(([id]) => id === "2.13")!;
    const countDays = () => Math.floor((seconds() - (body as netData.stServerBaseInfo).svropendate) / 86_400) + 1;
    expect(countDays()).toBe(server.world.openDays);
    // The body is still the one from the join. On the 27th, 23:59 is 24 hours and 59 minutes after
    // midnight, so a count from plain midnight would already be a day ahead.
    passTo(23, 59);
    expect(countDays()).toBe(server.world.openDays);
  }
});

test("how far the clock was set forward outlives a restart", async () => {
  const { database, tables, features } = server.world;
  server.world.change(() => server.world.letPass(3 * day));
  const before = today();
  vi.resetModules();
  const { World: Restarted } = await import("./World");
  const clock = await import("./clock");
  // Freshly loaded modules know nothing of the shift, so this clock is at least 3 days behind
  // until a world is constructed on the same database.
  expect(clock.today()).toBeLessThan(before - 2);
  new Restarted(database, tables, features);
  expect(clock.today()).toBe(before);
});
