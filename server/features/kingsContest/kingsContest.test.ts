/*
 * Drives the contest through one server world that all tests share, with time moved by hand
 * instead of waiting. A neighbour sends requests and hears messages, and the helpers stand on each
 * other: send wraps a request, ask and codeOf wrap send, and prepare saves first teams, then
 * skills. Only after prepare can a match be sought, so fight relies on it. Since world and clock
 * are shared, tests set the points and levels they depend on and move time only forward.
 */
import { beforeEach, expect, test } from "vitest";
import { gradesOf } from "#client/gamePlay/rules/kingsContest";
import { pbQueryDoZhuwangzhengbaCmd as kinds } from "#messages/codes";
import { findFight } from "#server/battle/battles";
import { seconds, WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { strangerOf, strangersOf } from "../contests/strangers";
import { inWeek } from "../contests/timetable";
import { codes } from "./codes";
import { kingsContest } from "./kingsContest";
import { clock } from "./season";
import { ownTier, setPoints, standingOf, takePlace } from "./standing";
import { tiersOf } from "./tiers";

startScreens();
const server = joinWorld(...heroFeatures, kingsContest);
const { world } = server;
/** To an hour of a day of the first season. */
const goTo = (weekday: number, hour = 10) => pass((inWeek(world, 3, weekday, hour) - seconds()) * 1000);
// The season must be running before the first test. Day 1 at 10 o'clock is also what the first
// test's remaining time is counted from.
goTo(1);

let one: Neighbour;

type Answers = { [Id in keyof netData.Answers]: netData.Answers[Id] };
/**
 * Keeps only the last message of each id. Where several of one id matter, as with one 31.135 for
 * each fight, the list from who.hear() has to be read itself.
 */
const hear = (who = one) => Object.fromEntries(who.hear()) as Answers;
const send = <Id extends "31.128" | "31.131" | "31.133" | "31.155">(id: Id, body: netData.Request<Id>, who = one) => {
  // Drops what was heard before, so that the answers belong to this request alone.
  who.hear();
  who.ask(id, body);
  return hear(who);
};
const ask = (nType: number, parm1 = 0, who = one) => send("31.128", { nType, parm1 }, who);
const codeOf = (...request: Parameters<typeof ask>) => ask(...request)["2.6"].code;

/**
 * Tiers count from 1 but the list from 0, hence tier - 1. The points are set directly, so
 * takePlace has to follow to bring the ranking up to date.
 */
const moveTo = ({ player }: Neighbour, tier: number): void =>
  world.change(() => {
    standingOf(player).points = tiersOf(world.tables)[tier - 1].rankPoints;
    takePlace(player);
  });

/** Teams of those who are free in the player's tier. */
const freeTeams = (who = one): netData.Body<netData.pbSetFullDataFormation>[] => {
  // The ids come as one flat list, six to a team: of 12 ids, team 1 gets those at 6 to 11, on
  // places 0 to 5.
  const ids = ask(kinds.ET_FREE_BASEIDS, 0, who)["31.130"].baseIds;
  return Array.from({ length: ids.length / 6 }, (_, team) => ({
    setinfos: ids.slice(6 * team, 6 * team + 6).map((cardonlyid, cardpos) => ({ cardonlyid, cardpos })),
  }));
};
/**
 * Teams count from 1 and places from 0, as setSkills expects: place 7 becomes groups 2, heropos 1.
 * Here itemid is the skill and itemcount its slot; in the pages of 31.155 it is the other way
 * round.
 */
const skillsFor = (teams: number, skill = 109_301): netData.Body<netData.stZhuwangzhengbaInnerSkills>[] =>
  Array.from({ length: 6 * teams }, (_, place) => ({
    groups: Math.floor(place / 6) + 1,
    heropos: place % 6,
    skills: Array.from({ length: 8 }, (_, itemcount) => ({ itemid: skill, itemcount })),
  }));
/** Fills all teams and gives them skills. */
function prepare(who = one): void {
  // Teams go first, because skills are refused with EMPTY_PLACE as long as a team isn't full.
  const groups = freeTeams(who);
  expect(send("31.131", { groups }, who)["2.6"].code).toBe(codes.LINE_UP_SAVED);
  expect(send("31.133", { infos: skillsFor(groups.length) }, who)["2.6"].code).toBe(codes.SKILLS_SAVED);
}
/** All fights of a match that is fought at once. */
function fight(): Answers["31.135"][] {
  expect(ask(kinds.ET_MATCH)["31.134"].sec).toBe(15);
  // ET_DO plays the match now instead of after its 15 seconds. It is asked without send, since
  // hear would keep only the last of several fights.
  one.ask("31.128", { nType: kinds.ET_DO });
  const told = one.hear() as [string, Answers["31.135"]][];
  return told.flatMap(([id, body]) => (id === "31.135" ? [body] : []));
}

beforeEach(() => {
  one = server.join("晚霞");
  world.change(() => one.player.wallet.set(WealthType.LEVEL, 45));
});

test("a week's free heroes fill the teams of every tier, and their skills are told before the result", () => {
  for (const tier of tiersOf(world.tables)) {
    moveTo(one, tier.rankId);
    prepare();
    const { groups, leftsec } = ask(kinds.ET_MAIN_UI)["31.129"];
    // As many different heroes as places shows that none stands in two teams.
    expect([
      groups.length,
      new Set(groups.flatMap(({ setinfos }) => setinfos.map(one => one.cardonlyid))).size,
    ]).toEqual([tier.teamNumber, 6 * tier.teamNumber]);
    // The season ends on day 14 at 22 o'clock, which is 13 days and 12 hours after day 1 at 10.
    expect(leftsec).toBe(13 * 86_400 + 12 * 3600);
    const { infos } = ask(kinds.ET_SKILLS)["31.133"];
    // A closed slot has no grade and is left out of what is told, so only open slots count, for
    // six heroes in each team.
    const open = gradesOf(tier).filter(Boolean).length;
    expect(infos.flatMap(({ skills }) => skills).length).toBe(6 * tier.teamNumber * open);
  }
  one.hear();
  one.ask("31.131", { groups: freeTeams() });
  // New teams bring other heroes, so the standing and their skills are both told; new skills
  // change only themselves. The result comes last in both cases.
  expect(one.hear().map(([id]) => id)).toEqual(["31.129", "31.133", "2.6"]);
  one.ask("31.133", { infos: skillsFor(3) });
  expect(one.hear().map(([id]) => id)).toEqual(["31.133", "2.6"]);
});

test("own heroes stand at the tier's star, and what can't be fielded is refused", () => {
  const [team] = freeTeams();
  const free = team.setinfos!.map(({ cardonlyid }) => cardonlyid!);
  // A family that isn't free this week can be fielded only by owning one of its heroes. For family
  // 104, own is 10405 and the hero added below is 10407.
  const family = [104, 105, 203, 204, 205, 303, 304, 306, 403].find(id => !free.includes(id * 100 + 5))!;
  const set = (...groups: netData.Body<netData.pbSetFullDataFormation>[]) => send("31.131", { groups })["2.6"].code;
  const withFirst = (cardonlyid: number, cardpos = 0) => ({
    setinfos: [{ cardonlyid, cardpos }, ...team.setinfos!.slice(1)],
  });
  const own = family * 100 + 5;
  expect(set(withFirst(own))).toBe(codes.WRONG_HERO);
  // Owning 10407 is enough to field 10405: the family must be usable, while the form sent must
  // have the star of the tier. That is why 10407 itself is still refused.
  world.change(() => void one.player.heroes.add(own + 2));
  // Each key names the code its teams must bring. The only accepted case comes first; the refused
  // ones leave the saved teams alone, so the checks after the loop still see the player's own hero
  // on place 0.
  const cases = {
    LINE_UP_SAVED: [withFirst(own)],
    WRONG_HERO: [withFirst(own + 2)],
    REPEATED: [withFirst(free[1])],
    EMPTY_PLACE: [withFirst(0)],
    WRONG_PLACE: [withFirst(own, 6)],
    EMPTY_TEAM: [{ setinfos: [] }],
    WRONG_COUNT: [team, team],
    WRONG_ARRAY: [{ ...team, zhenfatype: 1 }],
    WRONG_RELIC: [{ setinfos: [...team.setinfos!, { cardonlyid: 5, cardpos: -1 }] }],
  } satisfies { [Name in keyof typeof codes]?: netData.Body<netData.pbSetFullDataFormation>[] };
  for (const [name, groups] of Object.entries(cases))
    expect([name, set(...groups)]).toEqual([name, codes[name as "DONE"]]);
  const saved = () => ask(kinds.ET_MAIN_UI)["31.129"].groups[0].setinfos;
  // An own hero carries the player's id, a free one 0.
  expect(saved()[0]).toEqual({ playeronlyid: one.player.id, cardonlyid: own, cardpos: 0 });
  expect(saved()[1].playeronlyid).toBe(0);
  // The saved team isn't changed when the hero is lost. He just no longer counts as usable, which
  // leaves five and stops the next match.
  world.change(() => one.player.heroes.remove(one.player.heroes.all.filter(({ cardid }) => cardid === own + 2)));
  expect(saved().length).toBe(5);
  expect(codeOf(kinds.ET_MATCH)).toBe(codes.EMPTY_PLACE);
});

test("a skill above its slot's grade is refused, and with one missing nobody fights", () => {
  expect(send("31.133", { infos: skillsFor(1) })["2.6"].code).toBe(codes.EMPTY_PLACE);
  send("31.131", { groups: freeTeams() });
  // Full teams are checked before skills, so this code shows that the teams were accepted and only
  // skills are missing.
  expect(codeOf(kinds.ET_MATCH)).toBe(codes.WRONG_SKILL);
  const fine = 109_301;
  const best = 109_319;
  for (const [skill, code] of [
    [best, codes.WRONG_SKILL],
    [0, codes.WRONG_SKILL],
    [fine, codes.SKILLS_SAVED],
  ])
    expect(send("31.133", { infos: skillsFor(1, skill) })["2.6"].code).toBe(code);
  const pages = ask(kinds.ET_DEFAULT)["31.155"].infos;
  expect([pages.length, pages[0].infos.length, pages[0].infos[7]]).toEqual([5, 8, { itemid: 7, itemcount: 300_100 }]);
  // Pages aren't bound to a tier: the skill refused above for a hero is accepted here, because
  // setPages asks only whether it has a quality. The 5 below has none.
  pages[1].infos[3].itemcount = best;
  expect(send("31.155", { infos: pages })["2.6"].code).toBe(codes.PAGES_SAVED);
  expect(ask(kinds.ET_DEFAULT)["31.155"].infos).toEqual(pages);
  pages[1].infos[3].itemcount = 5;
  expect(send("31.155", { infos: pages })["2.6"].code).toBe(codes.WRONG_SKILL);
});

test("a match changes points and brings its reward, and its fights can be seen again", () => {
  prepare();
  const gold = () => one.player.wallet.get(WealthType.GOLD);
  const before = gold();
  const [{ oldPlayVal, newPlayVal, num, bEnd, result }] = fight();
  expect([oldPlayVal, num, bEnd, result!.insid]).toEqual([0, 1, true, 20_039]);
  // A win gives 30 points. A loss would take 10, but points stop at 0, so a beginner stays there.
  expect(newPlayVal).toBe(result!.win ? 30 : 0);
  expect(gold() - before).toBe(result!.win ? 10_000 : 5_000);
  const { playtimes, dailyWin, dailylimit, val } = ask(kinds.ET_MAIN_UI)["31.129"];
  // Here dailylimit is what is left of the day's 10 challenges, so 9 after one match.
  expect([playtimes, dailyWin, dailylimit, val]).toEqual([1, Number(result!.win), 9, newPlayVal]);

  const [log] = ask(kinds.ET_FIGHT)["31.136"].logs;
  expect([log.nVal, log.winside]).toEqual([newPlayVal, result!.win ? 0 : 1]);
  // A match is found by its owner and its index among his matches; parm2 isn't read.
  const detail = send("31.128", { nType: kinds.ET_DETAIL, parm1: log.nIndex, parm2: log.svrid, parm3: log.onlyid })[
    "31.137"
  ];
  expect([detail.myName, detail.infos.length, detail.infos[0].leftInfo!.ids.length]).toEqual(["s1.晚霞", 1, 6]);
  expect(findFight(world, detail.infos[0].fightId)!.newroundsize).toBe(detail.infos[0].round);

  const { myInfo, infos, Myper } = ask(kinds.ET_RANK)["31.138"];
  expect([infos.length, infos.some(({ szName }) => szName === "s1.晚霞"), Myper > 0]).toEqual([33, true, true]);
  expect(myInfo!.playVal).toBe(newPlayVal);
  const [best] = ask(kinds.ET_TOP)["31.136"].logs;
  // The best matches also hold those of strangers, which can be opened in detail like one's own.
  expect(strangerOf(world, best.onlyid)).toBeDefined();
  expect(
    send("31.128", { nType: kinds.ET_DETAIL, parm1: best.nIndex, parm3: best.onlyid })["31.137"].infos.length,
  ).toBeGreaterThan(0);
});

test("two teams decide after a draw, and a found opponent is fought only once", () => {
  moveTo(one, 5);
  prepare();
  const lengths = new Set<number>();
  for (let match = 0; match < 10; match++) {
    const fights = fight();
    const wins = fights.filter(({ result }) => result!.win).length;
    const [{ oldPlayVal, newPlayVal }] = fights;
    // More than half of the fights must be won: 2 of 3 gives 4 > 3 and 30 points, 1 of 3 gives 2 >
    // 3, which is false, and costs 10. A 1:1 is settled by a third fight between the two winning
    // teams.
    expect(newPlayVal - oldPlayVal).toBe(2 * wins > fights.length ? 30 : -10);
    expect(fights.map(({ bEnd }) => bEnd)).toEqual(fights.map((_, index) => index === fights.length - 1));
    lengths.add(fights.length);
    // Losses could push him out of the fifth tier, where two teams fight, so he is put back before
    // the next match.
    if (standingOf(one.player).points < 480) moveTo(one, 5);
    prepare();
  }
  expect([...lengths].every(length => length === 2 || length === 3)).toBe(true);
  // Ten matches have used up the day's ten challenges.
  expect(codeOf(kinds.ET_MATCH)).toBe(codes.NO_CHALLENGE);
  expect(codeOf(kinds.ET_BUY)).toBe(codes.NO_INGOTS);
  world.change(() => one.player.wallet.set(WealthType.YB, 1000));
  for (let buy = 0; buy < 5; buy++) expect(codeOf(kinds.ET_BUY)).toBe(codes.DONE);
  // Five can be bought in a day, together for 250 of the 1000 ingots.
  expect([codeOf(kinds.ET_BUY), one.player.wallet.get(WealthType.YB)]).toEqual([codes.SOLD_OUT, 750]);
  ask(kinds.ET_MATCH);
  expect(codeOf(kinds.ET_MATCH)).toBe(codes.OPPONENT_WAITS);
  // Longer than the 15 seconds after which the match begins by itself. ET_DO then finds nothing
  // waiting and tells no fight.
  pass(20_000);
  expect(one.hear().filter(([id]) => id === "31.135").length).toBeGreaterThan(1);
  expect(ask(kinds.ET_DO)["31.135"]).toBeUndefined();
  pass(day);
  // Midnight tells the new standing unasked. Bought challenges that weren't used are gone.
  expect(hear()["31.129"]).toMatchObject({ dailylimit: 10, buytimes: 0, playtimes: 0 });
});

test("another player who stands near is met before strangers, also while he is away, and not twice in a row", () => {
  const other = server.join("朝露");
  world.change(() => other.player.wallet.set(WealthType.LEVEL, 45));
  prepare(other);
  world.change(() => {
    standingOf(other.player).points = 90;
    takePlace(other.player);
    // Strangers are nearer, 10 points away against 90, yet a player of this world within 120
    // points comes first.
    for (const { id } of strangersOf(world)) setPoints(world, id, 10);
  });
  world.leave(other.player);
  prepare();
  const meet = () => ask(kinds.ET_MATCH)["31.134"].advInfo!.onlyId;
  expect(meet()).toBe(other.player.id);
  // The match must be played to enter the log, whose last three opponents aren't met again.
  ask(kinds.ET_DO);
  expect(meet()).not.toBe(other.player.id);
});

test("tasks and first rewards come once, when they are reached", () => {
  prepare();
  const { ET_TASK, ET_FIRST } = kinds;
  expect([codeOf(ET_TASK, 1), codeOf(ET_TASK, 99), codeOf(ET_FIRST, 2), codeOf(ET_FIRST, 17)]).toEqual([
    ...[codes.NOT_REACHED, codes.NO_REWARD, codes.NOT_REACHED, codes.NO_REWARD],
  ]);
  fight();
  expect([codeOf(ET_TASK, 1), codeOf(ET_TASK, 1)]).toEqual([codes.DONE, codes.CLAIMED]);
  const { "2.6": result, "31.129": state } = ask(ET_FIRST, 1);
  // Claims are kept as bits, so number 1 shows as 1 << 1 = 2 in both logs.
  expect([result.code, result.parm1, state.indexLog, state.dailyLog]).toEqual([codes.DONE, ET_FIRST, 2, 2]);
  expect(codeOf(ET_FIRST, 1)).toBe(codes.CLAIMED);
});

test("a season ends with mails, also for a match that waits and for who is away; the next begins three tiers lower", () => {
  const other = server.join("朝露");
  moveTo(other, 9);
  world.leave(other.player);
  // One hour before the season ends, so the hour passed below reaches its end.
  goTo(14, 21);
  prepare();
  ask(kinds.ET_MATCH);
  pass(3_600_000);
  const mails = ({ player }: Neighbour) => mailbox.seenOf(player).letters.map(({ title }) => title);
  expect([mails(one), mails(other)]).toEqual([["诸王争霸赛季奖励"], ["诸王争霸赛季奖励"]]);
  expect(standingOf(one.player).log.length).toBe(1);
  expect(clock.now(world)).toBeUndefined();
  expect(ask(kinds.ET_MAIN_UI)["31.129"].leftsec).toBe(0);
  expect(codeOf(kinds.ET_MATCH)).toBe(codes.NO_SEASON);
  pass(3 * 3_600_000);
  // From tier 9 down to 6, while tier 1 has nothing below it and stays.
  expect([other, one].map(({ player }) => ownTier(world.player(player.id)!).rankId)).toEqual([6, 1]);
  expect(ask(kinds.ET_MAIN_UI)["31.129"].leftsec).toBeGreaterThan(13 * 86_400);
  expect(ask(kinds.ET_RANK)["31.138"].Myper).toBe(0);
});

test("the contest opens at level 45", () => {
  world.change(() => one.player.wallet.set(WealthType.LEVEL, 44));
  expect(codeOf(kinds.ET_MAIN_UI)).toBe(codes.NO_FUNCTION);
  one.hear();
  world.change(() => one.player.wallet.set(WealthType.LEVEL, 45));
  expect(ask(kinds.ET_MAIN_UI)["31.129"].leftsec).toBeGreaterThan(0);
});
