/*
 * Drives the adventure by messages, as a client would: a request goes out with ask(), and hear()
 * gives the answers the assertions look at. The tests share one server with its world and clock,
 * and beforeEach joins a new player for each, so progress starts afresh while time and rankings
 * carry on. What would take too long to earn, such as levels, ingots or cleared stages, is written
 * straight into the records inside world.change.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { pbAdventureOptRet } from "#messages/codes";
import { type Player, RankKind, ranking, seconds, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { heroFeatures } from "#test/kit/heroes";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { ADVENTURE, lineUpsOf } from "../heroes/formations";
import { adventure } from "./adventure";
import { progress } from "./progress";

const {
  EC_LEVEL,
  EC_TIME,
  EC_FIGHTERR,
  EC_FORMATION,
  EC_PASSED,
  EC_ETC,
  EC_NOPRIZE,
  EC_NOTIMES,
  EC_NOYB,
  EC_PACK,
  EC_VALUE,
  EC_GOT,
} = pbAdventureOptRet;
/**
 * The values of opttype in "7.14"; a refusal in "7.15" carries the same number back.
 */
const [idleHunt, quickHunt, bossOfStage, chest, gift] = [0, 1, 2, 4, 5];
const hour = 3_600_000;
const stageBattles = 1;

startScreens();
const server = joinWorld(...heroFeatures, battles, adventure);
let neighbour: Neighbour;
let player: Player;
/**
 * Keeps the names apart, as the players of earlier tests stay in the shared world.
 */
let count = 0;

beforeEach(() => {
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  neighbour.hear();
});

/** A team that beats everybody. */
const gather = (): void =>
  server.world.change(() => {
    const heroes = [10417, 20617, 30317, 40317, 10417, 20617];
    // Six heroes fill positions 0 to 5. Without a line-up a challenge is refused, so tests about
    // battles call this first.
    lineUpsOf(player)[ADVENTURE].heroes = heroes.map((template, pos) => {
      const { cardonlyid: id } = player.heroes.add(template, { lev: 380, insqua: 6 });
      return { id, pos };
    });
  });

function challenge(): unknown {
  neighbour.ask("7.14", { opttype: bossOfStage });
  // A started battle answers with "7.11" and a refused one with "7.15". Both come back as a
  // number, which can't be confused: battles are 10,001 and up, codes are small.
  const [[id, body]] = neighbour.hear().filter(([id]) => id === "7.11" || id === "7.15");
  return id === "7.15" ? (body as netData.pbAdventureOptRet).thecode : (body as netData.pbFightResult).insid;
}

/** What the server says about a battle that is over, without the changes of the purse. */
function settle(): object[] {
  neighbour.ask("7.12", { fighttype: stageBattles });
  // The order of arrival is kept, so a first win gives the progress at index 0 and the result
  // after it.
  return neighbour.hear().flatMap(([id, body]) => (id === "7.16" || id === "7.13" ? [body] : []));
}

test("a boss is beaten once, and the next stage opens before the result is told", () => {
  expect(challenge()).toBe(EC_FORMATION);
  gather();
  // the first fight has to end
  expect([challenge(), challenge()]).toEqual([10_001, EC_FIGHTERR]);
  const gold = player.wallet.get(WealthType.GOLD);
  const [progress, result] = settle();
  // An elitetick of 0 means that the next boss needs no waiting, since tellProgress sends a time
  // only when it lies ahead.
  expect(progress).toMatchObject({ curroundindex: 2, finishedroundindex: 1, elitetick: 0 });
  expect(result).toMatchObject({ thecode: 0, win: true, insid: 10_001, expdetail: { oldlevel: 1, addexp: 120 } });
  expect(player.wallet.get(WealthType.GOLD)).toBe(gold + 1300);
  // No battle waits any longer, so a second request brings just an error code, no progress and no
  // gold.
  expect(settle()).toMatchObject([{ thecode: 1 }]);
  expect(player.wallet.get(WealthType.GOLD)).toBe(gold + 1300);
  // The board belongs to the shared world. This holds because no earlier test has cleared a stage.
  expect(ranking(server.world, RankKind.STAGE, 1)).toMatchObject([{ role: player.id, value: 1 }]);
});

test("the way leads through all stages, for those whose level is high enough, and ends at the last", () => {
  gather();
  for (let stage = 1; stage <= 4; stage++) {
    expect(challenge()).toBe(10_000 + stage);
    settle();
  }
  // Four wins have led to stage 5, which asks for more than level 2.
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 2));
  expect(challenge()).toBe(EC_LEVEL);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 100));
  // The level had to be raised first, because challenge() checks it before the time.
  server.world.change(() => void (progress.of(player).bossFrom = seconds() + 60));
  expect(challenge()).toBe(EC_TIME);
  pass(60_000);
  const last = server.world.tables.get("mydb_maoxianfuben_tbl").rows.length;
  // Answers aren't checked here: a refused challenge would leave the player short of the last
  // stage, and the check after the loop would fail. The last battle stays unsettled so that its
  // progress can be looked at there.
  for (let stage = 5; stage <= last; stage++) {
    challenge();
    if (stage < last) settle();
  }
  // With no row behind the last stage, moveOn() leaves the stage where it is, and both numbers
  // become equal.
  expect(settle()[0]).toMatchObject({ curroundindex: last, finishedroundindex: last });
  expect(challenge()).toBe(EC_PASSED);
  neighbour.ask("7.14", { opttype: 99 });
  expect(neighbour.hear()).toEqual([["7.15", expect.objectContaining({ thecode: EC_ETC, opttype: 99 })]]);
  // Spying begins after the last battle, so the real fights can't satisfy the check.
  const did = vi.spyOn(player, "did");
  pass(hour);
  operate(idleHunt);
  expect(did, "tasks about bosses can still be done").toHaveBeenCalledWith("fought", 1, { type: stageBattles });
});

/** Asks for something about the stages; gives its answer, and the progress where that has changed. */
function operate(opttype: number, more: Partial<netData.pbQueryAdventureOpt> = {}): object[] {
  // Drops what came unasked before, such as the progress sent at midnight.
  neighbour.hear();
  neighbour.ask("7.14", { opttype, ...more });
  return neighbour.hear().flatMap(([id, body]) => (id === "7.15" || id === "7.16" ? [body] : []));
}
/**
 * Compared with toEqual, this also demands that a refusal comes alone, without a progress message.
 */
const refusal = (thecode: number, opttype: number) => [expect.objectContaining({ thecode, opttype })];

/** What a hunt of so many minutes brings at the first stage. */
const brings = (minutes: number) => ({
  thecode: 0,
  totaltime: 60 * minutes,
  addgold: 100 * minutes,
  addheroexp: 90 * minutes,
  expdetail: { oldlevel: 1, addexp: 3 * minutes },
});

test("whoever had beaten the last boss goes on when there are more stages", () => {
  // A player who stopped when stage 60 was the last. Joining again under the same name runs the
  // feature's enter, which moves him on.
  server.world.change(() => Object.assign(progress.of(player), { stage: 60, cleared: 60 }));
  const again = server.join(`路人${count - 1}`);
  const told = again.hear().find(([id]) => id === "7.16");
  expect(told?.[1]).toMatchObject({ curroundindex: 61, finishedroundindex: 60 });
});

test("the hunt pays whole periods up to its cap, and begins anew", () => {
  // Chance is pinned so that the broken remainders of findThings() bring nothing and the counts
  // below are exact.
  setChance(() => 0.99);
  const gold = player.wallet.get(WealthType.GOLD);
  expect(operate(idleHunt)).toEqual(refusal(EC_NOPRIZE, idleHunt));
  // The odd 59 seconds fill no period: 3,659 seconds are paid as 3,600.
  pass(hour + 59_000);
  const [answer, after] = operate(idleHunt);
  expect(answer).toMatchObject(brings(60));
  // of what falls once an hour or more often there is some for sure
  expect((answer as netData.pbAdventureOptRet).items).toEqual([
    expect.objectContaining({ itemid: 701_001, itemcount: 100 * 60 }),
    expect.objectContaining({ itemid: 701_011, itemcount: 60 }),
    expect.objectContaining({ itemid: 702_101, itemcount: 1 }),
  ]);
  // The hunt starts again from now, so the unpaid 59 seconds are lost.
  expect(after).toMatchObject({ starttick: Math.floor(Date.now() / 1000) });
  expect(player.wallet.get(WealthType.GOLD)).toBe(gold + 100 * 60);
  expect(operate(idleHunt)).toEqual(refusal(EC_NOPRIZE, idleHunt));
  pass(72 * hour);
  expect(operate(idleHunt)[0]).toMatchObject({ totaltime: 12 * 3600 });

  // VIP players gather longer, and more
  server.world.change(() => (player.vipLevel = 1));
  pass(72 * hour);
  // The first VIP level adds an hour to the cap of twelve and 5% to the gold: 780 minutes at 100
  // are 78,000, which makes 81,900.
  expect(operate(idleHunt)[0]).toMatchObject({ totaltime: 13 * 3600, addgold: Math.floor(13 * 60 * 100 * 1.05) });
  setChance();
});

test("adverts lengthen three hunts of a day by up to two hours", () => {
  // Gives the paid hours and the adverts used so far. One hour becomes 2, three become 5 as an
  // advert adds at most two, and the fourth hunt stays at 1 because the three adverts are used up.
  const hunt = (hours: number): unknown => {
    pass(hours * hour);
    const [answer, after] = operate(idleHunt, { useggtime: true }) as [
      netData.pbAdventureOptRet,
      netData.pbAdventureInfo,
    ];
    return [answer.totaltime / 3600, after.ggtimeused];
  };
  expect([hunt(1), hunt(3), hunt(1), hunt(1)]).toEqual([
    [2, 1],
    [5, 2],
    [2, 3],
    [1, 3],
  ]);
});

test("quick hunts are free once a day, then cost more each time, and end", () => {
  expect(operate(quickHunt)).toEqual(refusal(EC_LEVEL, quickHunt));
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 15));
  expect(operate(quickHunt)).toMatchObject([{ totaltime: 7200 }, { quickdaytimes: 1, quickdaytimesbuy: 0 }]);
  expect(operate(quickHunt)).toEqual(refusal(EC_NOYB, quickHunt));
  server.world.change(() => player.wallet.set(WealthType.YB, 100));
  // huntQuickly() counts a purchase before it asks the purse. That this is 1 and not 2 shows that
  // the refusal just before left no trace.
  expect(operate(quickHunt)[1]).toMatchObject({ quickdaytimes: 1, quickdaytimesbuy: 1 });
  expect(operate(quickHunt)[1]).toMatchObject({ quickdaytimesbuy: 2 });
  // The two purchases cost 80 of the 100 ingots together.
  expect(player.wallet.get(WealthType.YB)).toBe(20);
  expect(operate(quickHunt)).toEqual(refusal(EC_NOTIMES, quickHunt));
  pass(24 * hour);
  // Midnight sends the progress unasked, with the day's counts back at zero.
  expect(neighbour.hear().findLast(([id]) => id === "7.16")?.[1]).toMatchObject({ quickdaytimes: 0 });
  expect(operate(quickHunt)[1]).toMatchObject({ quickdaytimes: 1, quickdaytimesbuy: 0 });
});

test("chests and gifts are taken once each, by those who have come so far and have room", () => {
  // Gives the bare codes. In the list below, chest 2 is refused for skipping 1, then 1 is given
  // and refused as taken, 2 is given, 3 needs more stages, and 99 has no row.
  const advert = (index: number): unknown => {
    neighbour.hear();
    neighbour.ask("2.120", { index });
    return neighbour.hear().flatMap(([id, body]) => (id === "2.121" ? Object.values(body) : []));
  };
  expect(operate(chest, { param: 1 })).toEqual(refusal(EC_VALUE, chest));
  server.world.change(() => Object.assign(progress.of(player), { stage: 11, cleared: 10 }));
  // Chest 2 is given though 1 was never taken: these chests have no order, unlike gifts and advert
  // chests.
  expect(operate(chest, { param: 2 })[1]).toMatchObject({ stepprize: [2] });
  expect(operate(chest, { param: 2 })).toEqual(refusal(EC_GOT, chest));
  expect(operate(chest, { param: 99 })).toEqual(refusal(EC_ETC, chest));

  // nobody skips a chest for adverts
  expect([2, 1, 1, 2, 3, 99].flatMap(advert)).toEqual([3, 0, 2, 0, 4, 5]);

  expect(operate(gift, { param: 2 })).toEqual(refusal(EC_VALUE, gift));
  expect(operate(gift, { param: 1 })[1]).toMatchObject({ newplayerprize: [1] });
  expect(player.heroes.all.map(({ cardid }) => cardid)).toContain(40_203);
  server.world.change(() => {
    // Fills the bag until not one more fits, so that room is the only thing gift 2 lacks.
    while (player.bag.fits([{ type: 710_001, value: 1 }])) player.bag.add(710_001, 1);
  });
  expect(operate(gift, { param: 2 })).toEqual(refusal(EC_PACK, gift));
});
