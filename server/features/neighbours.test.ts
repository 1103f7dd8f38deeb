/*
 * Runs the neighbours, chat and hero features in a test world and looks at what a joining player
 * finds there. The tests move the clock forward with `pass`, then read the power ranking or the
 * messages the player has received. The strangers' strength, their last visit and their remarks
 * are all checked from outside, without touching the feature's own records.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { placeOf, RankKind, ranking, seconds, WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld } from "#test/kit/world";
import { neighbours } from "./neighbours";
import { role } from "./role";
import { chat } from "./social/chat";

startScreens();
const { day } = inMs;
const server = joinWorld(role, ...heroFeatures, neighbours, chat);

test("a new world has people in it, once, who can fight", () => {
  const strongest = () => ranking(server.world, RankKind.POWER).map(({ role }) => server.world.player(role)!);
  server.join("晚霞");
  expect(strongest().map(({ role }) => role.name)).toHaveLength(40);
  const [best] = strongest();
  expect(best).toMatchObject({ role: { name: "s1.云中鹤", account: "" } });
  // The ranking runs from strongest to weakest, so the last entry is the weakest neighbour.
  expect(best.level).toBeGreaterThan(strongest().at(-1)!.level + 10);
  expect(best.heroes.all).toHaveLength(6);
  expect(placeOf(best, RankKind.TOWER)).toBe(1);
});

test("whoever comes back after a week finds people who were there today", () => {
  pass(7 * day);
  server.join("晚霞");
  const others = ranking(server.world, RankKind.POWER).map(({ role }) => server.world.player(role)!.role);
  // `seen` is in seconds and `day` in milliseconds, hence the division.
  expect(Math.min(...others.map(({ seen }) => seen))).toBeGreaterThan(seconds() - day / 1000);
});

test("who comes finds what they have talked about, and something new later", () => {
  const read = (name: string) => {
    const told = server
      .join(name)
      .hear()
      .find(([id]) => id === "2.76")!;
    return (told[1] as netData.pbSendChatCacheToPlayer).chatmsgs.map(({ szChatMsg }) => szChatMsg);
  };
  const first = read("晚霞");
  pass(day);
  const later = read("远山");
  // With no remarks told yet, the first batch runs up to max(0 + 1, 8) = 8.
  expect(first).toHaveLength(8);
  expect(later.length).toBeGreaterThan(8);
  expect(new Set(later).size).toBe(later.length);
});

test("who speaks is greeted once, and somebody says something while he is there", () => {
  const friend = server.join("晚霞");
  server.change(() => friend.player.wallet.set(WealthType.LEVEL, 10));
  const hear = () => friend.hear().flatMap(([id, line]) => (id === "2.9" ? (line as netData.stCretChat).szName : []));
  const speak = () => {
    friend.ask("2.9", { btChatType: 7, szChatMsg: "大家好" });
    pass(60_000);
    return hear().length;
  };
  // Drops whatever came on joining, so that the counts below start at nothing.
  hear();
  // The first minute brings his own line and the greeting after 15 seconds, the second only his
  // own line.
  expect([speak(), speak()]).toEqual([2, 1]);
  pass(10 * 60_000);
  expect(hear()).not.toHaveLength(0);
});
