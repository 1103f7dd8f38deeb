/*
 * Plays the arena as a client would: requests go in as "31.3" with a kind and parameters, and the
 * messages that come back are checked, next to the points, wallets and mailboxes of the world.
 * `join` makes a player with filled line-ups, `ask` sends one request and picks its answer, and
 * `challenge` builds on `ask` to fight an opponent who has just been offered. Tests move the clock
 * with `pass` to reach midnight, closed hours and the end of a season. Where chance would disturb
 * a result, it is fixed before anybody fights.
 */
import { expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { pbLeiTaiDayBoxRet, pbLeiTaiQueryFightRet, pbLeiTaiRandomPrizeRet, pbLeiTaiThumRet } from "#messages/codes";
import { WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { strangersOf } from "../contests/strangers";
import { lineUpsOf, tellLineUps } from "../heroes/formations";
import { titlesOf } from "../looks/titles";
import { role } from "../role";
import { crossServerArena } from "./crossServerArena";
import { pointsOf, rankOf, setPoints, standings } from "./season";

const { hour } = inMs;
/**
 * The kinds of request "31.3", as plain numbers and not from `pbQueryLeiTai`, by which the feature
 * looks up its answers.
 */
const [UI, REFRESH, FIGHT, THUMB, RANK, CARD, BOX] = [0, 1, 2, 3, 4, 5, 6];

startScreens();
const server = joinWorld(role, ...heroFeatures, crossServerArena);
const { world } = server;
// a Thursday
pass(15 * day);

const teams = [
  [10305, 20405, 30505, 40605, 50305, 60305],
  [70305, 10205, 20505],
  [30405, 40405],
];

/** A player who can take part, with so many teams. */
function join(name: string, count = 3): Neighbour {
  // The teams go into the line-ups 7, 8 and 9. With a `count` of 2 the last stays as it was, with
  // 1 the last two do. The first team has level 120 and the others 60, and a hero's position is
  // his index in the list.
  const one = server.join(name);
  world.change(() => {
    const { player } = one;
    player.wallet.set(WealthType.LEVEL, 45);
    teams.slice(0, count).forEach((forms, team) => {
      lineUpsOf(player)[7 + team].heroes = forms.map((form, pos) => {
        return { id: player.heroes.add(form, { lev: team ? 60 : 120, insqua: 3 }).cardonlyid, pos };
      });
    });
    player.atEnd(tellLineUps);
  });
  // Drops what joining has sent, so that a test begins with an empty queue.
  one.hear();
  return one;
}

function ask<Id extends keyof netData.Answers & string>(
  one: Neighbour,
  answer: Id,
  request: netData.Request<"31.3">,
): netData.Answers[Id] {
  // Messages from earlier steps are dropped first, or an old answer with the same id could be
  // taken for this one. The last match counts if several come. When none comes, reading `[1]` of
  // nothing throws and the test fails here.
  one.hear();
  one.ask("31.3", request);
  return one.hear().findLast(([id]) => id === answer)![1] as netData.Answers[Id];
}

/** Challenges the weakest of those who are offered. */
function challenge(one: Neighbour) {
  // The ranks have to be asked for anew before each fight, since a challenge is made by rank and
  // the feature offers other opponents after every fight.
  const { targets } = ask(one, "31.4", { querytype: UI });
  return ask(one, "31.7", { querytype: FIGHT, parm1: targets[0].rank });
}

test("three opponents are about as strong as the player, whatever their points", () => {
  const one = join("晚霞");
  // `myrank` is -1 as long as he hasn't fought, and `starttime` is 0 while the arena is open.
  const { targets, open, endtime, starttime, myrank } = ask(one, "31.4", { querytype: UI });
  expect([targets.length, open, endtime > 0, starttime, myrank]).toEqual([3, true, true, 0, -1]);
  const again = ask(one, "31.6", { querytype: REFRESH }).targets;
  expect(again.map(({ rank }) => rank)).not.toEqual(targets.map(({ rank }) => rank));
});

test("a challenge sends its fights, the cards and then the result", () => {
  const one = join("晚霞");
  const { targets } = ask(one, "31.4", { querytype: UI });
  one.ask("31.3", { querytype: FIGHT, parm1: targets[0].rank });
  const heard = one.hear();
  // Other features may send something too, so only messages of the arena are compared. Cutting off
  // as many ids as there are fights works only because all "31.8" come first; the rest pins the
  // order in which `challenge` of the feature sends: cards, result, news of the day, logs, new
  // opponents.
  const ids = heard.map(([id]) => id).filter(id => id.startsWith("31."));
  const fights = ids.filter(id => id === "31.8").length;
  expect(fights).toBeGreaterThanOrEqual(2);
  expect(ids.slice(fights)).toEqual(["31.13", "31.7", "31.16", "31.11", "31.6"]);
  const result = heard.find(([id]) => id === "31.7")![1] as netData.pbLeiTaiQueryFightRet;
  // What one side wins the other loses, and at least 10 points move.
  const moved = Math.abs(result.mypointnew - result.mypointold);
  expect([Math.abs(result.targetpointnew - result.targetpointold), moved >= 10]).toEqual([moved, true]);
  expect([result.myrank, pointsOf(world, one.player.id)]).toEqual([rankOf(world, one.player.id), result.mypointnew]);
  const { newrec } = heard.find(([id]) => id === "31.11")![1] as netData.pbUpdateLeiTaiRec;
  expect(newrec!.recs[0]).toMatchObject({ win: result.myfinalwin });
  // A fight that wasn't held has the id 0, so the ids left after filtering are as many as the
  // fights sent.
  expect(newrec!.recs[0].fightids.filter(Boolean)).toHaveLength(fights);
});

test("a player of this server is met before all others, and reads of it; a team without an opponent has won", () => {
  const [one, other] = [join("晚霞"), join("朝露", 2)];
  challenge(other);
  const { targets } = ask(one, "31.6", { querytype: REFRESH });
  const rival = targets.find(({ target }) => target?.onlyId === other.player.id)!;
  // His own challenge has left messages of the same kinds; without this they could pass for news
  // of the attack.
  other.hear();
  const { simpletarget, myfinalwin, resultid } = ask(one, "31.7", { querytype: FIGHT, parm1: rival.rank });
  expect([simpletarget?.myname, resultid > 0]).toEqual(["s1.朝露", true]);
  const news = other.hear();
  expect(news.map(([id]) => id)).toContain("31.12");
  const { newrec } = news.find(([id]) => id === "31.11")![1] as netData.pbUpdateLeiTaiRec;
  expect(newrec!.recs[0]).toMatchObject({
    win: myfinalwin,
    player1: { name: "s1.晚霞" },
    player2: { name: "s1.朝露" },
  });
  expect(newrec!.recs[0].fightids[2]).toBe(0);
});

test("what isn't possible is refused, and nothing has changed", () => {
  const { EC_NOTOPEN, EC_NOMAN, EC_FORMATION, EC_NOITEM } = pbLeiTaiQueryFightRet;
  const alone = join("独行", 1);
  // One team isn't enough to attack. The refusal comes before a free challenge is counted.
  expect(challenge(alone).thecode).toBe(EC_FORMATION);
  const one = join("晚霞");
  expect(ask(one, "31.7", { querytype: FIGHT, parm1: 9999 }).thecode).toBe(EC_NOMAN);
  // Three challenges a day are free. The fourth needs a ticket, and without one it is refused and
  // the points stay as they were. With one ticket in the bag it succeeds and uses it up.
  for (let count = 0; count < 3; count++) expect(challenge(one).thecode).toBe(0);
  const points = pointsOf(world, one.player.id);
  expect([challenge(one).thecode, pointsOf(world, one.player.id)]).toEqual([EC_NOITEM, points]);
  world.change(() => one.player.bag.add(702_001, 1));
  expect([challenge(one).thecode, one.player.bag.spare(702_001)]).toEqual([0, 0]);
  pass(13 * hour);
  // Opponents are still listed while the arena is closed, or `targets[0]` in `challenge` would
  // fail before the refusal came.
  expect(challenge(one).thecode).toBe(EC_NOTOPEN);
});

test("the first card is free, others cost ingots, and nobody takes one twice", () => {
  // no ingots lie under them
  setChance(() => 0);
  const { EC_SUCC, EC_NOYB, EC_GOT, EC_NOINDEX, EC_NORESULTID } = pbLeiTaiRandomPrizeRet;
  const one = join("晚霞");
  const { resultid } = challenge(one);
  const take = (parm1: number, parm2 = resultid) => ask(one, "31.14", { querytype: CARD, parm1, parm2 }).thecode;
  // Cards count from 0 to 2, so 3 doesn't exist. The calls run from left to right: the third takes
  // card 1 for free, and the fourth asks for the same card again.
  expect([take(3), take(0, resultid + 1), take(1), take(1)]).toEqual([EC_NOINDEX, EC_NORESULTID, EC_SUCC, EC_GOT]);
  expect(take(0)).toBe(EC_NOYB);
  const { wallet } = one.player;
  world.change(() => wallet.set(WealthType.YB, 60));
  // With 60 ingots at least 40 are left after the second card, so it costs 20 at most, and the
  // remainder pays for the third.
  expect([take(0), wallet.get(WealthType.YB) >= 40, take(2)]).toEqual([EC_SUCC, true, EC_SUCC]);
});

test("at midnight the free card comes by itself, and whoever still looks at the cards sees that the others cost", () => {
  const one = join("晚霞");
  const { resultid } = challenge(one);
  one.hear();
  // Thirteen hours lead past midnight. `state` holds one bit for each taken card, so 1 means that
  // the first card alone is taken. Exactly one such message may come.
  pass(13 * hour);
  const rolls = one.hear().filter(([id]) => id === "31.13");
  expect(rolls).toMatchObject([["31.13", { fightid: resultid, state: 1 }]]);
});

test("boxes of the day open after so many challenges, once each, and the next day brings all back", () => {
  const { EC_SUCC, EC_NOTIME, EC_GOT, EC_EPARM } = pbLeiTaiDayBoxRet;
  const one = join("晚霞");
  const claim = (parm1: number) => ask(one, "31.18", { querytype: BOX, parm1 }).thecode;
  challenge(one);
  expect([claim(9), claim(2), claim(1), claim(1)]).toEqual([EC_EPARM, EC_NOTIME, EC_SUCC, EC_GOT]);
  pass(2 * day);
  // A box that is already taken is refused before the fights are counted. EC_NOTIME instead of
  // EC_GOT therefore shows that both the boxes and the fights of the day have started over.
  expect(claim(1)).toBe(EC_NOTIME);
});

test("only the first three get thumbs, ten a day from each", () => {
  const { EC_SUCC, EC_NOONLYID, EC_NORANK, EC_NOTIME } = pbLeiTaiThumRet;
  const one = join("晚霞");
  const strangers = strangersOf(world);
  const thumb = (targetonlyid: number) => ask(one, "31.19", { querytype: THUMB, targetonlyid }).thecode;
  // Strangers are sorted by power, so the first stands among the top three and the last far below.
  // 799999 lies under the ids of strangers and belongs to no player either.
  const [first, last] = [strangers[0].id, strangers.at(-1)!.id];
  expect([thumb(799_999), thumb(last)]).toEqual([EC_NOONLYID, EC_NORANK]);
  // he has the list before him
  ask(one, "31.17", { querytype: RANK });
  expect(Array.from({ length: 11 }, () => thumb(first))).toEqual([...Array(10).fill(EC_SUCC), EC_NOTIME]);
  // The same list was asked for before the thumbs. It shows 10 now because `giveThumb` outdates it
  // for this player.
  const { infos } = ask(one, "31.17", { querytype: RANK });
  expect(infos.slice(0, 3).map(({ botid, thumnum }) => [botid, thumnum])).toEqual([
    [0, 10],
    [0, 0],
    [0, 0],
  ]);
});

test("a season ends with mails and titles for those who have fought, and points are halved", () => {
  // nobody comes by
  setChance(() => 0.99);
  const [winner, away] = [join("晚霞"), join("朝露")];
  for (const one of [winner, away]) challenge(one);
  // With 5000 points the winner is sure of the first place. The other one leaves, to show that the
  // mail reaches those who are away when the season ends.
  world.change(() => {
    setPoints(world, winner.player.id, 5000);
    world.leave(away.player);
  });
  const lettersOf = ({ player }: Neighbour) => mailbox.of(player).letters.filter(({ title }) => title.includes("擂台"));
  pass(13 * hour);
  expect([lettersOf(winner).length, lettersOf(away).length]).toEqual([1, 1]);
  expect(lettersOf(winner)[0].text).toContain("第{#3b9063 1}名");
  expect(titlesOf(winner.player).map(({ itemid }) => itemid)).toEqual([20_011]);
  pass(day);
  // 5000 becomes 3000 and not 2500, so only a part of the points is halved.
  expect(pointsOf(world, winner.player.id)).toBe(3000);
  pass(3 * day);
  // He hasn't fought again, so no second mail has come, and the title has run out by now.
  expect([lettersOf(winner).length, titlesOf(winner.player).length]).toEqual([1, 0]);
});

test("players of other servers come by, three times a day at most", () => {
  const one = join("晚霞");
  challenge(one);
  // Eleven hours stay on the same day, so the limit of three holds for all of them together. The
  // request afterwards lets visitors in once more before it is answered.
  for (let passed = 0; passed < 11; passed++) pass(hour);
  one.ask("31.3", { querytype: UI });
  const logs = one.hear().filter(([id]) => id === "31.12");
  expect(logs.length).toBeLessThanOrEqual(3);
  expect(
    standings(world)
      .slice(0, 3)
      .every(({ role: id }) => id > 0),
  ).toBe(true);
});
