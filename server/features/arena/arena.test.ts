/*
 * Plays the arena as a client would, by messages and the passing of time, in a world joined once
 * for all tests. Before each test a fighter of level 10 joins with four heroes, and what he has
 * been sent so far is dropped. Requests go out as 16.6, where querytype chooses what is asked, and
 * the answer is picked out by its own number. A fight takes two steps, challenge and finish, since
 * points, records and rewards follow only from the second.
 */
import { beforeEach, expect, test } from "vitest";
import { placeOf, RankKind, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { fightsOf } from "../contests/briefings";
import { lineUpsOf, scoreOf, tellScores } from "../heroes/formations";
import { neighbours } from "../neighbours";
import { profiles } from "../social/profiles";
import { arena } from "./arena";
import { pointsOf, setPoints } from "./season";

const ticket = 702_001;
const [battle, replays] = [3, 2];

startScreens();
const server = joinWorld(...heroFeatures, battles, profiles, neighbours, arena);
const { world } = server;

let fighter: Neighbour;
beforeEach(() => {
  fighter = server.join("晚霞");
  world.change(() => {
    const { wallet } = fighter.player;
    wallet.set(WealthType.LEVEL, 10);
    setLineUp(fighter.player, 1, [70307, 30407, 10205, 30607], { lev: 60 });
  });
  fighter.hear();
});

/**
 * Takes all messages that have arrived; of several with the same number the last one counts, and
 * the others are lost to later calls.
 */
const hear = <Id extends keyof netData.Answers>(id: Id) =>
  Object.fromEntries(fighter.hear())[id] as netData.Answers[Id] | undefined;
const ask = <Id extends keyof netData.Answers>(id: Id, body: netData.Request<"16.6">) => {
  fighter.ask("16.6", body);
  return hear(id)!;
};
const page = () => ask("16.7", { querytype: 0 });
/**
 * Without an argument it asks for a new page first, which replaces the offered opponents, and
 * takes the last. A robot has no onlyid, so its botid goes into parm1, which the server negates.
 */
const challenge = ({ onlyid, botid, name } = page().targets.at(-1)!) =>
  ask("16.12", { querytype: 2, name, onlyid, parm1: onlyid || botid });
const finish = () => {
  fighter.ask("7.12", { fighttype: battle });
  return hear("16.9")!;
};

test("a winner takes points from his opponent, rises, and finds the fight among his records and in the hall", () => {
  const before = page();
  expect(before).toMatchObject({ rankindex: -1, racepoint: 1000, dayfreetime: 0, fighttime: 0 });
  expect(new Set(before.targets.map(({ name }) => name)).size).toBe(5);
  const weakest = before.targets.at(-1)!;
  // Robots stand in the ranking under negative numbers, so that botid 7 is entrant -7.
  const rival = weakest.onlyid || -weakest.botid;
  expect(challenge(weakest)).toMatchObject({ thecode: 0, targetname: weakest.name });
  // nothing moves before he has seen it
  expect(pointsOf(world, rival)).toBe(weakest.racepoint);
  const { iswin, mychangeracepoint: moved, items } = finish();
  expect(iswin && items.length).toBeTruthy();
  expect(moved).toBeGreaterThan(0);
  // What one side wins the other loses. Against an opponent with 1100 points the move would be 20
  // + 100 / 20 = 25.
  expect([pointsOf(world, fighter.player.id), pointsOf(world, rival)]).toEqual([
    1000 + moved,
    weakest.racepoint - moved,
  ]);
  expect(page()).toMatchObject({ rankindex: placeOf(fighter.player, RankKind.ARENA), dayfreetime: 1, fighttime: 1 });
  const { infos } = ask("16.18", { querytype: 4 });
  expect(infos).toMatchObject([{ resulttype: 0, changepoing: moved, targetname: weakest.name }]);
  expect(fightsOf(world, replays)).toMatchObject([
    { fightindex: infos[0].fightindex, winside: 0, leftPlayer: { name: "s1.晚霞" }, rightPlayer: { onlyid: rival } },
  ]);
});

test("who stands lower than he belongs meets opponents like him", () => {
  world.change(() => {
    setLineUp(fighter.player, 1, [10313, 20413, 30513, 40613], { lev: 120, insqua: 6 });
    tellScores(fighter.player);
  });
  const own = scoreOf(fighter.player, 1);
  // He still has the first 1000 points; offerOpponents goes by the points that fit his power if
  // these are higher, which brings the ratios near 1.
  const powers = page().targets.map(({ fightscore }) => fightscore / own);
  expect(own).toBeGreaterThan(100_000);
  expect(Math.min(...powers)).toBeGreaterThan(0.5);
  expect(Math.max(...powers)).toBeLessThan(1.6);
});

test("a challenge is fought with the relic and the formation array of the adventure, where no other team is chosen", () => {
  world.change(() => {
    const all = lineUpsOf(fighter.player);
    // The heroes move from the arena's line-up to the adventure's, so the challenge finds its own
    // empty and has to fill it.
    Object.assign(all[0], { heroes: all[1].heroes.splice(0), relic: 2, array: 3 });
  });
  challenge();
  expect(lineUpsOf(fighter.player)[1]).toMatchObject({ relic: 2, array: 3 });
});

test("challenges are refused without a line-up or a ticket, to strangers, and while a fight runs", () => {
  const { targets } = page();
  // Without onlyid the server looks for entrant -900180, who was not offered to him.
  expect(ask("16.12", { querytype: 2, parm1: 900_180 }).thecode).toBe(3);
  const line = world.change(() => lineUpsOf(fighter.player)[1].heroes.splice(0));
  expect(challenge(targets[0]).thecode).toBe(16);
  // his team of the adventure would do
  world.change(() => lineUpsOf(fighter.player)[0].heroes.push(...line));
  for (let free = 0; free < 5; free++) {
    expect(challenge().thecode).toBe(0);
    // The running fight is noticed before the offers are looked at, so it doesn't matter that the
    // page asked for above has replaced targets.
    expect(challenge(targets[0]).thecode).toBe(10);
    finish();
  }
  expect(challenge().thecode).toBe(5);
  world.change(() => fighter.player.bag.add(ticket, 1));
  expect(challenge().thecode).toBe(0);
  expect(fighter.player.bag.count(ticket)).toBe(0);
  world.change(() => fighter.player.wallet.set(WealthType.LEVEL, 9));
  // The fight paid with the ticket is still running, yet the closed arena answers first.
  expect(challenge(targets[0]).thecode).toBe(2);
  expect(ask("16.20", { querytype: 5, onlyid: 900_180 }).thecode).toBe(1);
});

test("chests are claimed one after the other, and each of the first three is worshipped once a day", () => {
  const claim = (parm1: number) => ask("16.17", { querytype: 3, parm1 }).thecode;
  expect([claim(1), claim(9)]).toEqual([2, 1]);
  for (let fight = 0; fight < 5; fight++) {
    challenge();
    finish();
  }
  // Five fights are too few for the second chest, and that is checked before the order of claims.
  expect([claim(2), claim(1), claim(1)]).toEqual([2, 0, 4]);
  expect(page().weekprizeindex).toBe(1);

  const first = ask("16.10", { querytype: 1 }).infos[0];
  const onlyid = first.onlyid || first.botid;
  const bow = (id: number) => ask("16.20", { querytype: 5, onlyid: id }).thecode;
  expect([bow(onlyid), bow(onlyid), bow(fighter.player.id), bow(900_001)]).toEqual([0, 5, 4, 3]);
  pass(day);
  expect(bow(onlyid)).toBe(0);
});

test("places are paid every night and at the end of the week, when half of the points stays", () => {
  challenge();
  finish();
  const { id } = fighter.player;
  world.leave(fighter.player);
  const titles = () => mailbox.of(world.player(id)!).letters.map(({ title }) => title);
  pass(2 * day);
  expect(titles()).toEqual(["竞技场每日奖励", "竞技场每日奖励"]);
  // Of the 600 points above 1000 half stays, which makes 1300.
  world.change(() => setPoints(world, id, 1600));
  pass(5 * day);
  // On the last night the daily letter is written before the season's.
  expect(titles().slice(-2)).toEqual(["竞技场每日奖励", "竞技场赛季奖励"]);
  // somebody may have attacked him meanwhile
  expect(pointsOf(world, id)).toBeLessThanOrEqual(1300);
  expect(pointsOf(world, id)).toBeGreaterThan(1000);
  fighter = server.join("晚霞");
  fighter.hear();
  expect(page()).toMatchObject({ fighttime: 0, weekprizeindex: 0 });
});

test("others attack a player who has a place, three times a day at most", () => {
  challenge();
  finish();
  setChance(() => 0.1);
  // These are 10.8 hours; visits come four hours apart, so at least two fall into them.
  pass(0.45 * day);
  const told = fighter.hear().filter(([id]) => id === "16.21");
  expect(told.length).toBeGreaterThan(0);
  const { infos } = ask("16.18", { querytype: 4 });
  // From 2 on, resulttype marks fights in which he was the defender: 2 he has won, 3 he has lost.
  expect(infos.filter(({ resulttype }) => resulttype >= 2)).toHaveLength(told.length);
  pass(0.9 * day);
  const attacks = ask("16.18", { querytype: 4 }).infos.filter(({ resulttype }) => resulttype >= 2);
  expect(attacks.length).toBeLessThanOrEqual(told.length + 3);
});
