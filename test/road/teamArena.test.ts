/*
 * Plays the team arena from finding a mate to the points, then passes a recorded fight from one
 * player to another. The first test prepares level, points and a possible mate on the server and
 * does the rest on the page. The second puts a fight straight into the list of replays, and a
 * second page opens it from the chat.
 */
import { expect, test } from "vitest";
import { ExpectedTeams } from "#server/battle/expected";
import { WealthType } from "#server/feature";
import { setPoints } from "#server/features/arena/season";
import { fightsOf, listFight } from "#server/features/contests/briefings";
import { keepMeeting, meet } from "#server/features/contests/fights";
import { enlist } from "#server/features/neighbours";
import { GROUND, REPLAYS } from "#server/features/social/duels";
import { pointsOf, seasonOf } from "#server/features/teamArena/points";
import type { GameAction } from "#sys/Managers/Others/GameAction";
import type { SysRef } from "#sys/SysRef";
import { RoadWorld } from "#test/kit/road";

// the second day of the second week, when the race has begun
const road = await RoadWorld.open({ days: 8 });
const { world } = await road.game;
const game = await road.visit();
await game.begin();
const [player] = world.online;

test("a player finds a mate, changes the order, wins, and sees his tier", async () => {
  world.change(() => {
    player.wallet.set(WealthType.LEVEL, 40);
    setPoints(world, player.id, 1300);
    enlist(player, 300_000, ExpectedTeams.of(world.tables));
  });
  // The page has to take in the new level before its windows are opened.
  await game.reachLevel(40);
  // Opens the arena through the page's own manager instead of by way of the main screen.
  await game.page.evaluate(() => {
    const managers = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.SysRef") as unknown as typeof SysRef;
    managers.arenaManager.openMe();
  });
  // the arena tells him his place, without which he can't take part
  await game.tap("btnRefresh");
  await game.page.evaluate(() => {
    const actions = globalThis.classes!("gamePlay.proxys.renderImpl.sysImple.Managers.Others.GameAction");
    (actions as unknown as typeof GameAction).doAction(139);
  });
  await game.tap("btnMyRace");
  await game.type("inputName", "王二牛");
  await game.tap("btnAdd");
  await game.tap({ in: "王二牛", name: "btnInvite" });
  await game.see("btnMatch");
  await game.tap("btnMatch");
  await game.see("btnSure");
  await game.tap("btnSure");
  await game.see("btnChlg2");
  // The match exists from here on. The old order is kept to say what the drag must make of it.
  const [first, second, third] = seasonOf(player).match!.line;
  await game.drag({ in: "王二牛", name: "imgZhenfa" }, "labName1");
  // The first two change places and the third stays.
  await expect.poll(() => seasonOf(player).match!.line).toEqual([second, first, third]);
  await game.tap("btnChlg2");
  // One fight for each place in the line.
  await game.skipFights(3);
  expect((await game.see("labCurPoitns")).text).toBe("段位积分：24");
  // The page and the server must agree on the points.
  expect(pointsOf(world, player.id)).toBe(24);
  await game.tap("btnConfirm");
  expect(game.errors).toEqual([]);
});

test("he likes, collects and shares a fight, and a friend watches it from the chat", async () => {
  const { id, role } = player;
  world.change(() => {
    const sides = [id, world.playerNamed("s1.云中鹤")!.id] as const;
    // From the inside out: the fight is held, kept, and then listed among the replays with its two
    // sides.
    listFight(world, { fight: keepMeeting(world, meet({ world, insid: GROUND, sides })), kind: REPLAYS, sides });
  });
  await game.tap("btnClose");
  await game.tap("btnVideo");
  // Rows are told apart by the player's name, since their buttons are named alike.
  const onRow = (name: string) => ({ in: role.name, name });
  await game.tap(onRow("btnLike"));
  await expect.poll(async () => (await game.see(onRow("like"))).text).toBe("1");
  await game.tap(onRow("btnCollect"));
  await game.tap(onRow("btnShare"));
  await game.tap("btnjob1");
  await expect.poll(async () => (await game.see(onRow("share"))).text).toBe("1");
  // The friend enters after the fight was shared, so the chat must also show him what was said
  // before he came.
  const friend = await road.visit();
  await friend.begin();
  await friend.tap("btnChat");
  await friend.see("inputWords");
  await friend.tapLink("录像馆", "btnSpeed");
  await friend.endBattle();
  await friend.see("inputWords");
  // One view, the friend's, and one share have been counted on the server.
  expect(fightsOf(world, REPLAYS)[0]).toMatchObject({ replaycount: 1, sharecount: 1 });
  expect([game.errors, friend.errors]).toEqual([[], []]);
});
