/*
 * Plays the ladder through a joined world: requests 31.20 and 31.33 are sent as a client would
 * send them, and the answers are read back by message id. What would take long to reach by
 * requests, such as levels, wallets and places, is set directly inside world.change. Expected
 * places are mostly worked out from the standings of the moment, so the order of the first call
 * matters: whatever is compared later has to be read or copied before the fight that changes it.
 */
import { expect, test } from "vitest";
import { seconds, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { arena } from "../arena/arena";
import { setPoints } from "../arena/season";
import { strangersOf } from "../contests/strangers";
import { hasFrame } from "../looks/frames";
import { titlesOf } from "../looks/titles";
import { role } from "../role";
import { blocked } from "../social/blocks";
import { contend } from "./fights";
import { ladder } from "./ladder";
import { climb, placeOn, standings } from "./places";
import { season } from "./season";
import { attack } from "./visitors";

/**
 * These go out as querytype and have to agree with pbQueryTianti. A number without an entry in the
 * ladder's table of answers gets no reply at all, so a wrong one shows up as a missing message.
 */
const [PAGE, FIGHT, REFRESH, BUY, VOTE, QUICK] = [0, 1, 2, 3, 4, 5];
const WEAK = [10205];
const STRONG = [10305, 20405, 30505, 40605, 50305, 60305];

startScreens();
const server = joinWorld(role, ...heroFeatures, arena, ladder);
const { world } = server;
pass(12 * day);

type Answers = { [Id in keyof netData.Answers]: netData.Answers[Id] };
/**
 * If one id comes twice, only its last body is kept. The keys keep the order of first arrival, on
 * which the test of the quick challenge relies. The cast promises every answer, but one that was
 * not sent is undefined.
 */
const hear = (one: Neighbour) => Object.fromEntries(one.hear()) as Answers;

/** Somebody who stands high in the arena. */
function enter(name: string, forms: readonly number[] = STRONG, points = 3000): Neighbour {
  // He joins twice: the first time to have a player who can be given a level, a line-up and
  // points, the second time so that the handlers for entering find all that in place.
  const one = server.join(name);
  world.change(() => {
    const { player } = one;
    player.wallet.set(WealthType.LEVEL, 45);
    player.wallet.set(WealthType.YB, 300);
    setLineUp(player, 3, forms, { lev: 300, insqua: 12 });
    setPoints(world, player.id, points);
  });
  return server.join(name);
}
/**
 * What was waiting before is thrown away first, so the result holds only what this request has
 * caused.
 */
function ask(one: Neighbour, querytype: number, more: object = {}): Answers {
  one.hear();
  one.ask("31.20", { querytype, ...more });
  return hear(one);
}
/**
 * The rank goes along because the server compares it with the place where the rival stands now. Of
 * botid and onlyid, the one that is set names the rival.
 */
const challenge = (one: Neighbour, { onlyid, botid, rank }: netData.pbSimpleRankInfo) =>
  ask(one, FIGHT, { parm1: rank, parm2: botid, parm3: onlyid });
/** The weakest rival whom he can challenge. */
const lastRival = (one: Neighbour) => ask(one, PAGE)["31.21"].targets.at(-1)!.basemsg!;

test("players of other servers stand first, and who wins takes the place of the loser", () => {
  const one = enter("晚霞");
  const page = ask(one, PAGE)["31.21"];
  expect(page.heros.map(({ display }) => display!.onlyId)).toEqual(standings(world).slice(0, 3));
  expect([page.myrank, page.targets.length, page.simpleranks.length > 200]).toEqual([-1, 5, true]);
  const rival = lastRival(one);
  // Counted before the fight, since a newcomer who wins pushes the loser behind the last one. With
  // 250 on the ladder the loser gets place 250, counted from 0; with 256 it is full and he drops
  // out with -1.
  const count = standings(world).length;
  const answers = challenge(one, rival);
  expect(answers["31.23"]).toMatchObject({
    thecode: 0,
    targetbotid: rival.botid,
    myoldrank: -1,
    mynewrank: rival.rank,
    targetoldrank: rival.rank,
    targetnewrank: count < 256 ? count : -1,
    fightresult: { win: true, insid: 20_019 },
  });
  expect(answers["31.22"]).toMatchObject({ fighttime: 1, point: 40 });
  const [log] = answers["31.25"].records;
  // The log is written after the places have changed: rank is the new place, and rankbefore the
  // one read before the fight.
  expect([log.attacker!.rankbefore, log.attacker!.rank, log.target!.botid]).toEqual([-1, rival.rank, rival.botid]);
  expect(placeOn(world, one.player.id)).toBe(rival.rank);
  expect(ask(one, PAGE)["31.21"].simpleranks[rival.rank].onlyid).toBe(one.player.id);
  // he loses nothing by attacking in vain, and the winner keeps his place
  const best = standings(world)[0];
  const weak = enter("新手", WEAK);
  // From place 8 the first rival is sought near 0.6 * 8 = 4.8, among the three nearest places 5, 4
  // and 6. All are above him, so a victory would have moved him.
  world.change(() => climb(world, weak.player.id, standings(world)[8]));
  const [first] = ask(weak, PAGE)["31.21"].targets;
  // A copy is needed, because climb changes the kept array in place and the comparison would
  // otherwise hold the array against itself.
  const before = [...standings(world)];
  expect(challenge(weak, first.basemsg!)["31.23"]).toMatchObject({ thecode: 0, myoldrank: 8, mynewrank: 8 });
  expect(standings(world)).toEqual(before);
  expect(standings(world)[0]).toBe(best);
});

test("a quick challenge brings its reward without a fight", () => {
  const one = enter("晚霞");
  const answers = ask(one, QUICK);
  const { "31.23": result, "31.21": page } = answers;
  // what comes first covers the button, before an impatient finger presses it again
  expect(Object.keys(answers).find(id => ["31.21", "31.23"].includes(id))).toBe("31.23");
  expect(result).toMatchObject({ thecode: 11, fightresult: null });
  // 40 is the prize of a victory; a defeat would bring 15.
  expect(result.prizeitem[0]).toMatchObject({ itemid: 701_014, itemcount: 40 });
  expect([page.timeupdate!.fighttime, page.myrank]).toEqual([1, placeOn(world, one.player.id)]);
});

test("whoever may not fight is told why, and nothing has changed", () => {
  const one = enter("晚霞");
  const code = (answers: Answers): number => answers["31.23"].thecode;
  const before = [...standings(world)];
  const rival = lastRival(one);
  // The rival was offered, but the place is off by one, as if the page were out of date.
  expect(code(challenge(one, { ...rival, rank: rival.rank - 1 }))).toBe(2);
  // Here the place is right, but the leader was not offered: a newcomer's rivals are sought from
  // 0.6 of the ladder's length downwards.
  expect(code(challenge(one, { ...rival, botid: 0, onlyid: before[0], rank: 0 }))).toBe(2);
  const low = enter("新人", STRONG, 1);
  // He gets a page with rivals, so the ladder is open to him; it is the admission that fails, both
  // for fighting and for buying.
  expect([code(challenge(low, lastRival(low))), ask(low, BUY)["31.30"].thecode]).toEqual([6, 10]);
  const empty = enter("空手", []);
  expect(code(challenge(empty, lastRival(empty)))).toBe(9);
  expect(standings(world)).toEqual(before);

  // All five free challenges are still there, so the refused ones above have used up none.
  for (let count = 0; count < 5; count++) expect(code(challenge(one, lastRival(one)))).toBe(0);
  expect(code(challenge(one, lastRival(one)))).toBe(4);
  // 50, 75, 100; the next one would be 125
  expect([1, 2, 3, 4].map(() => ask(one, BUY)["31.30"].thecode)).toEqual([0, 0, 0, 2]);
  // 300 - 50 - 75 - 100 leaves 75, too little for the fourth at 125, while the three that were
  // bought can be fought.
  expect([one.player.wallet.get(WealthType.YB), code(challenge(one, lastRival(one)))]).toEqual([75, 0]);
  world.change(() => one.player.wallet.set(WealthType.YB, 9999));
  // Three were bought before, so two more reach the limit of five. After that no money helps.
  expect([1, 2, 3].map(() => ask(one, BUY)["31.30"].thecode)).toEqual([0, 0, 1]);
  pass(day);
  expect(ask(one, PAGE)["31.21"].timeupdate).toMatchObject({ fighttime: 0, fightbuytime: 0, votetime: 0 });
});

test("three votes a day go to the first three, and other rivals are never the player himself", () => {
  const one = enter("晚霞");
  const [first, , , fourth] = standings(world);
  const vote = (parm3: number) => ask(one, VOTE, { parm3 });
  expect(vote(fourth)["31.31"].thecode).toBe(2);
  expect(vote(first)).toMatchObject({
    "31.31": { thecode: 0, votetime: 1 },
    "31.36": { heros: [{ votes: 1 }, {}, {}] },
  });
  expect([vote(first), vote(first), vote(first)].map(answers => answers["31.31"].thecode)).toEqual([0, 0, 1]);
  // From place 0 every aim is 0 as well, so all five rivals are sought at the very top, right
  // beside the player. That is where a rival offered twice, or the player himself, would turn up.
  world.change(() => climb(world, one.player.id, first));
  for (let count = 0; count < 5; count++) {
    // A robot has no onlyid, so its botid stands in for it.
    const ids = ask(one, REFRESH)["31.26"].targets.map(({ basemsg }) => basemsg!.onlyid || basemsg!.botid);
    expect([new Set(ids).size, ids.includes(one.player.id)]).toEqual([5, false]);
  }
});

test("players of other servers attack him, also while he is away", () => {
  const one = enter("晚霞", WEAK);
  world.change(() => climb(world, one.player.id, standings(world)[5]));
  one.hear();
  world.change(() => attack(one.player));
  const { "31.25": logs, "31.29": news } = hear(one);
  const [{ attacker, target, attackerwin, recordid }] = logs.records;
  // The attacker has taken place 5, and the player now stands where the attacker stood before.
  expect([attackerwin, target!.onlyid, target!.rankbefore, news.newrank]).toEqual([
    true,
    one.player.id,
    5,
    attacker!.rankbefore,
  ]);
  expect(strangersOf(world).some(({ id }) => id === attacker!.onlyid)).toBe(true);
  expect(recordid).toBeGreaterThan(0);
});

test("who is attacked by another player of this world hears of it, also when he comes back", () => {
  const one = enter("晚霞");
  let two = enter("朝露", WEAK);
  // Each attack first puts the second player back on place 5, since the one before has cost him
  // that place.
  const attackTwo = (): void => {
    two.hear();
    world.change(() => {
      climb(world, two.player.id, standings(world)[5]);
      contend(world, [one.player.id, two.player.id]);
    });
  };
  attackTwo();
  const news = hear(two);
  expect([news["31.25"].records.length, news["31.29"].newrank]).toEqual([1, placeOn(world, two.player.id)]);
  // Without a connection the attack is only marked. The next join tells of it and clears the mark,
  // so the join after that brings no 31.29.
  world.change(() => world.leave(two.player));
  attackTwo();
  two = server.join("朝露");
  expect(hear(two)["31.29"].newrank).toBe(placeOn(world, two.player.id));
  expect(hear(server.join("朝露"))["31.29"]).toBeUndefined();
});

test("a season ends with mail, title and frame; places stay, and votes begin anew", () => {
  const one = enter("晚霞");
  const two = enter("朝露");
  const [first] = standings(world);
  world.change(() => {
    climb(world, one.player.id, first);
    climb(world, two.player.id, standings(world)[60]);
  });
  // Without this vote, the zeros expected after the season would prove nothing.
  ask(one, VOTE, { parm3: one.player.id });
  // nobody attacks them
  setChance(() => 0.99);
  // Keeps only letters that name the ladder and a rank, and cuts out the rank. Letters count from
  // 1, so the place 60 reads 第61名.
  const letters = ({ player }: Neighbour) =>
    mailbox.of(player).letters.flatMap(({ text }) => text.match(/天梯.*第\d+名/)?.[0].split("位列")[1] ?? []);
  const places = [...standings(world)];
  // The season ends at a time in seconds, while pass takes milliseconds.
  pass((season.now(world)!.to - seconds()) * 1000);
  expect([letters(one), letters(two)]).toEqual([["第1名"], ["第61名"]]);
  expect(titlesOf(one.player).map(({ itemid }) => itemid)).toEqual([20_001]);
  expect([hasFrame(one.player, 4), hasFrame(two.player, 4)]).toEqual([true, false]);
  // players of other servers go on fighting for the first places
  expect(places.slice(12, 60)).toEqual(standings(world).slice(12, 60));
  expect(ask(one, PAGE)["31.21"].heros.every(({ votes }) => votes === 0)).toBe(true);
  // the server was off for three weeks: only the season that ran then is paid
  world.change(() => {
    mailbox.of(two.player).letters.length = 0;
    world.letPass(21 * day);
  });
  // Three weeks have gone by at a season a week, yet this one tick may bring a single letter, not
  // three.
  world.tick();
  expect(letters(two)).toHaveLength(1);
});

test("a fight is shared with those whom he chooses, but not too often", () => {
  const [one, two] = [enter("晚霞"), enter("朝露")];
  const [log] = challenge(one, lastRival(one))["31.25"].records;
  const share = (fightid: number, sharetype: number, onlyid = 0) => {
    one.hear();
    one.ask("31.33", { fightid, sharetype, onlyid });
    return hear(one)["31.34"].thecode;
  };
  // No such fight, no guild, no such player: these refusals come before the pause begins, so the
  // next share still succeeds.
  expect([share(0, 2), share(log.recordid, 0), share(log.recordid, 1, 1)]).toEqual([3, 1, 2]);
  two.hear();
  expect([share(log.recordid, 1, two.player.id), share(log.recordid, 2)]).toEqual([0, 4]);
  expect(hear(two)["31.35"]).toMatchObject({ srcname: "s1.晚霞", sharetype: 1, rec: { recordid: log.recordid } });
  // whoever has blocked him hears nothing
  pass(11_000);
  world.change(() => blocked.of(two.player).ids.push(one.player.id));
  two.hear();
  // A share aimed at him alone is refused and starts no pause, so the one for the whole world
  // follows at once and merely leaves him out.
  expect([share(log.recordid, 1, two.player.id), share(log.recordid, 2), hear(two)["31.35"]]).toEqual([
    5,
    0,
    undefined,
  ]);
});
