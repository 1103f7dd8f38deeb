import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { appointment, dayOf, feature, type Player, seconds, today, type World } from "#server/feature";
import { role } from "#server/features/role";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";

const hour = 3_600_000;

declare global {
  interface Deeds {
    slept: { dreams: number };
  }
}

const told: unknown[] = [];
const nap = appointment("nap", (player: Player, { dreams }: { dreams: number }) => player.did("slept", 1, { dreams }));
const fair = appointment("fair", (_: World, { fails }: { fails: boolean }) => {
  told.push("fair");
  if (fails) throw new Error("rain");
});
const diary = feature({
  midnight: player => void told.push(player.role.name),
  newDay: ({ openDays }) => void told.push(openDays),
  hears(_, deed) {
    if (deed.name === "slept") told.push(deed);
  },
});

startScreens();
const server = joinWorld(role, diary);

beforeEach(() => {
  // the day begins, when a test before has set the clock forward: that never goes back
  pass(1000);
  told.length = 0;
});

test("a week goes by on both sides, with every midnight", () => {
  const before = [world.data.srvSysSec, seconds(), today()];
  const { openDays } = server.world;
  pass(7 * day);
  expect([world.data.srvSysSec - before[0], seconds() - before[1], today() - before[2]]).toEqual([
    expect.closeTo(604_800, -1),
    604_800,
    7,
  ]);
  const days = [1, 2, 3, 4, 5, 6, 7].map(passed => openDays + passed);
  expect(told.splice(0)).toEqual(days.flatMap(number => [number, "s1.晨星"]));
});

test("what was arranged happens at its time, also for those who are away, and a failure holds nobody up", () => {
  const log = console.error;
  console.error = () => {};
  const { player } = server.join("晚霞");
  server.change(() => {
    fair.set(server.world, seconds() + 3600, { fails: true });
    nap.set(player, seconds() + 7200, { dreams: 3 });
    nap.set(player, seconds() + 7200, { dreams: 4 });
    nap.cancel(player, { dreams: 4 });
  });
  server.world.leave(player);
  pass(0.9 * hour);
  expect(told).toEqual([]);
  pass(2 * hour);
  expect(told.splice(0)).toEqual(["fair", { name: "slept", count: 1, dreams: 3 }]);
  console.error = log;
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

test("how far the clock was set forward outlives a restart", async () => {
  const { database, tables, features } = server.world;
  server.world.change(() => server.world.letPass(3 * day));
  const before = today();
  vi.resetModules();
  const { World: Restarted } = await import("./World");
  const clock = await import("./clock");
  expect(clock.today()).toBeLessThan(before - 2);
  new Restarted(database, tables, features);
  expect(clock.today()).toBe(before);
});
