/*
 * Plays whole seasons on a test server with one player, moving the clock and checking what the
 * messages, mails and the state of the season say. Before each test the player joins and gets the
 * same level and coins; a test that needs him in the battles equips him before the selection. The
 * helpers then send requests in his name and hand back the answer with the same id.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { Period, SubPeriod, winnerOf } from "#client/gamePlay/rules/warGodBattlefield";
import { findFight } from "#server/battle/battles";
import { ExpectedTeams } from "#server/battle/expected";
import { seconds, WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { inWeek } from "../contests/timetable";
import { lineUpsOf } from "../heroes/formations";
import { championsOf, findBout, roundIn, seasonOf } from "./season";
import { warGodBattlefield } from "./warGodBattlefield";

startScreens();
const server = joinWorld(...heroFeatures, warGodBattlefield);
const { world } = server;

/**
 * The helpers read this variable at each call, so a test that lets him join again has to assign
 * the new one here.
 */
let player: Neighbour;

/** Goes to an hour of one of the season's days, counted from 1; the battles are fought at half past 23. */
const goTo = (day: number, hour = 12) => pass((inWeek(world, 1, day, hour) - seconds()) * 1000);
/**
 * Of several messages with the same id the last one stays, so a test sees the latest state.
 */
const hear = () => Object.fromEntries(player.hear()) as { [Id in keyof netData.Answers]: netData.Answers[Id] };
/**
 * What came before is thrown away first; otherwise an older message with this id could pass for
 * the answer.
 */
function ask<Id extends keyof netData.Requests & keyof netData.Answers>(id: Id, body: netData.Request<Id>) {
  player.hear();
  player.ask(id, body);
  return hear()[id];
}
const matches = (period: number, belongtype = 0) => ask("31.112", { belongtype, period }).fightinfos;
const bet = (fightid: number, betnum: number, winside = 0) => ask("31.108", { fightid, betnum, winside }).errcode;

/** Gives him the strongest heroes there are, or only weak ones. */
function equip(isStrong: boolean): void {
  // Line-up 10 is the one the battlefield reads. A player without heroes in it isn't drawn in the
  // selection at all, so even the weak case needs some.
  world.change(() => {
    const { units } = ExpectedTeams.of(world.tables).make(isStrong ? 5_000_000 : 15_000, 5);
    const heroes = units.map(({ cardid, lev, pos }) => ({
      id: player.player.heroes.add(cardid, { lev }).cardonlyid,
      pos,
    }));
    lineUpsOf(player.player)[10].heroes = heroes;
  });
}

beforeEach(() => {
  player = server.join("晚霞");
  world.change(() => {
    player.player.wallet.set(WealthType.LEVEL, 45);
    player.player.wallet.set(WealthType.KR_RANK, 700);
  });
});

test("a season leads from the selection to three supreme champions, and all places are rewarded", () => {
  equip(true);
  goTo(1);
  // The first season that runs here has number 2, since its number is its count from 0 plus 2.
  expect(hear()["31.105"]).toMatchObject({ seasonver: 2, period: 1, seasonstarttime: inWeek(world, 1) });
  // the season before was held without this server
  expect(championsOf(world, 1).filter(({ supreme }) => supreme)).toHaveLength(3);
  // Champions are made up only for seasons below the larger of the current one and 2. Season 2
  // isn't below 2, so it has none until its supreme matches are over.
  expect(championsOf(world, 2)).toEqual([]);

  goTo(9);
  expect(hear()["31.105"].singlefieldinfo).toMatchObject(
    [0, 1, 2].map(belongtype => ({ belongtype, roundindex: 0, subperiod: SubPeriod.BETTING })),
  );
  const isMine = ({ playerinfos }: netData.pbWGFFightInfo) =>
    playerinfos.some(({ playeronlyid }) => playeronlyid === player.player.id);
  expect(matches(Period.GROUPS).filter(isMine)).toHaveLength(1);
  expect([1, 2].map(group => matches(Period.GROUPS, group).length)).toEqual([32, 32]);

  // These are the matches of one group. 64 entrants make 32 matches; then each list of 32 plays 16
  // + 8 + 4, together 56; the last four of each list play 2 + 1, together 6; one supreme match is
  // left.
  const stages = [
    [10, Period.GROUPS, 32],
    [14, Period.ELIMINATION, 56],
    [17, Period.FINALS, 6],
    [19, Period.SUPREME, 1],
  ];
  for (const [day, period, count] of stages) {
    goTo(day);
    const fought = matches(period);
    expect(fought).toHaveLength(count);
    for (const { sectioninfos } of fought) {
      const wins = sectioninfos.filter(({ winside }) => winside === winnerOf(sectioninfos));
      // A match stops with the second win, so the winner has exactly two and the last game is his.
      // It may end 2:0 or 2:1, but no game follows a decision.
      expect([wins.length, wins.at(-1)]).toEqual([2, sectioninfos.at(-1)]);
    }
    const [{ winside, fightrecord }] = fought[0].sectioninfos;
    // The kept fight tells whether the left side has won, which has to agree with `winside` 0.
    expect(findFight(world, fightrecord)!.win).toBe(winside === 0);
  }
  // whoever has won in his group stands in the heaven list
  const [first] = matches(Period.GROUPS);
  const winner = first.playerinfos[winnerOf(first.sectioninfos)!].playeronlyid;
  const next = matches(Period.ELIMINATION).find(({ playerinfos }) =>
    playerinfos.some(one => one.playeronlyid === winner),
  );
  // He keeps his bracket when he moves from the groups into the elimination.
  expect([next!.belonggroup, next!.belongElimiGroup]).toEqual([0, first.belongElimiGroup]);

  // nobody is stronger than he is
  const champion = championsOf(world, 2).find(({ group, supreme }) => !group && supreme)!;
  expect([champion.entry.name, champion.list]).toEqual([player.player.role.name, 0]);
  const { fightinfos } = ask("31.111", {});
  // One match on each of seven selection days, one in the groups, three in the elimination, two in
  // the finals and the supreme one: 14, in the order in which they were drawn.
  expect(fightinfos.map(({ period }) => period)).toEqual([3, 3, 3, 3, 3, 3, 3, 5, 7, 7, 7, 9, 9, 11]);
  const { letters } = mailbox.of(player.player);
  // There is one letter for each stage, not for each round: the elimination has three rounds but
  // only one letter. The last letter is the prize, checked below.
  expect(letters.slice(0, -1).map(({ title, text }) => [title, text.slice(0, 15)])).toEqual([
    ["武神战场小组赛", "您已进入精锐组小组赛，对手已定"],
    ["武神战场淘汰赛", "您已进入精锐组天榜淘汰赛，对手"],
    ["武神战场总决赛", "您已进入精锐组天榜总决赛，对手"],
    ["武神战场至尊赛", "您已进入精锐组至尊赛，对手已定"],
  ]);
  const prizes = letters.filter(({ title }) => title === "武神战场名次奖励");
  expect(prizes.map(({ things }) => things[0])).toEqual([{ type: 701002, value: 800 }]);
  expect(prizes[0].text).toContain("成为精锐组的天下至尊");
});

test("whoever has won nothing in the selection stays outside", () => {
  equip(false);
  goTo(9);
  // Without a win he isn't taken into the field, so only his seven matches of the selection
  // remain.
  expect(ask("31.111", {}).fightinfos.map(({ period }) => period)).toEqual(Array(7).fill(3));
});

test("bets are taken for 23 hours, once a match and up to a limit, and paid by mail", () => {
  equip(true);
  goTo(8);
  // Ids begin at the season's number times 100_000 plus 1, here 200_001, so there is no match 1.
  expect(bet(1, 5)).toBe(4);
  // all who come in are known in the evening, but bets are taken from the next day on
  goTo(8, 23.6);
  const [one, two, three, four] = matches(Period.GROUPS).filter(({ playerinfos }) =>
    playerinfos.every(({ playeronlyid }) => playeronlyid !== player.player.id),
  );
  expect(bet(one.fightid, 5)).toBe(3);
  goTo(9, 1);
  const own = ask("31.111", {}).fightinfos.at(-1)!;
  const rival = own.playerinfos.findIndex(({ playeronlyid }) => playeronlyid !== player.player.id);
  // Refused alike are a bet of nothing, a side that doesn't exist and a bet against himself.
  expect([bet(one.fightid, 0), bet(one.fightid, 5, 2), bet(own.fightid, 5, rival)]).toEqual([5, 5, 5]);
  expect([bet(one.fightid, 201), bet(one.fightid, 200), bet(one.fightid, 1, 1)]).toEqual([2, 0, 6]);
  // 400 coins are placed after the bet on the second match. Another 101 would be too many, 100 are
  // not, so the limit over several matches is 500 and 200 of his 700 coins remain.
  expect([bet(two.fightid, 200, 1), bet(three.fightid, 101), bet(own.fightid, 100, 1 - rival)]).toEqual([0, 2, 0]);
  expect(player.player.wallet.get(WealthType.KR_RANK)).toBe(200);
  world.change(() => player.player.wallet.set(WealthType.KR_RANK, 0));
  // His purse is empty, yet the answer is 2 and not the 1 for missing coins: the limit is checked
  // first.
  expect(bet(four.fightid, 1)).toBe(2);
  // Hours are decimal: 23.1 is six minutes past 23, when bets are closed but the battles of half
  // past haven't begun.
  goTo(9, 23.1);
  expect(roundIn(world, 0).subperiod).toBe(SubPeriod.BATTLE);
  expect(bet(four.fightid, 1)).toBe(3);

  // He is away while the battles are fought, so the bets have to be settled without him and reach
  // him when he enters again.
  world.leave(player.player);
  goTo(9, 23.6);
  player = server.join("晚霞");
  const { betinfos, simpleinfos } = hear()["31.110"];
  expect(betinfos.map(({ formula }) => formula)).toEqual([true, true, true]);
  // Both lists have the same order, so one index joins a bet with its match. A bet on the winner
  // brings 1.8 times its coins; his own match alone gives 100 * 1.8 = 180.
  const gain = betinfos.reduce(
    (sum, { betnum, betside }, index) => sum + (simpleinfos[index].winside === betside ? betnum * 1.8 : 0),
    0,
  );
  // he has won his own match
  expect(gain).toBeGreaterThanOrEqual(180);
  expect(mailbox.of(player.player).letters.at(-1)!.things).toEqual([{ type: 701037, value: gain }]);

  // the next season knows nothing of them
  goTo(30);
  expect(hear()["31.110"]).toEqual({ betinfos: [], simpleinfos: [] });
  expect(findBout(world, one.fightid)).toBeUndefined();
});

test("coins that somebody doesn't have are not taken", () => {
  goTo(9);
  world.change(() => player.player.wallet.set(WealthType.KR_RANK, 4));
  const [{ fightid }] = matches(Period.GROUPS);
  // The refused bet doesn't count as the one bet on this match, so the second try with all 4 coins
  // is taken.
  expect([bet(fightid, 5), bet(fightid, 4)]).toEqual([1, 0]);
});

test("a server that was off for weeks goes on where the season is now", () => {
  equip(true);
  goTo(3);
  // only the calendar goes on: `letPass` would set the clock forward for all tests behind this one
  vi.setSystemTime(inWeek(world, 1, 16, 12) * 1000);
  world.tick();
  expect(seasonOf(world).season).toBe(2);
  expect(hear()["31.105"]).toMatchObject({ period: Period.FINALS, singlefieldinfo: [{ roundindex: 2 }, {}, {}] });
  // The stages that passed while the server stood still were fought all the same: day 16 is in the
  // second round of the finals, which needs the complete elimination.
  expect(matches(Period.ELIMINATION)).toHaveLength(56);
});
