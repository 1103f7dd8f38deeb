/*
 * Plays the kings' road as a client would: requests go out under "31.71", and the tests compare
 * the messages that come back, wallets, letters and shared world state. What no request can set up
 * quickly, such as a high standing, is written directly inside world.change. Time moves only
 * through pass, which brings new days and season ends. Fights have no fixed outcome here, so
 * expectations are drawn from the result where it matters.
 */
import { beforeEach, expect, test } from "vitest";
import { emDuanweiRet as codes, stReturnDuanweiUIData as kinds } from "#messages/codes";
import { findFight } from "#server/battle/battles";
import { WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { lineUpsOf } from "../heroes/formations";
import { titles } from "../looks/titles";
import { role } from "../role";
import { chat } from "../social/chat";
import { kingsRoad } from "./kingsRoad";
import { startAt } from "./points";
import { LINE_UP, placeIn, roadOf, setStanding, strangerPlaces, tiersOf } from "./roads";

/**
 * As long as a season, so passing it once crosses exactly one season end.
 */
const fortnight = 14 * day;
const WORLD = 7;

startScreens();
const server = joinWorld(role, ...heroFeatures, titles, chat, kingsRoad);
const { world } = server;
pass(7 * day);

/**
 * A test that joins again replaces one, but player stays the object of the first join; after that,
 * go through one.player.
 */
let one: Neighbour;
let player: Neighbour["player"];

type Answers = { [Id in keyof netData.Answers]: netData.Answers[Id] };
/**
 * The last message of each name wins. The type claims that every message is there, so one that
 * didn't arrive is undefined at run time, which codeOf allows for with its question mark.
 */
const hear = (who = one) => Object.fromEntries(who.hear()) as Answers;
const ask = (eType: number, parm = 0, tarUllonlyId = 0, who = one) => {
  // Drops what was heard earlier, so that the result holds only what this request has caused.
  who.hear();
  who.ask("31.71", { eType, parm, tarUllonlyId });
  return hear(who);
};
const codeOf = (...request: Parameters<typeof ask>) => ask(...request)["2.6"]?.code;

/**
 * Level and line-up are what the first test shows to be needed: without the former UI_MAIN is
 * refused, without the latter UI_MATCH.
 */
function enlist({ player }: Neighbour, lev = 200): void {
  player.wallet.set(WealthType.LEVEL, 40);
  setLineUp(player, LINE_UP, [10305, 20405, 30505, 40605, 50305, 60305], { lev, insqua: 3 });
}

beforeEach(() => {
  one = server.join("晚霞");
  player = one.player;
  world.change(() => enlist(one));
});

test("who is too young or has no line-up finds nobody, and loses no match", () => {
  expect(codeOf(kinds.UI_MAIN, 0, 0, server.join("新人"))).toBe(codes.EC_FUNC);
  world.change(() => void lineUpsOf(player)[LINE_UP].heroes.splice(0));
  expect(codeOf(kinds.UI_MATCH)).toBe(codes.EC_DST_FOAMATION);
  expect(ask(kinds.UI_MAIN)["31.72"]).toMatchObject({ nMatchVal: 0, dwIndex: 1, seasonIndex: 1, nBuyVal: 0 });
});

test("an opponent costs one match, waits also for who comes back, and is fought once", () => {
  // The opponent is a robot with a negative id or somebody whose details come along, hence the
  // either-or check.
  const { dstDwId, dstRobotId, dstInfo } = ask(kinds.UI_MATCH)["31.73"];
  expect([dstDwId, dstRobotId < 0 || dstInfo !== null]).toEqual([1, true]);
  // Asking again returns the waiting opponent, so the count of used matches stays at 1.
  const again = ask(kinds.UI_MATCH);
  expect(again["31.73"]).toMatchObject({ dstRobotId, dstDwId });
  expect(ask(kinds.UI_MAIN)["31.72"].nMatchVal).toBe(1);
  // Joining again makes the feature's enter send the waiting opponent without a request.
  expect(hear(server.join("晚霞"))["31.73"]).toMatchObject({ dstRobotId, IsQueryMatch: false });

  one = server.join("晚霞");
  const { "31.74": result, "31.72": summary } = ask(kinds.UI_BATTLE);
  // From 0 points a win gives 25. A loss leaves 0, because at the floor of a tier only the buffer
  // shrinks.
  expect(result).toMatchObject({ oldId: 1, newId: 1, oldVal: 0, newVal: result.fightresult!.win ? 25 : 0 });
  expect([summary.dwVal, one.player.wallet.get(WealthType.KR_RANK)]).toEqual([
    result.newVal,
    result.prizes[0].itemcount,
  ]);
  expect(one.player.wallet.get(WealthType.VCT_DWR)).toBe(Number(result.fightresult!.win));
  // The fight has used up the opponent, so a second one has nobody to meet.
  expect(codeOf(kinds.UI_BATTLE)).toBe(codes.EC_NO_DST);
});

test("another player of this world is met before all others", () => {
  const other = server.join("朝露");
  // The line-up alone isn't enough: roadOf starts his season and enters him in the ranking, with
  // his points plus one as the value.
  world.change(() => {
    enlist(other);
    roadOf(other.player);
  });
  expect(ask(kinds.UI_MATCH)["31.73"].dstInfo?.simpleinfo?.onlyId).toBe(other.player.id);
  ask(kinds.UI_BATTLE);
  expect(ask(kinds.UI_MATCH)["31.73"].dstInfo?.simpleinfo?.onlyId).not.toBe(other.player.id);
});

test("further matches cost ingots, and more of them a VIP level; a new day brings all back", () => {
  // The first try fails for want of ingots; two purchases then take 50 of the 1000. The third
  // meets the VIP limit and costs nothing, which the 950 proves.
  expect(codeOf(kinds.UI_BUY)).toBe(codes.EC_RES);
  world.change(() => player.wallet.set(WealthType.YB, 1000));
  for (const count of [1, 2]) expect(ask(kinds.UI_BUY)["2.6"]).toMatchObject({ code: codes.EC_BUY_SUCC, parm1: count });
  expect([codeOf(kinds.UI_BUY), player.wallet.get(WealthType.YB)]).toEqual([codes.EC_BUY_VIP, 950]);
  world.change(() => {
    player.vipLevel = 15;
  });
  expect(codeOf(kinds.UI_BUY)).toBe(codes.EC_BUY_SUCC);
  // Each match must also be fought, since a waiting opponent would be handed out again without
  // using up a match.
  for (let match = 0; match < 13; match++) {
    ask(kinds.UI_MATCH);
    ask(kinds.UI_BATTLE);
  }
  expect(codeOf(kinds.UI_MATCH)).toBe(codes.EC_NOMORE_MATCH);
  pass(day);
  expect(ask(kinds.UI_MAIN)["31.72"]).toMatchObject({ nMatchVal: 0, nBuyVal: 0 });
});

test("first prizes are claimed one by one, each once", () => {
  // At tier 2 with nothing claimed, tiers 1 and 2 are open. After both, the slice from 2 to 2 is
  // empty and the claim is refused.
  world.change(() => setStanding(player, startAt(tiersOf(world), 2)));
  for (const firstPrize of [1, 2]) expect(ask(kinds.UI_FIRST_PRIZE)["31.76"].firstPrize).toBe(firstPrize);
  expect(codeOf(kinds.UI_FIRST_PRIZE)).toBe(codes.EC_FIRST);
  expect(player.wallet.get(WealthType.KR_RANK)).toBe(70);
});

test("at the end of a season come prizes, leaders and a lower tier, also for who is away", () => {
  // This player is offline when the season ends, to show that prizes and the fall don't depend on
  // being there.
  const away = server.join("朝露");
  // The fights are set by hand because the end of a season passes over players who haven't fought.
  // With 9000 points the player is meant to lead the strangers too.
  world.change(() => {
    enlist(away);
    setStanding(away.player, startAt(tiersOf(world), 9));
    roadOf(away.player).feats.fights = 1;
    setStanding(player, { ...startAt(tiersOf(world), 16), points: 9000 });
    Object.assign(roadOf(player).feats, { fights: 1, mostTier: 16 });
  });
  world.leave(away.player);
  // Clears earlier messages, so the summary read below is one sent by the turn of the season.
  one.hear();
  pass(fortnight);
  // Tier 16 less a fall of 2 gives 14, while nOldMaxId keeps the best tier of the season before.
  expect(hear()["31.72"]).toMatchObject({ seasonIndex: 2, dwIndex: 14, nOldMaxId: 16, firstPrize: 0 });
  const letters = [player, away.player].map(who => mailbox.seenOf(who).letters.at(-1)!.text);
  expect(letters).toEqual([expect.stringContaining("排名第1名"), expect.stringContaining("校尉三阶")]);
  const { infos } = ask(kinds.UI_TOPRANK, 1)["31.80"];
  expect([infos.length, infos[0].szName]).toEqual([6, player.role.name]);
  // The fall is worked out when roadOf first sees the new season, here for the absent player: 9
  // less 2 is 7.
  world.change(() => expect(roadOf(world.player(away.player.id)!).standing.tier).toBe(7));
  // Seasons count from 1 in requests. The second has begun, but without a fight in it there is no
  // record to show.
  expect(ask(kinds.UI_SEASON_LOG, 1, player.id)["31.77"].info).toMatchObject({ nRank: 1, DwId: 16, dwVal: 9000 });
  expect(ask(kinds.UI_SEASON_LOG, 2, player.id)["31.77"].info).toBeNull();
});

test("a record is shared with those who hear its player, and they can read it", () => {
  const other = server.join("朝露");
  world.change(() => enlist(other));
  // Without a fight there is nothing to share yet.
  expect(codeOf(kinds.UI_DOSHARE, WORLD)).toBe(codes.EC_JOIN);
  ask(kinds.UI_MATCH);
  ask(kinds.UI_BATTLE);
  other.hear();
  ask(kinds.UI_DOSHARE, WORLD);
  const { tarUllonlyId, shareType } = hear(other)["2.75"];
  expect([tarUllonlyId, shareType]).toEqual([player.id, WORLD]);
  // Season 0 asks for the sum of all seasons, here the single fight above.
  expect(ask(kinds.UI_SHARE, 0, tarUllonlyId, other)["31.77"].info).toMatchObject({ PlayCount: 1 });
  expect(codeOf(kinds.UI_DOSHARE, 999)).toBeDefined();
});

test("duels of the player and of the masters can be looked at and watched", () => {
  ask(kinds.UI_MATCH);
  ask(kinds.UI_BATTLE);
  const [own] = ask(kinds.UI_BATTLE_P_LOG)["31.78"].info;
  expect(own.left?.szName).toBe(player.role.name);
  const masters = ask(kinds.UI_BATTLE_M_LOG)["31.78"].info;
  expect(masters.length).toBeGreaterThan(3);
  // The same request opens both kinds of duel. Six fighters on the left match the six places that
  // enlist fills.
  for (const { fightId } of [own, masters[0]]) {
    const { fightindex, leftPlayer } = ask(kinds.UI_BATTLE_BRIEFING, fightId)["31.79"].briefinginfo!;
    expect([findFight(world, fightindex)?.insid, leftPlayer!.fightobjs.length]).toEqual([20_024, 6]);
  }
});

test("players of other servers climb in the course of a season", () => {
  // In the first season strangers start at 0.35 of the points their power leads to and reach the
  // whole after ten days, so their points must grow until then.
  const first = (): number => strangerPlaces(world)[0].points;
  const before = first();
  pass(3 * day);
  expect(first()).toBeGreaterThan(before);
  // placeIn calls roadOf, which may write a new road, so it runs inside a change.
  world.change(() => expect(placeIn(world, player.id).place).toBeGreaterThan(20));
});
