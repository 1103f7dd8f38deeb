/*
 * Plays championships in one shared test world, from the first request to the mailed prize. The
 * setup before each test gives a player an arena team and a place on the ladder, then leaps to the
 * next opening, so no test depends on the phase in which the one before has stopped. From there
 * the tests move the clock phase by phase and compare the answers to requests. `ask` empties what
 * was heard before, so that an answer isn't mixed up with older news.
 */
import { beforeEach, expect, test } from "vitest";
import { inSeconds } from "#client/game/resource/format/times";
import { seconds, WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { setLineUp } from "#test/kit/lineUps";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { arena } from "../arena/arena";
import { scoreOf, tellScores } from "../heroes/formations";
import { climb, standings } from "../ladder/places";
import { neighbours } from "../neighbours";
import { contest } from "./contest";
import { crossServerChampionship } from "./crossServerChampionship";

startScreens();
const server = joinWorld(...heroFeatures, neighbours, arena, crossServerChampionship);
const { world } = server;
const { hour } = inSeconds;
// to the evening before it opens: the clock never goes back, so it is set forward once for all tests
world.change(() => world.letPass((contest.clock.nextStart(world) - 11 * hour - seconds()) * 1000));
world.tick();

let player: Neighbour;
beforeEach(() => {
  player = server.join("晚霞");
  world.change(() => {
    const { wallet, id } = player.player;
    wallet.set(WealthType.LEVEL, 45);
    setLineUp(player.player, 1, [70307, 30407, 10205, 30607], { lev: 100 });
    // Entrants are taken from the ladder before robots fill up the rest, so a place there gets him
    // enlisted. This has to happen before the clock reaches the start.
    climb(world, id, standings(world).at(-1)!);
  });
  pass((contest.clock.nextStart(world) - seconds()) * 1000);
});

/**
 * Messages become an object by their number; of several with the same number only the last
 * remains.
 */
const hear = () => Object.fromEntries(player.hear()) as { [Id in keyof netData.Answers]: netData.Answers[Id] };
function ask(nType: number, nParm1 = 0, nParm2 = 0) {
  player.hear();
  player.ask("31.95", { nType, nParm1, nParm2 });
  return hear();
}
/**
 * Needs a running phase: it leaps exactly to the end of the present one.
 */
const nextPhase = () => pass((contest.phase(world)!.to - seconds()) * 1000);

test("it opens on the first Saturday behind the second week, and tells how long each phase lasts", () => {
  const date = new Date(seconds() * 1000);
  expect([date.getDay(), date.getHours(), date.getMinutes()]).toEqual([6, 10, 0]);
  expect(world.openDays).toBeGreaterThan(14);
  expect(hear()["31.117"]).toMatchObject({ _info: { itemid: 1 } });
  expect(ask(1)["31.92"]).toMatchObject({ actstage: 1, roundstage: 1, roundval: 1, timeval: 720, canbattle: true });
});

test("whoever looks at the pair gets coins once, bets, and is paid when it has fought", () => {
  // During preparation no pair is offered and no free coins come yet.
  expect(ask(8)["31.100"]).toMatchObject({ briefinginfo: null, nNewResVal: 0 });
  nextPhase();
  const offer = ask(8)["31.100"];
  expect(offer).toMatchObject({ myside: 2, nResVal: 60, nNewResVal: 60, winside: 2, briefinginfo: { roundstage: 2 } });
  const { battleTmpId } = offer.briefinginfo!;
  const bet = (nval: number, side = 0, id = battleTmpId) => {
    player.ask("31.103", { nval, side, battleTmpId: id });
    return hear();
  };
  // A wrong pair gives 1 and an empty stake 4. With 60 coins a stake of 61 gives 3 and not 5, so
  // it is still within the limit for stakes.
  expect([bet(1, 0, 1), bet(0), bet(61)].map(({ "2.6": result }) => result.code)).toEqual([1, 4, 3]);
  expect(bet(50)["31.100"]).toMatchObject({ myside: 0, nResVal: 10, nNewResVal: 0 });
  expect(bet(5)["2.6"].code).toBe(2);
  nextPhase();
  const { winside, nResVal } = ask(8)["31.100"];
  // The bet was on side 0. If side 1 wins, the 10 coins left over remain; otherwise 90 are paid on
  // top of them. Either result is accepted.
  expect(nResVal).toBe(winside ? 10 : 100);
  const [{ stLog, nVal }] = ask(3)["31.101"].logs;
  expect([stLog!.winside, nVal]).toEqual([winside, 50]);
  expect(ask(10, battleTmpId)["2.72"]).toMatchObject({ forcereplay: true, recordindex: stLog!.fightId });
  // he finds his own match, with his heroes by their positions
  const { briefinginfo } = ask(7)["31.99"];
  const { leftPlayer, rightPlayer } = briefinginfo!;
  const own = [leftPlayer, rightPlayer].find(side => side!.playerinfo!.onlyid === player.player.id)!;
  // Four heroes fill the first four positions; the two empty ones arrive as level 0.
  expect(own.playerinfo!.fightobjs.map(({ cardlev }) => cardlev)).toEqual([100, 100, 100, 100, 0, 0]);
});

test("at ten in the evening there is a champion, whom everybody can worship", () => {
  while (contest.phase(world)) nextPhase();
  expect(new Date(seconds() * 1000).getHours()).toBe(22);
  expect(ask(1)["31.92"]).toMatchObject({ actstage: 4, canbattle: false });
  const { infos } = ask(6, 1, 3)["31.94"];
  // Eight players make 4 + 2 + 1 = 7 pairs, so index 6 is the final.
  const { winside, leftSide, rightSide } = infos[6];
  const champion = (winside ? rightSide : leftSide)!.ullOnlyId;
  expect(ask(6, 8, 2)["31.94"].infos).toHaveLength(7);
  expect(ask(4)["31.104"].rankInfos).toHaveLength(256);
  expect(ask(5)["31.96"].infos[0].onlyId).toBe(champion);
  // whoever stands there comes with his line-up of this contest, not with that of the arena
  world.change(() => {
    setLineUp(player.player, 13, [70307, 30407, 10205, 30607, 50305], { lev: 240 });
    tellScores(player.player);
  });
  // The ranking was already asked for above and comes from a `snapshot`, so a minute goes by
  // before it is asked for again.
  pass(60_000);
  const me = ask(4)["31.104"].rankInfos.find(({ szName }) => szName === player.player.role.name)!;
  expect([me.scoreVal, me.scoreVal > scoreOf(player.player, 1)]).toEqual([scoreOf(player.player, 13), true]);
  // The newcomer lacks the level that the setup gives to the other player, so the contest is
  // closed to him.
  const beginner = server.join("新人");
  beginner.hear();
  beginner.ask("31.97", { tarIndex: 1 });
  expect(beginner.hear()).toMatchObject([["31.97", { nRetcode: 4 }]]);
  player.ask("31.97", { tarIndex: 1 });
  expect(hear()).toMatchObject({ "31.97": { nRetcode: 1 }, "31.96": { dailyVal: 2 } });
  player.ask("31.97", { tarIndex: 1 });
  // A second bow to the same place is refused.
  expect(hear()["31.97"].nRetcode).toBe(3);
  expect(mailbox.of(player.player).letters.at(-1)?.title).toBe("跨服冠军赛奖励");
});
