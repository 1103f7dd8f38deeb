/*
 * Plays curio requests through a joined test player and compares the answer codes with what then
 * lies in the bag, on the grid and in the cabinet. A new player and a hero of level 180 are made
 * before each test and put into shared variables, which the helpers read when they are called.
 * Curios are given straight through a world change, while wearing, moving and storing go the way
 * of real requests, so that their refusals are tested too.
 */
import { beforeEach, expect, test } from "vitest";
import { pbSetSisCardRet as Deputy, eOptType as Operation, pbCollectionOptRet as Result } from "#messages/codes";
import { type Hero, type Player, WealthType } from "#server/feature";
import { showHero } from "#server/features/social/shownHero";
import { companionFeatures, heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { powerOf } from "../heroes/strength";
import { items } from "../items";
import { addCurios, type Curio, cabinetOf, carriedBy, curiosOf, freeCells, handOver } from "./curioBag";
import { curios } from "./curios";

/** For heroes of the water: a cauldron of two by two cells and small tallies; an orange seal, and a common cup. */
const [cauldron, tally, seal, cup] = [733411, 733114, 730014, 730001];

startScreens();
const server = joinWorld(...heroFeatures, ...companionFeatures, items, curios);

let neighbour: Neighbour;
let player: Player;
let hero: Hero;
/**
 * One server serves all tests, so the number keeps the names of their players apart.
 */
let count = 0;

beforeEach(() => {
  neighbour = server.join(`藏家${count++}`);
  ({ player } = neighbour);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  hero = enlist(20409, { lev: 180 });
});

const enlist = (template: number, more?: Partial<Hero>): Hero =>
  server.world.change(() => player.heroes.add(template, more));
/**
 * The level is set directly, without the price and the material that raising it by request would
 * take.
 */
const give = (kind: number, level = 0): Curio => server.world.change(() => addCurios(player, kind, 1, level)[0]);

function codeOf<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>): unknown {
  // What was said before is heard first, so that the code found below belongs to this request.
  // Without a "2.6" among the answers the result is undefined.
  neighbour.hear();
  neighbour.ask(id, body);
  const answer = neighbour.hear().find(([other]) => other === "2.6")?.[1] as { code: number } | undefined;
  return answer?.code;
}

const operate = (opttype: number, body: netData.Request<"3.179">) => codeOf("3.179", { opttype, ...body });
/**
 * The default hero is looked up at each call, so it is the one that beforeEach has made for the
 * running test.
 */
const wear = ({ onlyid }: Curio, posx: number, posy: number, { cardonlyid } = hero) =>
  operate(Operation.EOT_WEAR, { collectiononlyid: onlyid, cardonlyid, posx, posy });
/**
 * The curios go into neighbouring places from posx on: store(0, a, b) asks for place 0 for a and
 * place 1 for b.
 */
const store = (posx: number, ...all: Curio[]) =>
  codeOf("3.188", {
    cardonlyid: hero.cardonlyid,
    storeinfos: all.map(({ onlyid }, index) => ({ collectiononlyid: onlyid, posx: posx + index })),
  });

test("a curio lies where there is room for it, on a hero who may carry it", () => {
  const large = give(cauldron);
  const small = [give(tally), give(tally), give(tally)];
  const young = enlist(20409, { lev: 119 });
  // None of these would fit even on an empty grid, which is a different refusal from cells that
  // are taken. The cauldron stays free for the attempts below.
  expect([wear(large, 6, 0), wear(large, 0, 4), wear(large, -1, 0)]).toEqual(Array(3).fill(Result.EC_POSWRONG));
  // Level 119 is too low for a grid, and no hero has the id 999.
  expect([wear(large, 0, 0, young), wear(large, 0, 0, { cardonlyid: 999 } as Hero)]).toEqual([
    ...[Result.EC_CONDITION, Result.EC_NOCARD],
  ]);
  // At (1, 1) the cauldron covers columns 1 and 2 in rows 1 and 2. The second attempt fails
  // because it is worn already, before its cells are looked at.
  expect([wear(large, 1, 1), wear(large, 3, 3)]).toEqual([Result.EC_SUCC, Result.EC_WORE]);
  // The cell (2, 2) belongs to the cauldron. The last tally is refused although (0, 2) is empty,
  // since the hero carries two of that kind by then.
  expect([wear(small[0], 2, 2), wear(small[0], 0, 0), wear(small[1], 0, 1), wear(small[2], 0, 2)]).toEqual([
    ...[Result.EC_GRIDWRONG, Result.EC_SUCC, Result.EC_SUCC, Result.EC_LIMIT],
  ]);
  // From (0, 1) the cauldron would cover the cell of the second tally. From (2, 2) it covers
  // columns and rows 2 and 3, of which only its own old cell (2, 2) was taken.
  const move = (posx: number, posy: number) =>
    operate(Operation.EOT_MOVE, { collectiononlyid: large.onlyid, posx, posy });
  // it may lie partly where it lay before
  expect([move(0, 1), move(2, 2)]).toEqual([Result.EC_GRIDWRONG, Result.EC_SUCC]);
  expect(carriedBy(player, hero)).toHaveLength(3);
});

test("several are placed whole or not at all", () => {
  const [first, second] = [give(cauldron), give(tally)];
  const all = (posx: number) =>
    codeOf("3.183", {
      cardonlyid: hero.cardonlyid,
      wearinfos: [
        { collectiononlyid: first.onlyid, posx: 0, posy: 0 },
        { collectiononlyid: second.onlyid, posx, posy: 0 },
      ],
    });
  // With posx 1 the tally hits the cauldron, which covers columns 0 and 1. The cauldron had passed
  // its own checks by then, so the 0 shows that a refused list leaves nothing behind.
  expect([all(1), carriedBy(player, hero).length]).toEqual([Result.EC_GRIDWRONG, 0]);
  expect([all(2), carriedBy(player, hero).length]).toEqual([Result.EC_SUCC, 2]);
});

test("open places of the cabinet take red curios", () => {
  const [red, other, common] = [give(tally), give(cauldron, 10), give(cup)];
  // The cup fails by its quality before its place is looked at; the red tally fails at places that
  // aren't open.
  expect([store(0, common), store(1, red), store(9, red)]).toEqual([
    ...[Result.EC_WRONGTYPE, Result.EC_STOREIDWRONG, Result.EC_STOREIDWRONG],
  ]);
  expect([store(0, red), store(0, other)]).toEqual([Result.EC_SUCC, Result.EC_STOREIDUSE]);
  // The cauldron of level 10 opens place 1, which was refused above.
  wear(other, 0, 0);
  const second = give(tally);
  expect([store(1, second), showHero(player, hero).collectionstores?.length]).toEqual([Result.EC_SUCC, 2]);
  // the level that has opened the place is gone
  const before = powerOf(player, hero);
  operate(Operation.EOT_TAKEOFF, { collectiononlyid: other.onlyid });
  // Both curios stay in the cabinet, but the one in the closed place is no longer shown.
  expect([cabinetOf(player, hero).length, showHero(player, hero).collectionstores?.length]).toEqual([2, 1]);
  expect(powerOf(player, hero)).toBeLessThan(before);
});

// The next level after 3 uses up one curio. Two ids with a param1 of -1 add up to that one as
// well, so the negative number has to be refused by itself.
test.each<[string, number, (own: Curio) => netData.Request<"3.179">]>([
  ["one of another kind", Result.EC_WRONGTYPE, () => ({ resolveids: [give(cup).onlyid] })],
  ["itself", Result.EC_REPEAT, ({ onlyid }) => ({ resolveids: [onlyid] })],
  ["one that a hero carries", Result.EC_USING, () => ({ resolveids: [placed(seal)] })],
  ["too many", Result.EC_WRONGNUM, () => ({ resolveids: [give(seal).onlyid], param1: 1 })],
  ["less than nothing", Result.EC_WRONGNUM, () => ({ resolveids: [give(seal).onlyid, give(seal).onlyid], param1: -1 })],
  ["nothing", Result.EC_NOENOUGH, () => ({})],
])("a level that takes a curio refuses %s", (_, code, material) => {
  const own = give(tally, 3);
  // The material is made before the curios are counted, because most rows give the player further
  // ones. The count then shows that a refusal uses up nothing.
  const request = material(own);
  const owned = curiosOf(player).length;
  expect(operate(Operation.EOT_UPLEVEL, { collectiononlyid: own.onlyid, ...request })).toBe(code);
  expect(curiosOf(player)).toHaveLength(owned);
});

function placed(kind: number): number {
  const curio = give(kind);
  wear(curio, 0, 0);
  return curio.onlyid;
}

test("curios find their way when heroes change", () => {
  const curio = give(cauldron);
  const stored = give(tally);
  wear(curio, 0, 0);
  store(0, stored);
  const owner = enlist(20410, { lev: 200 });
  const request = { srconlyid: owner.cardonlyid, targetonlyid: hero.cardonlyid, gridindex: 0 };
  neighbour.hear();
  neighbour.ask("2.89", request);
  // This refusal comes in "2.90" under thecode and not in "2.6", so codeOf can't read it.
  const codes = neighbour.hear().flatMap(([id, body]) => (id === "2.90" ? (body as { thecode: number }).thecode : []));
  expect(codes).toEqual([Deputy.EC_WEARCOLLECTION]);

  const successor = enlist(20409, { lev: 180 });
  server.world.change(() => handOver(player, hero, successor));
  expect([carriedBy(player, successor).length, cabinetOf(player, successor).length]).toEqual([1, 1]);
  // At level 180 the successor still has a grid, so being weakened takes nothing from him.
  server.world.change(() => player.heroes.weaken(successor));
  expect(carriedBy(player, successor)).toHaveLength(1);
  server.world.change(() => {
    successor.lev = 100;
    player.heroes.weaken(successor);
  });
  // Level 100 is too low for a grid, and then the curio in the cabinet comes back along with the
  // one on the grid.
  expect(curiosOf(player).every(({ cardonlyid, posx }) => !cardonlyid && posx === -1)).toBe(true);
});

test("a full bag refuses what would come, and keeps the box", () => {
  server.world.change(() => {
    // As many cups as there are free cells leave no room for the one that the item in the bag
    // would bring.
    addCurios(player, cup, freeCells(player));
    player.bag.add(cup, 1);
  });
  const { i64ItemID } = player.bag.all.find(({ dwBaseID }) => dwBaseID === cup)!;
  expect(codeOf("2.21", { i64id: i64ItemID })).toBe(27);
  const [one] = curiosOf(player);
  // Taking one curio apart frees a single cell, which the item then fills: it is used up and no
  // cell is free again.
  expect(operate(Operation.EOT_RESOLVE, { resolveids: [one.onlyid] })).toBe(Result.EC_SUCC);
  neighbour.ask("2.21", { i64id: i64ItemID });
  expect([player.bag.count(cup), freeCells(player)]).toEqual([0, 0]);
});
