/*
 * Takes a player through the arena: he saves a line-up, wins a place, opens a chest, worships and
 * watches the replay of a fight. The second test goes on from the page and the place that the
 * first one left. An attack on him can't be tapped on his own page, so it is fought on the server.
 */
import { expect, test } from "vitest";
import { placeOf, RankKind, WealthType } from "#server/feature";
import { conclude, GROUND, seasonOf } from "#server/features/arena/fights";
import { keepMeeting, meet } from "#server/features/contests/fights";
import { RoadWorld } from "#test/kit/road";

const road = await RoadWorld.open();
const game = await road.visit();
await game.begin();
const { world } = await road.game;
const [player] = world.online;
world.change(() => player.wallet.set(WealthType.LEVEL, 10));

/** The weakest robot. */
const ROBOT = -900_001;

test("a player sets his line-up, beats an opponent and rises", async () => {
  // the arena stands further to the right
  await game.drag("imgPractice", "imgPalace");
  await game.tap("imgArena");
  await game.see("btnDef");
  // Zero means that he has no place yet, so any number above it after the fight shows that he
  // entered the ranking.
  expect(placeOf(player, RankKind.ARENA)).toBe(0);
  await game.tap("btnDef");
  await game.tap("btnAuto");
  await game.tap("btnSave");
  await game.tap("btnClose");
  await game.tap("btnCha");
  await game.tap("btnSkip");
  await game.tap("btnReturnArena");
  expect(placeOf(player, RankKind.ARENA)).toBeGreaterThan(0);
});

test("he opens a chest, worships the first, and watches an attack on himself", async () => {
  world.change(() => {
    seasonOf(player).fights = 50;
    // The robot comes first and is the attacker, so a winner of 0 means that the attack succeeded.
    const sides = [ROBOT, player.id] as const;
    const meeting = meet({ world, insid: GROUND, sides });
    conclude(world, sides, keepMeeting(world, meeting), meeting.winner === 0);
  });
  // The fight and the count of 50 came about on the server, behind the page's back, so it has to
  // ask again before it is used.
  await game.tap("btnRefresh");
  await game.tap("btnRwd");
  await game.tap("btnConfirm");
  expect(seasonOf(player).chest).toBe(1);
  await game.tap("btnWorship");
  await game.tap("btnWorship0");
  await expect.poll(async () => (await game.see("labWorship0")).text).toBe("1");
  await game.tap({ in: "大神榜", name: "btnClose" });
  await game.tap("btnRecord");
  await game.tap("btnLook");
  await game.tap("btnSkip");
  // The button is back once the replay has been left, which shows that the record was found and
  // played to its end.
  await game.see("btnLook");
  expect(game.errors).toEqual([]);
});
