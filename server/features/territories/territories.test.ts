/*
 * Plays two players through the territory feature by sending requests as a client would and
 * reading what each of them hears back. All tests share one server whose clock is moved by hand,
 * so beforeEach joins a fresh pair, arms both and clears what the test before left in the world.
 * States that would take long to reach are set directly through world.change, and expected amounts
 * follow from the hours that have passed.
 */
import { beforeEach, expect, test } from "vitest";
import { inMs } from "#client/game/resource/format/times";
import { lootOf } from "#client/gamePlay/rules/territories";
import { pbTerritoryErrCode as codes, pbTerritoryQueryOpt as opt, pbSetFullDataFormationRet } from "#messages/codes";
import { type Player, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { strangersOf } from "../contests/strangers";
import { parties } from "../parties";
import { role } from "../role";
import { findRow, type Holding, holdingAt, holdingsOf, isProtected, lifeOf, occupy, stateOf } from "./cells";
import { harvest } from "./harvest";
import { ownOf } from "./own";
import { attack } from "./raids";
import { territories } from "./territories";

const { hour, day } = inMs;
const [AREA, RAID] = [2, 3];

startScreens();
const server = joinWorld(role, ...heroFeatures, parties, territories);
const { world } = server;
pass(14 * day);

let one: Neighbour;
let two: Neighbour;
const forms = [10305, 20405, 30505, 40605, 50305, 60305];

/** Somebody who can take cells; a weak one loses against everybody. */
function arm(player: Player, lev = 300): number[] {
  player.wallet.set(WealthType.LEVEL, 45);
  ownOf(player).entered.push(AREA);
  return forms.map(form => player.heroes.add(form, { lev, insqua: lev > 100 ? 10 : 0 }).cardonlyid);
}
let team: number[];
beforeEach(() => {
  // nothing is found, and nobody comes by himself
  setChance(() => 0.99);
  [one, two] = [server.join("晚霞"), server.join("朝露")];
  world.change(() => {
    team = arm(one.player);
    arm(two.player);
  });
  // The world outlives a single test: without this a cell taken in one test would still be held in
  // the next, and a left-over protection could refuse a raid.
  world.change(() => void Object.assign(stateOf(world), { holdings: [], protection: {} }));
  one.hear();
  two.hear();
});

type Answers = netData.Answers;
const last = <Id extends keyof Answers & string>(heard: [string, object][], id: Id) =>
  heard.findLast(([name]) => name === id)?.[1] as Answers[Id] | undefined;
/**
 * Drops what was heard before, asks, and returns what came after. A negative cellindex turns the
 * area into 1, the player's own territory, as in the collections with -1. param1 is 1 when the
 * player takes the cell for occupied.
 */
const request = (who: Neighbour, opttype: number, cellindex = 0, param1 = 0) => {
  who.hear();
  who.ask("31.59", { opttype, areatype: cellindex < 0 ? 1 : AREA, cellindex, param1 });
  return who.hear();
};
const codeOf = (heard: [string, object][]) => last(heard, "2.6")?.code;
/** Sends heroes to the line-up of the raids. */
function choose(who: Neighbour, heroes: readonly number[]): number | undefined {
  const setinfos = heroes.map((cardonlyid, cardpos) => ({ playeronlyid: who.player.id, cardonlyid, cardpos }));
  who.hear();
  who.ask("7.4", { formationtype: RAID, setinfos, zhenfatype: 0 });
  return codeOf(who.hear());
}
/**
 * The assertion hides an empty cell: use it where the cell is known to be held, else reading a
 * property of the result throws.
 */
const holding = (pos: number): Holding => holdingAt(world, AREA, pos)!;

test("whoever beats the guards of a cell holds it, and his heroes can't go anywhere else", () => {
  expect(choose(one, team)).toBe(0);
  const heard = request(one, opt.ETOT_CHALLENGE, 1);
  expect(heard.map(([id]) => id).filter(id => id.startsWith("31."))).toEqual(["31.65", "31.60"]);
  expect(last(heard, "31.65")).toMatchObject({ errcode: 0, rubitems: [], fightresult: { win: true, insid: 21_201 } });
  expect(last(heard, "31.60")).toMatchObject({ bcellchanged: true, curchallengecount: 4, occupiedcards: team });
  expect(choose(one, team)).toBe(pbSetFullDataFormationRet.INOCCUPY);
  // Whether he holds the cell himself is checked before his line-up, so this is EC_SELF although
  // his heroes are stationed. Cell 2 is free, gets as far as the line-up and fails there.
  expect(codeOf(request(one, opt.ETOT_CHALLENGE, 1, 1))).toBe(codes.EC_SELF);
  expect(codeOf(request(one, opt.ETOT_CHALLENGE, 2))).toBe(codes.EC_FORMATION);
  const [cell] = last(request(one, opt.ETOT_MYCROSSINFO), "31.70")!.infos;
  expect([cell.playername, cell.formationInfo!.cardinfos.length]).toEqual([one.player.role.name, 6]);

  // a hero who is used up leaves; the last one leaves the cell
  world.change(() => one.player.heroes.remove(one.player.heroes.all.filter(hero => hero.cardonlyid === team[0])));
  expect(holding(1).defenders).toHaveLength(5);
  world.change(() => one.player.heroes.remove(one.player.heroes.all.filter(hero => team.includes(hero.cardonlyid))));
  expect(holdingAt(world, AREA, 1)).toBeUndefined();
});

test("what a territory shows is what it pays, up to its cap; its level takes points", () => {
  // 30 hours are 1800 minutes, but the counter stops at 720. These pay 50 gold each, 36,000 in
  // all, and one domain point each.
  pass(30 * hour);
  const info = last(request(one, opt.ETOT_MINEINFO), "31.60")!;
  expect(info.formulacounter).toBe(720);
  const gold = one.player.wallet.get(WealthType.GOLD);
  expect(codeOf(request(one, opt.ETOT_GETPRIZE, -1))).toBe(0);
  const { wallet } = one.player;
  expect([wallet.get(WealthType.GOLD) - gold, wallet.get(WealthType.DOMAIN)]).toEqual([36_000, 720]);
  expect(codeOf(request(one, opt.ETOT_GETPRIZE, -1))).toBe(codes.EC_NOPRIZE);
  // 720 points are too few: the step to level 2 costs 2000, as the 100 left of 2100 show below.
  expect(codeOf(request(one, opt.ETOT_UPGRADE))).toBe(codes.EC_NORES);
  world.change(() => wallet.set(WealthType.DOMAIN, 2100));
  expect(codeOf(request(one, opt.ETOT_UPGRADE))).toBe(0);
  expect([ownOf(one.player).level, wallet.get(WealthType.DOMAIN)]).toEqual([2, 100]);
  world.change(() => (ownOf(one.player).level = 20));
  expect(codeOf(request(one, opt.ETOT_UPGRADE))).toBe(codes.EC_MAXLV);
});

test("a robber takes a third and the cell, and its holder gets the rest by mail", () => {
  const row = findRow(world, AREA, 1)!;
  world.change(() => {
    const weak = two.player.heroes.add(10305, { lev: 1 }).cardonlyid;
    occupy(world, row, { holder: two.player.id, defenders: [{ hero: weak, pos: 0, life: 1 }] });
  });
  pass(3 * hour);
  // Worked out before the raid, because the cell changes hands there and the old harvest can't be
  // read afterwards. 3333 is the share in ten-thousandths.
  const loot = world.change(() => lootOf(row, harvest(holding(1), row), 3333));
  choose(one, team);
  expect(codeOf(request(one, opt.ETOT_CHALLENGE, 1))).toBe(codes.EC_OCCUPIED);
  world.change(() => (stateOf(world).protection[two.player.id] = 4e9));
  expect(codeOf(request(one, opt.ETOT_CHALLENGE, 1, 1))).toBe(codes.EC_PROTECT);
  world.change(() => {
    // The whole map is replaced: the holder loses his protection and the robber gets one, so that
    // the raid has something to take from him.
    stateOf(world).protection = { [one.player.id]: 4e9 };
  });
  two.hear();
  const gold = one.player.wallet.get(WealthType.GOLD);
  const { rubitems } = last(request(one, opt.ETOT_CHALLENGE, 1, 1), "31.65")!;
  expect(rubitems.find(({ itemid }) => itemid === 701_001)!.itemcount).toBe(loot.find(({ type }) => type === 1)!.value);
  // Three hours are 180 minutes at 40 gold, 7200 in all. The share is 180 * 0.3333 * 40 = 2399.76,
  // rounded down to 2399.
  expect(one.player.wallet.get(WealthType.GOLD) - gold).toBe(Math.floor(180 * 0.3333 * 40));
  // whoever robs others isn't protected any more
  expect([holding(1).holder, isProtected(world, one.player.id)]).toEqual([one.player.id, false]);
  const heard = two.hear();
  expect(heard.map(([id]) => id)).toEqual(expect.arrayContaining(["8.4", "31.60", "31.91"]));
  const [letter] = mailbox.of(two.player).letters;
  // The rest is 7200 - 2399 = 4801, so what rounding cuts off the loot stays with the old holder.
  expect(letter.things.find(({ type }) => type === 1)!.value).toBe(7200 - Math.floor(180 * 0.3333 * 40));
  expect(last(request(two, opt.ETOT_RECS), "31.90")!.infos).toMatchObject([{ rectype: 0, targetname: "s1.晚霞" }]);
  expect(last(request(one, opt.ETOT_RECS), "31.90")!.infos).toMatchObject([{ rectype: 3, targetname: "s1.朝露" }]);
});

test("challenges run out and come back; an item stands for one; old maps are corrected", () => {
  const weak = world.change(() => one.player.heroes.add(70305, { lev: 1 }).cardonlyid);
  // A defeat doesn't station the hero, so the same one can be sent again and again; it does cost a
  // challenge, and five of them bring the count down to 0.
  choose(one, [weak]);
  for (let left = 4; left >= 0; left--)
    expect(last(request(one, opt.ETOT_CHALLENGE, 9), "31.60")!.curchallengecount).toBe(left);
  expect(codeOf(request(one, opt.ETOT_CHALLENGE, 9))).toBe(codes.EC_NOTIMES);
  world.change(() => one.player.bag.add(702_005, 1));
  expect(last(request(one, opt.ETOT_CHALLENGE, 9), "31.65")!.fightresult!.win).toBe(false);
  expect(one.player.bag.count(702_005)).toBe(0);
  one.hear();
  pass(2 * hour);
  // No request was made since the last hear, so this message comes from the passing of time alone.
  expect(last(one.hear(), "31.60")!.curchallengecount).toBe(1);
  const heard = request(one, opt.ETOT_CELLDETAIL, 9);
  expect([codeOf(heard), last(heard, "31.60")!.bcellchanged]).toEqual([codes.EC_NOOCCUPY, true]);
  expect(codeOf(request(one, opt.ETOT_CHALLENGE, 11))).toBe(codes.EC_ETC);
});

test("protection takes an item, twice a day, and only from those who hold something", () => {
  expect(codeOf(request(one, opt.ETOT_ADDPROTECTTIME))).toBe(codes.EC_NOCELLS);
  world.change(() => {
    occupy(world, findRow(world, AREA, 1)!, {
      holder: one.player.id,
      defenders: [{ hero: team[0], pos: 0, life: 1 }],
    });
  });
  expect(codeOf(request(one, opt.ETOT_ADDPROTECTTIME))).toBe(codes.EC_NOITEM);
  // Five are more than a day allows, so the refusal after two comes from the limit and not from an
  // empty bag.
  world.change(() => one.player.bag.add(702_004, 5));
  const ends = [0, 0].map(() => last(request(one, opt.ETOT_ADDPROTECTTIME), "31.60")!.crossprotectendtime);
  // The second protection is added to the end of the first and not to the present, so exactly
  // 14,400 seconds, four hours, lie between the ends.
  expect(ends[1] - ends[0]).toBe(14_400);
  expect(codeOf(request(one, opt.ETOT_ADDPROTECTTIME))).toBe(codes.EC_ITEMMAX);
  pass(day);
  expect(codeOf(request(one, opt.ETOT_ADDPROTECTTIME))).toBe(0);
  expect(codeOf(request(one, opt.ETOT_CANCELGUARD, 1))).toBe(0);
  expect(codeOf(request(one, opt.ETOT_CANCELGUARD, 1))).toBe(codes.EC_NOOCCUPY);
  // somebody else has taken it
  world.change(() => occupy(world, findRow(world, AREA, 1)!, { holder: two.player.id, defenders: [] }));
  for (const action of [opt.ETOT_CANCELGUARD, opt.ETOT_GETPRIZE])
    expect(codeOf(request(one, action, 1))).toBe(codes.EC_OCCUPIED);
});

test("others hold cells and fight for those of the player, whose heroes recover from that", () => {
  const strangers = strangersOf(world);
  world.change(() => {
    occupy(world, findRow(world, AREA, 1)!, {
      holder: one.player.id,
      defenders: team.map((hero, pos) => ({ hero, pos, life: 1 })),
    });
    // The raid is called directly, since chance is held at 0.99 and nobody comes by himself.
    attack(world, strangers.at(-1)!, holding(1));
  });
  const lives = () => holding(1).defenders.map(defender => lifeOf(holding(1), defender));
  const worst = Math.min(...lives());
  expect([holding(1).holder, worst < 1]).toEqual([one.player.id, true]);
  pass(8 * hour);
  expect(Math.min(...lives())).toBe(1);
  // An attack that the player's heroes have beaten off is reported to him as rectype 1.
  expect(last(request(one, opt.ETOT_RECS), "31.90")!.infos).toMatchObject([{ rectype: 1, cellindex: 1 }]);
  // Lifts the fixed chance, so that strangers take cells during the next three days.
  setChance();
  pass(3 * day);
  const others = stateOf(world).holdings.filter(({ holder }) => strangers.some(({ id }) => id === holder));
  expect(others.length).toBeGreaterThan(1);
  // request asks in AREA, so a holding in another area would be looked up in the wrong place.
  const cell = others.find(({ area }) => area === AREA)!;
  const { info } = last(request(one, opt.ETOT_CELLDETAIL, cell.pos), "31.67")!;
  expect([info!.playeronlyid, info!.formationInfo!.cardinfos.length]).toEqual([cell.holder, 6]);
  // Strangers may or may not have taken the player's one cell by now, so 0 and 1 are both right.
  expect(holdingsOf(world, one.player.id).length).toBeLessThan(2);
});
