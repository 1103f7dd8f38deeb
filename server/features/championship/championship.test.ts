/*
 * Takes one player through a week of the championship by moving the clock and reading what he
 * hears. Before each test he gets a level, a team and arena points, and time moves on to a morning
 * on which bets are open. From there the tests go from phase to phase with goTo, and ask for
 * answers that carry the same id as their question. Who wins a bout isn't fixed, so expected coins
 * and names are worked out from the results that were sent.
 */
import { beforeEach, expect, test } from "vitest";
import { placeOf, RankKind, seconds, WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { arena } from "../arena/arena";
import { setPoints } from "../arena/season";
import { fightsOf } from "../contests/briefings";
import { inWeek } from "../contests/timetable";
import { neighbours } from "../neighbours";
import { blocked } from "../social/blocks";
import { chat } from "../social/chat";
import { championship } from "./championship";
import { contest } from "./contest";

startScreens();
const server = joinWorld(...heroFeatures, neighbours, arena, championship, chat);
const { world } = server;

let player: Neighbour;
beforeEach(() => {
  player = server.join("晚霞");
  world.change(() => {
    const { wallet, id } = player.player;
    wallet.set(WealthType.LEVEL, 30);
    setLineUp(player.player, 1, [70307, 30407, 10205, 30607], { lev: 60 });
    setPoints(world, id, 1300);
  });
  // the morning of the third day: since midnight it is open for players, and it has come to its second round
  pass((inWeek(world, 0, 3, 9.5) - seconds()) * 1000);
});

/** What the player has heard, the last message of each id. */
const hear = () => Object.fromEntries(player.hear()) as { [Id in keyof netData.Answers]: netData.Answers[Id] };
/**
 * Earlier messages are dropped first, so what is found under the id answers this question and
 * isn't left from before. It only suits requests whose answer has their own id.
 */
const ask = <Id extends keyof netData.Requests & keyof netData.Answers>(id: Id, body?: netData.Request<Id>) => {
  player.hear();
  player.ask(id, body);
  return hear()[id];
};
/** Goes on to a part of a round; gives what the player hears of it. */
function goTo(stage: number, round: number, part: number) {
  // Each step passes exactly to the end of the current phase, so none is skipped. Messages are
  // dropped before each step, and the caller gets those of the last one only. A part that already
  // lies behind is never met: the loop then runs until there is no phase and fails.
  for (let now = contest.phase(world)!; [now.stage, now.round, now.part].join() !== [stage, round, part].join(); ) {
    player.hear();
    pass((now.to - seconds()) * 1000);
    now = contest.phase(world)!;
  }
  return hear();
}

test("a round is prepared, offered for bets and fought, and whoever was right is paid", () => {
  const betting = hear();
  expect(betting["16.54"]).toMatchObject({ open: true, isjoin: true, nextopentime: inWeek(world, 0, 2, 21) });
  expect(betting["16.49"]).toMatchObject({ clperiod: 0, roundindex: 1, roundperiod: 1, isjoin: true });
  const { versusInfo: offered } = betting["16.53"];
  expect(offered).toMatchObject({ winside: 2, period: 0, round: 1 });
  expect(betting["2.6"]).toMatchObject({ maincmd: 16, subcmd: 55, code: 0, parm1: 120 });
  // The logarithm treats both sides alike: below 0.05 either way means that the stronger team
  // leads by about five percent at most.
  const gap = offered!.attackerfightscore / offered!.enemyfightscore;
  expect(Math.abs(Math.log(gap))).toBeLessThan(0.05);

  const bet = (betnum: number, betside = 0) => ask("16.56", { betnum, betside }).errcode;
  // A stake of 0 and a side 2 are both invalid and give 6. 1001 is above the highest stake, which
  // is checked before his coins, so it gives 7. 121 is allowed but is one more than the 120 coins
  // he has, hence 5.
  expect([bet(0), bet(5, 2), bet(1001), bet(121)]).toEqual([6, 6, 7, 5]);
  player.ask("16.56", { betnum: 40, betside: 1 });
  const placed = hear();
  expect(placed["16.56"]).toMatchObject({ errcode: 0, curbetcoin: 80 });
  expect(placed["16.58"]).toMatchObject({ updatetype: 1, betinfo: { betinfo: { betonside: 1, betnum: 40 } } });
  expect(placed["16.45"].enemysideval).toBeGreaterThanOrEqual(40);
  expect(bet(1)).toBe(3);
  // The bout is known but has no winner yet, which is answered differently from a bout that can't
  // be found.
  expect(ask("16.52", { fightid: offered!.fightid }).errcode).toBe(2);

  const battle = goTo(0, 1, 2);
  expect(battle["16.59"].results).toHaveLength(64);
  const { winside, roundnum } = battle["16.59"].results.find(({ fightid }) => fightid === offered!.fightid)!;
  // After the stake of 40 he has 80 of his 120 coins. If side 1 wins he gets 72, which makes 152;
  // otherwise the 80 remain.
  const coins = 80 + (winside === 1 ? 72 : 0);
  expect([battle["16.60"].curbetcoin, player.player.wallet.get(WealthType.JJ_POINTS)]).toEqual([coins, coins]);
  // He has also bet on this match already, but the phase is checked earlier, so the answer is 2
  // and no longer 3.
  expect(bet(1)).toBe(2);
  const { errcode, fightrecord } = ask("16.52", { fightid: offered!.fightid });
  // The record tells the fight from the attacker's view, so its win is true exactly when side 0
  // has won.
  expect([errcode, fightrecord!.win, fightrecord!.newroundsize]).toEqual([0, winside === 0, roundnum]);
  expect(ask("16.57").betinfos).toMatchObject([{ betinfo: { betnum: 40, close: true }, fightinfo: { winside } }]);
  expect(ask("16.46").infos.map(({ round }) => round)).toEqual([1, 0]);
});

test("who comes back finds the state, his match and his bet again, and gets no coins twice", () => {
  ask("16.56", { betnum: 10, betside: 0 });
  world.leave(player.player);
  player = server.join("晚霞");
  const heard = player.hear();
  // Both messages have the same id, and an object made from the list would keep just the last, so
  // they are picked out here. His own match comes before the one offered for bets.
  const versus = heard.filter(([id]) => id === "16.53") as ["16.53", netData.pbClNoticeVersusInfo][];
  expect(versus.map(([, { noticetype }]) => noticetype)).toEqual([0, 1]);
  const last = Object.fromEntries(heard);
  // 120 coins less the stake of 10: coming back adds nothing.
  expect(last["2.6"]).toMatchObject({ maincmd: 16, subcmd: 55, parm1: 110 });
  expect(last["16.58"]).toMatchObject({ updatetype: 0, curbetcoin: 110, betinfo: { betinfo: { betnum: 10 } } });
  expect(last["16.48"]).toBeUndefined();
});

test("comments cross all screens while it runs, and stay out of the chat", () => {
  const say = (szChatMsg: string) => player.ask("2.9", { btChatType: 21, szChatMsg });
  say("加油<b>！");
  expect(hear()["2.9"]).toMatchObject({ btChatType: 21, szChatMsg: "加油<b>！" });
  pass(6000);
  player.hear();
  // a long one is refused whole, and its words come back
  say("长".repeat(27));
  expect(player.hear().map(([id, body]) => [id, (body as netData.stNoticeCode).code])).toEqual([
    ["2.6", 9],
    ["2.6", 0],
  ]);
  const rude = server.join("朝露");
  world.change(() => {
    rude.player.wallet.set(WealthType.LEVEL, 30);
    // The blocked player comments last. That the player's own line is still the final one after
    // his return shows that the other was left out.
    blocked.of(player.player).ids.push(rude.player.id);
  });
  rude.ask("2.9", { btChatType: 21, szChatMsg: "都输吧" });
  world.leave(player.player);
  player = server.join("晚霞");
  const { "16.81": kept, "2.76": lines } = hear();
  expect(kept.barrages.at(-1)).toMatchObject({ content: "加油<b>！" });
  // others comment too
  expect(kept.barrages.length).toBeGreaterThan(10);
  expect(lines.chatmsgs.map(line => line.btChatType)).not.toContain(21);
});

test("the bracket leads from 32 to one champion, who stands on the podium while mails go out", () => {
  const rounds = [goTo(1, 0, 2), goTo(1, 1, 0), goTo(1, 2, 0)].map(() => ask("16.51", { period: 1 }).infos);
  // 32 players make 16, 8 and 4 bouts, 28 in all, and leave four for the last period, whose three
  // bouts follow below.
  expect(rounds.at(-1)).toHaveLength(28);
  goTo(2, 1, 2);
  const finals = ask("16.51", { period: 2 }).infos;
  expect(finals.map(({ group, groupindex }) => [group, groupindex])).toEqual([
    [0, 1],
    [0, 2],
    [0, 3],
  ]);
  const { winside, attackername, enemyname } = finals[2];
  // The third of these bouts decides the title; winside is 0 for the attacker and 1 for the enemy.
  const champion = winside ? enemyname : attackername;
  expect(ask("16.50").infos).toHaveLength(128);
  expect(ask("16.50").infos[0].name).toBe(champion);
  expect(
    fightsOf(world, 9)
      .map(({ championleagueperiod }) => championleagueperiod)
      .slice(0, 4),
  ).toEqual([1, 1, 1, 2]);

  player.hear();
  pass((contest.phase(world)!.to - seconds()) * 1000);
  const end = hear();
  expect(end["16.54"]).toMatchObject({ open: false, nextopentime: inWeek(world, 1, 2, 21) });
  expect(end["16.48"].topthree[0].name).toBe(champion);
  expect(mailbox.of(player.player).letters.at(-1)).toMatchObject({ title: "冠军赛奖励" });
  const bow = (nindex: number) => ask("16.47", { nindex });
  // The first bow counts, the second to the same place comes too late, and a fourth place can't be
  // worshipped. The refused ones leave the count at 1.
  expect([bow(1), bow(1), bow(4)].map(({ errcode }) => errcode)).toEqual([1, 2, 3]);
  expect(bow(4)).toMatchObject({ selfmobaiInfo: 2, allmobaiInfo: [{ itemcount: 1 }, { itemcount: 0 }, {}] });
  expect(placeOf(player.player, RankKind.ARENA)).toBeGreaterThan(0);
});

test("whoever changes his line-up sees it in his bout", () => {
  goTo(0, 2, 0);
  const [hero] = player.player.heroes.all;
  const cardids = [{ cardonlyid: hero.cardonlyid, belongtype: 2, postype: 4 }];
  player.ask("7.2", { ftype: 2, cardids });
  const { attackercard, enemycard } = hear()["16.53"].versusInfo!;
  // He may stand on either side of the bout. Position 4 counts from 0, so his only hero is the
  // fifth of six entries.
  expect([attackercard, enemycard]).toContainEqual([0, 0, 0, 0, hero.cardid, 0]);
});
