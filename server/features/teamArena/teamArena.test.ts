/*
 * Plays the team arena from outside: players of a joined world send requests, and the tests
 * compare the codes and messages that come back. Before each test two players are made strong
 * enough to be admitted. Time is moved by hand, because a season's first day only forms teams and
 * fights start on the second. Where play would take too long, tests write points, fights or
 * challenges directly inside world.change.
 */
import { beforeEach, expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { seconds, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { arena } from "../arena/arena";
import { setPoints as setArenaPoints } from "../arena/season";
import { inWeek } from "../contests/timetable";
import { neighbours } from "../neighbours";
import { replays } from "../replays/replays";
import { keepFriendship } from "../social/friendships";
import { seasonOf, setPoints } from "./points";
import { teamArena } from "./teamArena";

/**
 * The place in the list is the kind of the request: MAIN is 0, INVITE 8, DETAIL 12. Gaps stand for
 * kinds that no test sends.
 */
const [MAIN, TOP, RECORD, RANK, TEAM, AGREE, REJECT, , INVITE, , MATCH, FIGHT, DETAIL] = Array(13).keys();
/**
 * Goes on from 13, so PRIZE is 17 and, after a gap, FRIEND 19.
 */
const [QUIT, APPOINT, LOCK, REMATCH, PRIZE, , FRIEND] = Array.from({ length: 7 }, (_, kind) => 13 + kind);
const REPLAY = 1;
const ROBOT = -1;
const { hour } = inSeconds;

startScreens();
const server = joinWorld(...heroFeatures, neighbours, arena, replays, teamArena);
const { world } = server;
/** To an hour of the second week. */
const goTo = (weekday: number, at = 1) => pass((inWeek(world, 1, weekday, at) - seconds()) * 1000);
// The first day, on which teams form. Tests that fight go on to day 2 themselves.
goTo(1, 10);

let one: Neighbour;
let other: Neighbour;

type Answers = { [Id in keyof netData.Answers]: netData.Answers[Id] };
/** What somebody has heard, the last message of each id. */
const hear = (who = one) => Object.fromEntries(who.hear()) as Answers;
/**
 * Empties what was heard before, so that the result holds only what this request caused.
 */
const ask = (eType: number, parm1 = 0, parm2 = 0, who = one) => {
  who.hear();
  who.ask("31.140", { eType, parm1, parm2 });
  return hear(who);
};
const codeOf = (...request: Parameters<typeof ask>) => ask(...request)["2.6"].code;

/**
 * Level 40 is just enough, as the first test shows with 39, and the arena points give a place that
 * is high enough.
 */
function strengthen({ player }: Neighbour): void {
  player.wallet.set(WealthType.LEVEL, 40);
  setLineUp(player, 1, [70307, 30407, 10205, 30607], { lev: 100 });
  setArenaPoints(world, player.id, 1300);
}

beforeEach(() => {
  [one, other] = ["晚霞", "朝露"].map(name => server.join(name));
  world.change(() => [one, other].forEach(strengthen));
});

test("who is too young or stands too low in the arena is told so", () => {
  world.change(() => one.player.wallet.set(WealthType.LEVEL, 39));
  expect(codeOf(MAIN)).toBe(2);
  expect(codeOf(MAIN, 0, 0, server.join("新人"))).toBe(2);
  // Without arena points he keeps his level but loses the place he needs, which has a code of its
  // own.
  world.change(() => setArenaPoints(world, other.player.id, 0));
  expect(codeOf(MAIN, 0, 0, other)).toBe(4);
});

test("robots and neighbours join at once, and somebody has invited the player himself", () => {
  // At his first join he was still too weak to be greeted with the page, so he leaves and comes
  // back strengthened.
  world.leave(one.player);
  one = server.join("晚霞");
  const greeting = hear();
  expect(greeting["31.141"]).toMatchObject({ rType: 1, playTimes: 0, limitVal: 30, invs: 1, otherInfo: null });
  const [host] = greeting["31.156"].invites;
  // not neighbours only
  setChance(() => 0.99);
  const { recommends, invites } = ask(TEAM)["31.146"];
  expect([invites[0].onlyId, recommends.length]).toEqual([host.onlyId, 8]);
  const { "2.6": result, "31.141": page } = ask(AGREE, host.onlyId, host.svrPlantId);
  // The inviter leads the team, therefore the host shows power 1.
  expect([result.code, page.otherInfo!.szName, page.otherInfo!.power]).toEqual([0, host.szName, 1]);
  // Only the leader may appoint (16). Quitting works once (20), then there is no mate (17), and
  // the host's invitation went when it was accepted (28).
  expect([codeOf(APPOINT), codeOf(QUIT), codeOf(QUIT), codeOf(AGREE, host.onlyId, 1)]).toEqual([16, 20, 17, 28]);
  const robot = recommends.find(({ svrPlantId }) => svrPlantId === ROBOT)!;
  expect(ask(INVITE, robot.onlyId, ROBOT)["31.141"].otherInfo!.onlyId).toBe(robot.onlyId);
  // He has the robot as his mate by now, so a second one is refused.
  expect(codeOf(INVITE, 902_001, ROBOT)).toBe(21);
  const { "2.6": appointed, "31.141": led } = ask(APPOINT);
  // The robot leads after the appointment, so the player can't appoint again.
  expect([appointed.code, led.otherInfo!.power, codeOf(APPOINT)]).toEqual([18, 1, 16]);
});

test("players ask each other, and one answer ends all other invitations", () => {
  const [id, friend] = [one.player.id, other.player.id];
  expect(codeOf(FRIEND, friend)).toBe(35);
  world.change(() => keepFriendship(one.player, friend));
  // The first request is delivered, the second finds the invitation still waiting.
  expect([codeOf(FRIEND, friend), codeOf(FRIEND, friend)]).toEqual([27, 26]);
  const invitation = hear(other)["31.156"];
  // 3 marks an invitation from a friend, and the newest stands last.
  expect([invitation.inv, invitation.invites.at(-1)!.onlyId]).toEqual([3, id]);
  expect(ask(REJECT, id, 1, other)["31.156"].invites.some(({ onlyId }) => onlyId === id)).toBe(false);
  // The rejected invitation can't be accepted any more; a new one can.
  expect([codeOf(AGREE, id, 1, other), codeOf(INVITE, friend, 1), codeOf(AGREE, id, 1, other)]).toEqual([28, 27, 0]);
  expect([hear()["31.141"].otherInfo!.onlyId, ask(MAIN, 0, 0, other)["31.141"].invs]).toEqual([friend, 0]);
  const third = server.join("夜雨");
  world.change(() => strengthen(third));
  // 24 means that the friend has a mate already, 33 that nobody has this number.
  expect([codeOf(INVITE, friend, 1, third), codeOf(INVITE, 99_999, 1, third)]).toEqual([24, 33]);
  // So many points lift him more than two tiers above the robot he asks next.
  world.change(() => setPoints(third.player, 2800));
  expect(codeOf(INVITE, 902_001, ROBOT, third)).toBe(25);
});

test("others are found by a part of their names", () => {
  const search = (szName: string) => {
    one.hear();
    one.ask("31.157", { szName });
    return hear();
  };
  // Names carry a prefix, which a search by a part of the name gets past.
  expect(search("朝")["31.156"]).toMatchObject({ inv: 2, invites: [{ szName: "s1.朝露" }] });
  expect(search("琴师")["31.156"].invites.every(({ svrPlantId }) => svrPlantId === ROBOT)).toBe(true);
  // His own name, a name that nobody has and a blank one all end in the same refusal.
  for (const name of ["晚霞", "没有这个人", " "]) expect(search(name)["2.6"].code).toBe(33);
});

test("a team meets three opponents in the order that it wants, and two victories decide", () => {
  expect(codeOf(MATCH)).toBe(5);
  goTo(2);
  ask(INVITE, other.player.id, 1);
  ask(AGREE, one.player.id, 1, other);
  // No opponents have been looked for yet, so there is nothing to take, fight or replace.
  expect([codeOf(LOCK), codeOf(FIGHT), codeOf(REMATCH)]).toEqual([9, 9, 9]);
  const found = ask(MATCH)["31.147"];
  const ids = ({ leftInfos, rightInfos }: typeof found) => [...leftInfos, ...rightInfos].map(({ onlyId }) => onlyId);
  expect([new Set(ids(found)).size, found.doVal]).toEqual([6, 0]);
  // Asking again doesn't draw anew; otherwise the limit on rematches could be passed by.
  expect(ask(MATCH)["31.147"]).toEqual(found);
  const again = ask(REMATCH)["31.147"];
  // The last rivals are left out of the new search, so the first one must differ.
  expect([again.doVal, again.rightInfos[0].onlyId !== found.rightInfos[0].onlyId]).toEqual([1, true]);
  // Three rematches are allowed, the fourth is refused.
  expect([ask(REMATCH)["31.147"].doVal, ask(REMATCH)["31.147"].doVal, codeOf(REMATCH)]).toEqual([2, 3, 13]);
  // Opponents who were found have to be taken with LOCK before the fight.
  expect(codeOf(FIGHT)).toBe(9);

  const { teamId, leftInfos, rightInfos } = ask(LOCK)["31.148"];
  const hidden = rightInfos.filter(({ hide }) => hide);
  // Who hides shows a name at most, and a robot no info at all; both count as no heroes.
  expect([hidden.length, hidden[0].info?.fightobjs.length ?? 0]).toEqual([1, 0]);
  const order = leftInfos.map(({ mixonlyid }) => mixonlyid).reverse();
  const arrange = (line: number[]) => {
    one.ask("31.149", { teamId, leftInfos: line });
    return hear();
  };
  expect(arrange(order)["31.148"].leftInfos.map(({ mixonlyid }) => mixonlyid)).toEqual(order);
  // One too few, one twice, and one who isn't in the team: each must be refused.
  for (const forged of [order.slice(1), [order[0], order[0], order[1]], [...order.slice(1), 902_060]])
    expect(arrange(forged)["2.6"].code).toBe(3);

  one.hear();
  one.ask("31.140", { eType: FIGHT });
  // Read as a list, because hear keeps only the last message of each id and three battles arrive
  // under the same one.
  const told = one.hear() as [keyof Answers, Answers["31.150"]][];
  const battles = told.filter(([id]) => id === "31.150").map(([, battle]) => battle);
  expect(battles.map(({ bEnd }) => bEnd)).toEqual([false, false, true]);
  const wins = battles.filter(({ result }) => result!.win).length;
  expect(battles[2].bWin).toBe(wins >= 2);
  // From 0 points a victory brings 24, while a defeat can't go below 0.
  const points = battles[2].bWin ? 24 : 0;
  // The mate didn't ask for the fight, yet it costs him a challenge and moves his points as well.
  for (const who of [one, other])
    expect(ask(MAIN, 0, 0, who)["31.141"]).toMatchObject({ limitVal: 29, playTimes: 1, myInfo: { playVal: points } });

  const [record] = ask(RECORD, 0, 0, other)["31.144"].infos;
  expect([record.bWin, record.pVal, record.playVal]).toEqual([wins >= 2, 0, points]);
  expect(record.leftInfos.map(({ onlyId }) => Math.abs(onlyId))).toEqual(order);
  // Even in the mate's record the one who started the fight is marked.
  expect(record.leftInfos.filter(({ initiator }) => initiator).map(({ onlyId }) => onlyId)).toEqual([one.player.id]);
  const details = ask(DETAIL, record.teamId, record.nIndex, other)["31.145"].infos;
  expect(details.map(({ winSide }) => winSide === 0)).toEqual(battles.map(({ result }) => result!.win));
  // The number in the details must lead to the very battle that was sent during the fight.
  one.ask("2.70", { opttype: REPLAY, recordindex: details[0].fightId });
  expect(hear()["2.72"].fightrecord).toEqual(battles[0].result);
});

test("challenges come back one by one, and a mate needs one too", () => {
  goTo(2);
  const fight = () => [MATCH, LOCK, FIGHT].map(step => ask(step)).at(-1)!["31.141"];
  expect(fight()).toMatchObject({ limitVal: 29, downSec: 2 * hour });
  pass(1.5 * hour * 1000);
  // Half an hour of the first challenge was left and two hours came on top: 2.5 hours missing
  // count as two challenges, the next one due in 0.5.
  expect(fight()).toMatchObject({ limitVal: 28, downSec: 0.5 * hour });
  pass(hour * 1000);
  // An hour later 1.5 hours are missing, which is one challenge.
  expect(ask(MAIN)["31.141"]).toMatchObject({ limitVal: 29, downSec: 1.5 * hour });
  ask(INVITE, other.player.id, 1);
  ask(AGREE, one.player.id, 1, other);
  // 60 hours at two hours each use up all 30 challenges of the mate, though the player himself has
  // some left.
  world.change(() => (seasonOf(other.player).fullAt = seconds() + 60 * hour));
  expect(codeOf(MATCH)).toBe(8);
});

test("chests are paid in their order, and the season by places", () => {
  goTo(2);
  expect(codeOf(PRIZE)).toBe(29);
  world.change(() => {
    seasonOf(one.player).fights = 20;
    setPoints(one.player, 5000);
    setPoints(other.player, 700);
  });
  // Twenty fights are enough for two chests; the request after them is refused like the one before
  // any fight.
  expect([codeOf(PRIZE), ask(MAIN)["31.141"].playLog, codeOf(PRIZE), codeOf(PRIZE)]).toEqual([30, 2, 30, 29]);
  const { rankInfo, myInfo, myRankPer } = ask(RANK)["31.143"];
  expect([rankInfo[0].onlyId, myInfo!.rank, myRankPer]).toEqual([one.player.id, 1, 1]);
  expect(ask(TOP)["31.142"].rankInfo.map(({ onlyId }) => onlyId)).toEqual([one.player.id, 902_060, 902_059]);
  // Leads from the second day past the end of the season into the next one.
  pass(6 * day);
  const letters = [one, other, server].map(({ player }) => mailbox.of(player).letters);
  const texts = letters.map(all => all.filter(({ title }) => title === "组队竞技赛季奖励").map(({ text }) => text));
  // The third never fought and gets no letter, so his text is undefined.
  expect(texts.map(([text]) => text?.match(/（.*）/)?.[0])).toEqual(["（前1%）", "（前50%）", undefined]);
  // half of the points stays, and teams are formed anew
  expect(ask(MAIN)["31.141"]).toMatchObject({ rType: 1, playTimes: 0, playLog: 0, myInfo: { playVal: 2500, rank: 0 } });
});
