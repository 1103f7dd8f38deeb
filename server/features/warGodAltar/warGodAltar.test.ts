/*
 * Plays the offerings and the fights against Chiyou through their messages, in one simulated
 * world. Before each test a player joins, the clock goes to noon of the season's first day, and he
 * gets a level, money and six heroes in formation 10. The helpers throw away older messages, send
 * one request and hand back what it brought. Later steps in a test build on the purchases, fights
 * and clock of the earlier ones, so their order matters.
 */
import { beforeEach, expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { functions } from "#client/gamePlay/rules/functions";
import { pbCYFightRet, pbGodFightQuery, pbGodFightQueryRet } from "#messages/codes";
import { seconds, WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { inWeek } from "../contests/timetable";
import { isOpen } from "../functions";
import { lineUpsOf } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { championsOf } from "../warGodBattlefield/season";
import { warGodBattlefield } from "../warGodBattlefield/warGodBattlefield";
import { chiyou } from "./chiyou";
import { warGodOfferings } from "./offerings";

startScreens();
const server = joinWorld(...heroFeatures, battles, warGodBattlefield, warGodOfferings, chiyou);
const { world } = server;
const { QT_BUYITEM, QT_REFRESH, QT_ONEKEYPREPAIR, QT_ONEKEYREAL } = pbGodFightQuery;

let player: Neighbour;

/** Goes to an hour of one of the season's days, counted from 1. */
const goTo = (day: number, hour = 12) => pass((inWeek(world, 1, day, hour) - seconds()) * 1000);
/**
 * Messages are keyed by their id, so of several with the same id only the last one is left. One
 * that didn't come is undefined, though the type promises it.
 */
const hear = () => Object.fromEntries(player.hear()) as { [Id in keyof netData.Answers]: netData.Answers[Id] };
/**
 * By default this is about job 1 and good 0, the one for gold.
 */
function offer(querytype: number, job = 1, parm1 = 0) {
  player.hear();
  player.ask("2.101", { querytype, job, parm1 });
  return hear();
}
function challenge(optype: number) {
  player.hear();
  player.ask("2.107", { optype });
  return hear();
}
/** The player has watched his fight to its end. */
function end() {
  player.hear();
  player.ask("7.12", { fighttype: 34 });
  return hear();
}
/**
 * Arguments are evaluated from left to right, so the requests are made in the order written, and
 * each code depends on those before it.
 */
const codes = (...answers: { "2.102": { thecode: number } }[]) => answers.map(answer => answer["2.102"].thecode);

beforeEach(() => {
  player = server.join("晚霞");
  goTo(1);
  world.change(() => {
    const { wallet } = player.player;
    wallet.set(WealthType.LEVEL, 45);
    wallet.set(WealthType.GOLD, 200_000);
    wallet.set(WealthType.YB, 1000);
    setLineUp(player.player, 10, [10316, 10416, 10516, 10616, 20316, 20416], { lev: 300, insqua: 6 });
  });
});

test("what can't be offered is refused, and changes nothing", () => {
  const { EC_NODATA, EC_GOT, EC_NORIGHT, EC_ETC, EC_NOYB, EC_NONEED, EC_NOTIME, EC_SUCC } = pbGodFightQueryRet;
  // Job 4 is beyond 0 to 3, good 2 is beyond the two on sale, operation 9 doesn't exist, and a
  // refresh needs something bought. None of them leaves a trace, so the first purchase below still
  // succeeds.
  expect(codes(offer(QT_BUYITEM, 4), offer(QT_BUYITEM, 1, 2), offer(9), offer(QT_REFRESH))).toEqual([
    EC_NODATA,
    EC_NODATA,
    EC_ETC,
    EC_NONEED,
  ]);
  // The second purchase finds good 0 already bought. Both one-key requests stop at the privilege,
  // before anything is tried out.
  expect(codes(offer(QT_BUYITEM), offer(QT_BUYITEM), offer(QT_ONEKEYPREPAIR), offer(QT_ONEKEYREAL))).toEqual([
    EC_SUCC,
    EC_GOT,
    EC_NORIGHT,
    EC_NORIGHT,
  ]);
  // The refresh has to come first, as good 0 is already bought; buying it again gives the next
  // refresh something to renew.
  const renewed = () => codes(offer(QT_REFRESH), offer(QT_BUYITEM));
  expect([renewed(), renewed(), renewed(), renewed()].flat().every(code => code === EC_SUCC)).toBe(true);
  // Good 0 costs gold, so the 150 missing ingots all went into the four refreshes. The balance is
  // read before the fifth one, for which no price is left.
  expect([player.player.wallet.get(WealthType.YB), ...codes(offer(QT_REFRESH))]).toEqual([850, EC_NOTIME]);
  world.change(() => player.player.wallet.set(WealthType.YB, 10));
  // Good 1 hasn't been bought yet, so the request gets as far as the wallet, where 10 ingots are
  // too few.
  expect(codes(offer(QT_BUYITEM, 1, 1))).toEqual([EC_NOYB]);
  // the next day has refreshes of its own
  pass(inSeconds.day * 1000);
  // Only the count of refreshes is daily; what was bought stays bought overnight.
  expect(hear()["2.100"].infos[1]).toMatchObject({ job: 1, dayusedtotal: 0, buyedtime: [1, 0] });
  // Four refreshes at most shared the 150 ingots, so a paid one costs more than 10. This one can
  // only succeed because it is free.
  expect(codes(offer(QT_REFRESH))).toEqual([EC_SUCC]);
});

test("offerings make heroes of their job stronger in the altar's battles, and nowhere else", () => {
  // Sums the attributes of type 4 for each unit of formation 10, as it would enter a battle of
  // this kind.
  const attack = (kind: number) =>
    sideOf(player.player, kind, 10).units.map(({ attrs }) =>
      attrs.filter(({ type }) => type === 4).reduce((sum, { value }) => sum + value, 0),
    );
  const before = attack(34);
  offer(QT_BUYITEM);
  // A single purchase already reaches a new level of job 1, which shows in the two heroes of that
  // job.
  const gains = attack(34).map((value, index) => value - before[index]);
  // two of the six are warriors
  expect(gains).toEqual([0, 50, 0, 0, 0, 50]);
  // Kinds 33 and 34 both get the bonus, while kind 1 still gives the values from before the
  // offering.
  expect([attack(33), attack(1)]).toEqual([attack(34), before]);
});

test("everybody has five trials a day, one after the other", () => {
  const { EC_SUCC, EC_FIGHTING, EC_LIMITTIME, EC_NOCFIGHT, EC_NOSL } = pbCYFightRet;
  const codeOf = (optype: number) => challenge(optype)["2.108"].thecode;
  expect([codeOf(2), codeOf(3)]).toEqual([EC_LIMITTIME, EC_NOCFIGHT]);
  for (let trial = 1; trial <= 5; trial++) {
    // The second request comes while the first fight is still on. Only end() makes room for the
    // next trial.
    expect([codeOf(1), codeOf(1)]).toEqual([EC_SUCC, EC_FIGHTING]);
    const { "7.13": result, "2.106": news } = end();
    expect([result.win, result.items.length, news.selfinfo?.slfighttime]).toEqual([true, 5, trial]);
  }
  expect(codeOf(1)).toBe(EC_NOSL);
  // Type 0 asks for the lists: the five trials are in the first, and the second is empty as nobody
  // has pursued him yet.
  const { cache1, cache2 } = challenge(0)["2.108"];
  expect([cache1.length, cache1[0].leftPlayer?.name, cache1[0].rightPlayer?.name, cache2]).toEqual([
    5,
    player.player.role.name,
    "蚩尤",
    [],
  ]);
});

test("when the season is decided, its champions fight him, and everybody pursues him; then he has risen", () => {
  goTo(19, 0);
  pass(5000);
  const gods = championsOf(world, 2).filter(({ supreme }) => supreme);
  expect(gods).toHaveLength(3);
  const { cyfightstate, godonlyid, limitendtime } = hear()["2.106"];
  // nobody comes near his team
  expect([cyfightstate, godonlyid, limitendtime]).toEqual([1, player.player.id, inWeek(world, 1, 22)]);
  const other = server.join("夜归人");
  world.change(() => {
    other.player.wallet.set(WealthType.LEVEL, 45);
    const { cardonlyid: id } = other.player.heroes.add(10305);
    lineUpsOf(other.player)[10].heroes = [{ id, pos: 0 }];
  });
  // Does for the second player what challenge does for the first, as the other helpers speak for
  // the first player only.
  const asOther = (optype: number) => {
    other.hear();
    other.ask("2.107", { optype });
    return (Object.fromEntries(other.hear()) as ReturnType<typeof hear>)["2.108"];
  };
  // Type 2 is the champion's fight, so the other player is refused. Once the champion has ended
  // his, the state goes from 1 to 2 and type 3 is open to the other.
  expect(asOther(2).thecode).toBe(pbCYFightRet.EC_NOFIGHT);
  expect(challenge(2)["2.108"].thecode).toBe(pbCYFightRet.EC_SUCC);
  expect(end()["2.106"]).toMatchObject({ cyfightstate: 2, cylev: 1, selfinfo: { fighttimeused: 1 } });
  expect(asOther(3).thecode).toBe(pbCYFightRet.EC_SUCC);
  other.ask("7.12", { fighttype: 34 });
  // what he has seen of the champion, and his own pursuit
  expect(asOther(0).cache2).toHaveLength(2);
  goTo(22, 13);
  expect(hear()["2.106"]).toMatchObject({ cyfightstate: 0, cylev: 2 });
});

test("without players, champions of other servers beat him", () => {
  world.change(() => lineUpsOf(player.player)[10].heroes.splice(0));
  goTo(21, 23);
  // No request was sent before this, yet the state is already 2: the champion's fight doesn't wait
  // for a player.
  expect(hear()["2.106"].cyfightstate).toBe(2);
  expect(challenge(0)["2.108"].cache2[0].leftPlayer?.name).toMatch(/^s\d+\./);
});

test("below its level the altar is closed", () => {
  world.change(() => player.player.wallet.set(WealthType.LEVEL, 39));
  expect(isOpen(player.player, functions.WARGOD)).toBe(false);
  expect([offer(QT_BUYITEM)["2.102"].thecode, challenge(1)["2.108"].thecode]).toEqual([
    pbGodFightQueryRet.EC_NOTOPEN,
    pbCYFightRet.EC_NOFUNC,
  ]);
});
