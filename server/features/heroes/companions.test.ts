/*
 * Plays the crystal, elixirs, beasts, deputies and the deified as a client would, by numbered
 * requests, and checks the answers together with what the heroes gain. Heroes and goods are put in
 * directly through `server.world.change`, then `ask` sends a request and returns the messages that
 * it brought. Each test starts with a new player, while the server and its clock run on through
 * all of them. Strength is mostly checked as a difference from a value taken before, so that only
 * the effect under test counts.
 */
import { beforeEach, expect, test } from "vitest";
import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import {
  emSaintMonsterRet as Beast,
  emCrystalRet as Crystal,
  pbSetSisCardRet as Deputy,
  stQueryEatDanYaoRet as Elixir,
  pbQueryCancelSisRet as Freed,
  emFengshentaiModifyQueryRet as Platform,
} from "#messages/codes";
import { type Hero, type Player, WealthType } from "#server/feature";
import { showHero } from "#server/features/social/shownHero";
import { companionFeatures, heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { kept as crystal } from "./crystal/resonance";
import { sideOf } from "./sides";
import { attributesOf, powerOf } from "./strength";

startScreens();
const server = joinWorld(...heroFeatures, ...companionFeatures);
const { ATK } = attributeIds;
const [pill, elixir, stone, fish, pepper, sand] = [702006, 702008, 702121, 206050, 206051, 702102];

let neighbour: Neighbour;
let player: Player;
let count = 0;

beforeEach(() => {
  // functions open with days, too
  if (server.world.openDays < 9) pass(9 * day);
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 70));
});

const give = (template: number, more?: Partial<Hero>): Hero =>
  server.world.change(() => player.heroes.add(template, more));
const gain = (things: Record<number, number>): void =>
  server.world.change(() =>
    player.gain(Object.entries(things).map(([type, value]) => ({ type: Number(type), value }))),
  );
/**
 * Looks the hero up by his id, so that a check sees what the player holds now and not what `give`
 * once returned.
 */
const hero = ({ cardonlyid }: Hero): Hero => player.heroes.find(cardonlyid)!;
/**
 * Rounded to hundredths, so that sums of fractions can be compared. A list without attack makes
 * this throw.
 */
const attackIn = (attributes: readonly Pair[]): number =>
  Math.round(100 * attributes.find(({ type }) => type === ATK)!.value) / 100;
const attack = (of: Hero): number => attackIn(attributesOf(player, hero(of)));

type Answers = ReturnType<Neighbour["hear"]>;
/**
 * The first `hear` clears away what earlier steps left, so the answers belong to this request
 * alone.
 */
function ask<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id> = {} as never): Answers {
  neighbour.hear();
  neighbour.ask(id, body);
  return neighbour.hear();
}
const ids = (answers: Answers): string[] => answers.map(([id]) => id);
/**
 * Gives the first message with this id, or undefined if none came; `codeOf` is then undefined as
 * well.
 */
const bodyOf = (answers: Answers, id: string) =>
  answers.find(([other]) => other === id)?.[1] as Record<string, unknown>;
const codeOf = (answers: Answers): unknown => bodyOf(answers, "2.6")?.code;

/** Six heroes carry the crystal: the lowest at level 100. */
const carry = (star = 9): Hero[] =>
  [101, 102, 103, 104, 105, 100].map((lev, index) => give((index + 1) * 10_000 + 300 + star, { lev, insqua: 5 }));

test("the crystal lends its level, and takes it back", () => {
  const pillars = carry();
  const small = give(10406, { lev: 20, insqua: 1 });
  const weak = give(10101, { lev: 3 });
  const place = (cellIndex: number, { cardonlyid }: Hero) => ask("3.114", { cellIndex, cardonlyid });
  // A new crystal has two slots, so cell 3 doesn't exist. The next hero is one of the six who
  // carry the crystal, and nobody has the id 99.
  expect([place(3, small), place(1, pillars[5]), place(1, { cardonlyid: 99 } as Hero)].map(codeOf)).toEqual([
    Crystal.EC_ERR_SLOT,
    Crystal.EC_SLOT_PLACE_ERR_HERO,
    Crystal.EC_ERR_HERO,
  ]);
  const before = powerOf(player, hero(small));
  const placed = place(1, small);
  // the client shows what he had before it learns what he has
  expect(ids(placed).slice(0, 3)).toEqual(["2.6", "3.46", "3.110"]);
  expect(bodyOf(placed, "2.6")).toMatchObject({
    code: Crystal.EC_SLOT_PLACE_SUCC,
    parm1: small.cardonlyid,
    parm2: 100,
  });
  // The crystal's level is that of its lowest carrier, 100, and `insqua` rises along with it.
  expect(hero(small)).toMatchObject({ lev: 100, insqua: 4 });
  expect(powerOf(player, hero(small))).toBeGreaterThan(2 * before);
  expect(sideOf(player, 1).units).toEqual([]);
  expect(showHero(player, hero(small))).toMatchObject({ iscrystalslothero: 1, cardlev: 100 });
  // his star bears no more
  place(2, weak);
  // Level 100 was on offer, but a hero of one star gets only 40 of it.
  expect(hero(weak)).toMatchObject({ lev: 40, insqua: 1 });
  // Slot 2 holds the weak hero, and that is checked before whether the small one already sits
  // elsewhere. The second request only has to be answered with some code.
  expect([place(2, small), ask("3.32", { heroOnlyId: small.cardonlyid })].map(codeOf)).toEqual([
    Crystal.EC_SLOT_USED,
    expect.any(Number),
  ]);

  // whoever sits there follows when the crystal sinks or rises
  server.world.change(() => player.heroes.tell(Object.assign(hero(pillars[5]), { lev: 90 })));
  expect(hero(small).lev).toBe(90);

  // Here the hero and the crystal are sent before the result, while placing a hero sends the
  // result first.
  const freed = ask("3.115", { cellIndex: 1 });
  expect([ids(freed).slice(0, 3), codeOf(freed)]).toEqual([["3.46", "3.110", "2.6"], Crystal.EC_SLOT_REMOVE_SUCC]);
  // He gets back the level 20 and `insqua` 1 that the slot noted when he sat down, not the lent
  // 90.
  expect(hero(small)).toMatchObject({ lev: 20, insqua: 1 });
  // An emptied slot rests for a while; ending that early costs stones, and he has none yet.
  expect(codeOf(place(1, small))).toBe(Crystal.EC_SLOT_CD);
  expect(codeOf(ask("3.116", { fromType: 2, index: 1 }))).toBe(Crystal.EC_SLOT_CD_ITEM);
  gain({ [stone]: 5 });
  // The entries run in order: the rest is bought off first, and only then can the slot be taken
  // again.
  expect([ask("3.116", { fromType: 2, index: 1 }), place(1, small)].map(codeOf)).toEqual([
    Crystal.EC_NONE,
    Crystal.EC_SLOT_PLACE_SUCC,
  ]);
  // a day later the pause is over by itself
  ask("3.115", { cellIndex: 1 });
  // One second more than a day, so that the end of the pause has surely passed.
  pass(day + 1000);
  expect(codeOf(place(1, small))).toBe(Crystal.EC_SLOT_PLACE_SUCC);
});

test("slots cost more and more, and the crystal breaks through", () => {
  const open = () => codeOf(ask("3.113", { fromType: 2 }));
  // The third slot costs 11 stones and the fourth 13, two more for each slot. This is one stone
  // short of both.
  gain({ [stone]: 11 + 13 - 1 });
  // 23 - 11 = 12 stones are left, too few for 13, so the refused request takes nothing and the
  // slots stay at 3.
  expect([open(), open(), crystal.of(player).slots, player.bag.count(stone)]).toEqual([
    Crystal.EC_SLOT_ADD_SUCC,
    Crystal.EC_SLOT_ADD_ITEM,
    3,
    12,
  ]);
  const pillars = carry(13);
  const level = (lev: number) =>
    server.world.change(() => {
      for (const one of pillars) player.heroes.tell(Object.assign(hero(one), { lev }));
    });
  // Raising the crystal's own level needs the breakthrough, and that needs a higher level than the
  // 100 of the lowest carrier.
  expect([ask("3.112"), ask("3.111")].map(codeOf)).toEqual([Crystal.EC_BREACH_NOT, Crystal.EC_BREACH_LEV]);
  level(240);
  // The breakthrough works once. After it, raising the level gets as far as the price, which he
  // can't pay yet.
  expect([ask("3.111"), ask("3.111"), ask("3.112")].map(codeOf)).toEqual([
    Crystal.EC_BREACH_SUCC,
    Crystal.EC_BREACH,
    Crystal.EC_GRADE_ITEM,
  ]);
  gain({ [pill]: 300, 701001: 300_000 });
  const raised = ask("3.112");
  expect(codeOf(raised)).toBe(Crystal.EC_GRADE_SUCC);
  // The crystal broke through at 240, so one step makes 241.
  expect(bodyOf(raised, "3.110")).toMatchObject({ lev: 241, breach: true, maxLev: 280 });
  // it needs nobody any more
  level(10);
  // Before the breakthrough, carriers at level 10 would have pulled the crystal down to 10. Now it
  // keeps a level of its own.
  expect(bodyOf(ask("3.110"), "3.110")).toMatchObject({ lev: 241 });
});

test("the bonus makes all heroes stronger, the more stars the crystal's heroes have", () => {
  const pillars = carry(9);
  // Six heroes with nine stars each aren't enough to open the bonus.
  expect(codeOf(ask("3.117"))).toBe(Crystal.EC_ATTR_OPEN);
  const stars = [11, 11, 11, 10, 10, 10];
  server.world.change(() => {
    // The new template keeps each hero's family and changes only his stars: the first goes from
    // 10309 to 10311.
    for (const [index, one] of pillars.entries())
      player.heroes.tell(Object.assign(hero(one), { cardid: (index + 1) * 10_000 + 300 + stars[index] }));
  });
  // All eight pills go into the bonus, so the pills counted at the end are the ones made below.
  gain({ [pill]: 8, 701001: 20_000 });
  const [one] = pillars;
  const before = attack(one);
  expect(codeOf(ask("3.117"))).toBe(Crystal.EC_GRADE_SUCC);
  // The first step gives 40 attack, and the rate of 3% makes that 41.2.
  expect(attack(one) - before).toBeCloseTo(40 * 1.03);

  // pills take ten minutes each, a little less with the bonus
  server.world.change(() => player.wallet.set(WealthType.HERO_EXP, 5000));
  const make = (nNum: number) => codeOf(ask("3.118", { nNum }));
  // None and 65 are both out of range. A pill costs 1000 experience, so 5000 doesn't pay for six
  // but does for five, and while those are in the making no more can be ordered.
  expect([make(0), make(65), make(6), make(5), make(1)]).toEqual([
    Crystal.EC_TURN_MAX,
    Crystal.EC_TURN_MAX,
    Crystal.EC_TURN_RES,
    Crystal.EC_TURN_SUCC,
    Crystal.EC_TURN_DONE,
  ]);
  // Nearly 22 minutes, enough for two pills but not for a third.
  pass(1_300_000);
  ask("3.120");
  // Stopping hands over the two finished pills and gives back 1000 for each of the three that
  // weren't made.
  expect([player.bag.count(pill), player.wallet.get(WealthType.HERO_EXP)]).toEqual([2, 3000]);
  // Nothing is being made any more.
  expect(codeOf(ask("3.120"))).toBe(Crystal.EC_TURN_NULL);
});

test("elixirs strengthen a hero up to what his stars allow, and come back", () => {
  const id = give(10307);
  const eat = () => bodyOf(ask("3.142", { cardonlyid: id.cardonlyid }), "3.143").thecode;
  expect(eat()).toBe(Elixir.EC_NOITEM);
  gain({ [elixir]: 14 });
  const before = attack(id);
  // Twelve elixirs are what seven stars allow. The thirteenth is refused and not used up, so 14 -
  // 12 = 2 stay in the bag.
  expect(Array.from({ length: 13 }, eat)).toEqual([...Array(12).fill(0), Elixir.EC_CANT]);
  expect(attack(id) - before).toBe(400);
  expect([player.bag.count(elixir), hero(id).danyao?.length]).toEqual([2, 3]);
  // Two elixirs are still there, so it is the sixth star that isn't enough.
  expect(bodyOf(ask("3.142", { cardonlyid: give(10306).cardonlyid }), "3.143")).toEqual(
    expect.objectContaining({ thecode: Elixir.EC_NOSTARLEV }),
  );
  // The twelve that he has eaten return to the two in the bag: 14 again.
  ask("3.79", { cardonlyid: [id.cardonlyid] });
  expect(player.bag.count(elixir)).toBe(14);
});

test("a beast grows by offerings, rises by heroes, and strengthens its camp alone", () => {
  const [fire, water] = [give(10305), give(20305)];
  const before = [attack(fire), attack(water)];
  const worship = (camptype: number, costitemid = 0) => ask("14.1", { opttype: 0, camptype, costitemid });
  expect(codeOf(worship(0))).toBe(Beast.EC_ITEM);
  // The pepper has to last for all offerings to camp 0 in this test: 1 + 9 + 1 + 39 = 50.
  gain({ [pepper]: 60, [fish]: 3, 701001: 1_000_000, [sand]: 20 });
  // `parm3` counts full levels and `parm4` the steps within the next one. Ten steps fill a level,
  // so the eleventh offering below gives 1 and 1.
  expect(bodyOf(worship(0), "2.6")).toMatchObject({ code: Beast.EC_LEV_SUCC, parm2: 0, parm3: 0, parm4: 1 });
  // An offering adds 4 attack to heroes of its own camp, and nothing to the other.
  expect([attack(fire) - before[0], attack(water) - before[1]]).toEqual([4, 0]);
  for (let i = 0; i < 9; i++) worship(0);
  // a full level is the next one
  expect(bodyOf(worship(0), "2.6")).toMatchObject({ parm3: 1, parm4: 1 });
  // Eleven offerings at 4 each.
  expect(attack(fire) - before[0]).toBeCloseTo(44);

  const rise = (costcardonlyids: number[], cards: number[][] = []) =>
    codeOf(
      ask("14.1", {
        opttype: 1,
        camptype: 0,
        costcardonlyids,
        costcarditems: cards.map(([itemid, itemcount]) => ({ itemid, itemcount })),
      }),
    );
  const food = [10204, 10204, 20204].map(template => give(template).cardonlyid);
  // Two fitting heroes don't help before the beast has reached the level for it.
  expect(rise(food.slice(0, 2))).toBe(Beast.EC_LEV);
  // Now 50 offerings have been made, which is five full levels.
  for (let i = 0; i < 39; i++) worship(0);
  // In turn: one hero too few, one of a wrong family, the same one twice, and cards that he
  // doesn't have. The last request offers two of the same heroes again, so the refusals mustn't
  // have used them up.
  expect([
    rise(food.slice(0, 1)),
    rise([food[0], food[2]]),
    rise([food[0], food[0]]),
    rise([], [[706141, 1e9]]),
    rise(food.slice(0, 2)),
  ]).toEqual([Beast.EC_CONDITION, Beast.EC_CONDITION, Beast.EC_REPEAT, Beast.EC_CONDITION, Beast.EC_RANK_SUCC]);
  // 50 offerings give 200 attack, and the new rank adds 2% to that.
  expect(attack(fire) - before[0]).toBeCloseTo(200 * 1.02);
  expect(player.heroes.find(food[0])).toBeUndefined();

  // the beast of chaos takes what others like, but nothing else
  expect([worship(6, fish), worship(6, sand), worship(9)].map(codeOf)).toEqual([
    Beast.EC_LEV_SUCC,
    Beast.EC_ITEM,
    Beast.EC_CAMP,
  ]);
});

test("a deputy serves one hero, and is busy with that", () => {
  const owner = give(10310, { lev: 200, insqua: 6 });
  const [friend, other, equal] = [give(10406, { lev: 60 }), give(20306), give(10410)];
  const set = (target: Hero, gridindex = 0, source = owner) =>
    bodyOf(ask("2.89", { srconlyid: source.cardonlyid, targetonlyid: target.cardonlyid, gridindex }), "2.90").thecode;
  const before = attack(owner);
  // Each has its own fault: the first isn't of the kind that the place asks for, the second has as
  // many stars as the owner, places 1 and 2 aren't open, and the last has just four stars.
  expect([set(other), set(equal), set(friend, 1), set(friend, 2), set(give(10104))]).toEqual([
    Deputy.EC_GRIDCONDITION,
    Deputy.EC_STARLEV,
    Deputy.EC_NOGRID,
    Deputy.EC_NOGRID,
    Deputy.EC_LOWSTAR,
  ]);
  const answers = ask("2.89", { srconlyid: owner.cardonlyid, targetonlyid: friend.cardonlyid, gridindex: 0 });
  // The changed records go out before the result.
  expect(ids(answers).slice(0, 3)).toEqual(["2.88", "3.46", "2.90"]);
  const gained = attack(owner) - before;
  expect(gained).toBeGreaterThan(100);
  const [shown] = showHero(player, hero(owner)).siscards!;
  expect(shown).toMatchObject({ siscardonlyid: friend.cardonlyid, fightscore: powerOf(player, hero(friend)) });
  // He already serves the owner, so nobody else can have him.
  expect(set(friend, 0, equal)).toBe(Deputy.EC_ALREADY);
  // he can't fight, and neither of them can be given away
  const lineUp = ask("7.2", { ftype: 0, cardids: [{ cardonlyid: friend.cardonlyid, postype: 0 }] });
  // Any code but 0 counts as a refusal; which one it is doesn't matter here.
  const split = (of: Hero) => codeOf(ask("3.187", { cardonlyid: of.cardonlyid }));
  expect([codeOf(lineUp) === 0, split(friend) === 0, split(owner) === 0]).toEqual([false, false, false]);
  // the more he is worth, the more he gives
  server.world.change(() => player.heroes.tell(Object.assign(hero(friend), { cardid: 10409, lev: 180, insqua: 6 })));
  // With nine stars he is still below the owner's ten, and gives more than twice as much.
  expect(attack(owner) - before).toBeGreaterThan(2 * gained);

  const free = () => bodyOf(ask("2.91", { cardonlyid: owner.cardonlyid, gridindex: 0 }), "2.92").thecode;
  expect([free(), free()]).toEqual([Freed.EC_SUCC, Freed.EC_NOSIS]);
  // Exactly the old value: nothing of the deputy stays behind.
  expect(attack(owner)).toBe(before);
});

test("the deified bless all who fight, and wear nothing", () => {
  const fighter = give(10305);
  ask("7.2", { ftype: 0, cardids: [{ cardonlyid: fighter.cardonlyid, postype: 0 }] });
  // The blessing counts only in battle, so attack is read from the unit that goes there and not
  // from `attributesOf`.
  const inBattle = () => attackIn(sideOf(player, 1).units[0].attrs);
  const before = [inBattle(), powerOf(player, fighter)];
  const [great, twin, chaos] = [give(10313), give(10314), give(70313)];
  gain({ 710001: 1 });
  // He wears something when he is deified, so that the test can see it return to the bag.
  ask("3.6", { i64WearId: player.bag.all[0].i64ItemID, cardonlyid: great.cardonlyid });
  // `mType` 2 sets a hero and 1 removes one. Camps count from 0 here, so a hero whose template
  // begins with 1 belongs to camp 0.
  const set = ({ cardonlyid: onlyid }: Hero, index = 1, camp = 0) =>
    codeOf(ask("2.130", { mType: 2, index, camp, onlyid }));
  expect(set(great)).toBe(Platform.EC_LIMIT);
  carry();
  // In turn: five stars are too few, the camp is wrong, place 12 isn't open, the first is set, he
  // can't take a second place, and his twin can.
  expect([set(fighter), set(great, 1, 1), set(great, 12), set(great), set(great, 2), set(twin, 2)]).toEqual([
    Platform.EC_STAR,
    Platform.EC_CAMP,
    Platform.EC_LIMIT,
    Platform.EC_SET_SUCC,
    Platform.EC_ING,
    Platform.EC_SET_SUCC,
  ]);
  expect(set(chaos, 1, 3)).toBe(Platform.EC_SET_SUCC);
  expect(player.bag.count(710001)).toBe(1);
  // of a family the greatest counts; nothing of it is combat power
  expect(inBattle() - before[0]).toBeCloseTo(80 + 40);
  expect(powerOf(player, hero(fighter))).toBe(before[1]);
  const remove = (index: number) => codeOf(ask("2.130", { mType: 1, index, camp: 0 }));
  expect([remove(2), remove(2)]).toEqual([Platform.EC_REMOVE_SUCC, Platform.EC_NULL]);
  // With the twin gone, the lesser one counts again: 40 + 40.
  expect(inBattle() - before[0]).toBeCloseTo(40 + 40);
});
