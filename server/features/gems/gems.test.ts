/*
 * Checks the rules for gems by sending a player's requests to a world and comparing result codes,
 * the gem bag, worn pieces, hero power and gold. The tests share one world, but a new player with
 * level 60 and plenty of gold joins before each, so no bag carries over. What no request brings
 * about is set up through `server.world.change`. The table of plans calls `planMerges` directly,
 * without the world.
 */
import { beforeEach, expect, test } from "vitest";
import { planMerges } from "#client/gamePlay/rules/gems";
import { type Player, WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { powerOf } from "../heroes/strength";
import { addGem, gems, gemsOf, Refusal, takeGems } from "./gems";
import { gemWorks } from "./gemWorks";

startScreens();
const server = joinWorld(...heroFeatures, gems, gemWorks);
/** A weapon with a socket, one without, and a pair of boots. */
const [sword, plain, boots, essence] = [713001, 710001, 713004, 723001];

let neighbour: Neighbour;
let player: Player;
let count = 0;

beforeEach(() => {
  neighbour = server.join(`匠人${count++}`);
  ({ player } = neighbour);
  server.world.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.GOLD, 100_000_000);
  });
});

const give = (...list: [gem: number, count: number][]): void =>
  server.world.change(() => {
    for (const [gem, many] of list) addGem(player, gem, many);
  });
/**
 * Kinds that have run out are missing here instead of standing at 0, since `takeGems` deletes
 * their entry; so an exact comparison also shows that nothing else is left.
 */
const bag = (): Record<number, number> => Object.fromEntries(gemsOf(player).map(({ type, value }) => [type, value]));
const piece = (id: number): number =>
  server.world.change(() => {
    player.bag.add(id, 1);
    return player.bag.all.at(-1)!.i64ItemID;
  });
/** Asks for something; gives the result's code. */
function ask<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>): number | undefined {
  // Empties what was heard before, so that the answer found below belongs to this request.
  neighbour.hear();
  neighbour.ask(id, body);
  const answers = neighbour.hear();
  const [, result] = answers.find(([name]) => name === "2.6") ?? [];
  return (result as { code: number } | undefined)?.code;
}

test("a gem in worn equipment makes its hero stronger, fights beside him and comes back", () => {
  const id = piece(sword);
  const hero = server.world.change(() => player.heroes.add(10308, { lev: 100 }));
  ask("3.6", { i64WearId: id, cardonlyid: hero.cardonlyid });
  const worn = () => player.heroes.find(hero.cardonlyid)!;
  const before = powerOf(player, worn());
  give([723107, 1], [723101, 1], [723401, 1]);
  const inlay = (stoneId: number, itemOnlyId = id) => ask("3.95", { stoneId, itemOnlyId, cardonlyid: 0 });
  // The three fail at different checks: 723401 is there but belongs in another socket, 723105
  // isn't in the bag, and no piece has the id 77.
  expect([inlay(723401), inlay(723105), inlay(723101, 77)]).toEqual([
    Refusal.WRONG_PIECE,
    Refusal.NO_GEM,
    Refusal.NO_PIECE,
  ]);
  expect(inlay(723101, piece(plain))).toBe(Refusal.NO_SOCKET);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 39));
  expect(inlay(723107)).toBe(Refusal.CLOSED);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 40));
  expect(inlay(723107)).toBe(0);
  expect(powerOf(player, worn())).toBeGreaterThan(before);
  expect(worn().worn![0].gemstoneID).toBe(723107);
  // another one takes its place
  expect([inlay(723101), bag()]).toEqual([0, { 723107: 1, 723401: 1 }]);
  expect([ask("3.96", { itemOnlyId: id }), ask("3.96", { itemOnlyId: id })]).toEqual([0, Refusal.EMPTY]);
  // Power returns to exactly its old value, and all three gems given at the start are back:
  // neither the swap nor the removal has used one up.
  expect([powerOf(player, worn()), bag()]).toEqual([before, { 723101: 1, 723107: 1, 723401: 1 }]);
});

test("gems are merged, break through, are refined and recast, or nothing happens", () => {
  give([723101, 2], [723501, 1], [723201, 1]);
  const merge = (stoneId: number, parm1: number, parm2: number) => ask("3.131", { stoneId, parm1, parm2 });
  expect([merge(723101, 723101, 723101), merge(723101, 723101, 723201)]).toEqual([
    Refusal.NO_GEM,
    Refusal.WRONG_MATERIAL,
  ]);
  // This needs both 723101, so it also shows that the two refused merges before it took nothing.
  expect([merge(723501, 723101, 723101), bag()]).toEqual([0, { 723201: 1, 723502: 1 }]);

  give([723109, 2], [723509, 1]);
  const id = piece(sword);
  expect(ask("3.95", { stoneId: 723109, itemOnlyId: id })).toBe(0);
  expect(merge(723109, 723509, 723109)).toBe(Refusal.CANNOT_GROW);
  const grow = { stoneId: 723109, parm1: 723109, parm2: 723509 };
  expect([ask("3.91", { ...grow, itemOnlyId: piece(boots) }), bag()[723109]]).toEqual([Refusal.NO_GEM, 1]);
  expect([ask("3.91", { ...grow, itemOnlyId: id }), player.bag.find(id)?.gemstoneID]).toEqual([0, 723110]);

  const refine = () => ask("3.92", { stoneId: 723110, itemOnlyId: id });
  expect(refine()).toBe(Refusal.TOO_POOR);
  server.world.change(() => player.bag.add(essence, 2000));
  expect([refine(), player.bag.find(id)?.gemstoneID, player.bag.count(essence)]).toEqual([0, 723111, 0]);
  ask("3.96", { itemOnlyId: id });
  expect([ask("3.94", { stoneIds: [723201] }), ask("3.94", { stoneIds: [723111] })]).toEqual([Refusal.CANNOT_GROW, 0]);
  // Recasting undoes one refinement: 723111 is 723110 again, and the 2000 essences spent on it
  // come back.
  expect([bag(), player.bag.count(essence)]).toEqual([{ 723110: 1, 723201: 1, 723502: 1 }, 2000]);
  expect([ask("3.93", { stoneIds: [723201, 723201] }), ask("3.93", { stoneIds: [723201, 723502] })]).toEqual([
    Refusal.NO_GEM,
    0,
  ]);
  expect([bag(), player.bag.count(essence)]).toEqual([{ 723110: 1 }, 2004]);
});

test("a whole bag is merged into what was chosen, by those who may", () => {
  give([723101, 5], [723501, 2], [723102, 1]);
  const all = (...tarInfo: [number, number][]) =>
    ask("3.173", { infos: [{ gsType: 1, tarInfo: tarInfo.map(([itemid, itemcount]) => ({ itemid, itemcount })) }] });
  expect(all([723103, 1])).toBe(Refusal.CLOSED);
  server.world.letPass(8 * 86_400_000);
  expect([all([723102, 1]), all([723103, 2]), all([723203, 1])]).toEqual(Array(3).fill(Refusal.WRONG_CHOICE));
  const gold = player.wallet.get(WealthType.GOLD);
  // Six of the seven gems of level 1 make two of level 2. With the 723102 already there these are
  // three, which make the one 723503; a 723501 remains. The chosen gem settles the kind of the
  // result, whatever kinds went into it.
  expect([all([723503, 1]), bag()]).toEqual([0, { 723501: 1, 723503: 1 }]);
  expect(gold - player.wallet.get(WealthType.GOLD)).toBe(2 * 1000 + 2000);
});

// Each row holds the owned gems by level, the highest level allowed, the steps as level, number
// left over and gold, and the owned gems used up. Nine of level 1 make three of level 2, which all
// go on into one of level 3, hence [2, 0, 3] and [3, 1, 1]. With three of level 1 and four of
// level 2, the one just made is used first, so only two owned ones of level 2 go.
test.each([
  [{ 1: 7 }, 10, [[2, 2, 2]], { 1: 6 }],
  [
    { 1: 9 },
    10,
    [
      [2, 0, 3],
      [3, 1, 1],
    ],
    { 1: 9 },
  ],
  [
    { 1: 3, 2: 2 },
    10,
    [
      [2, 0, 1],
      [3, 1, 1],
    ],
    { 1: 3, 2: 2 },
  ],
  [{ 1: 6, 2: 5 }, 2, [[2, 2, 2]], { 1: 6 }],
  [
    { 1: 3, 2: 4 },
    10,
    [
      [2, 0, 1],
      [3, 1, 1],
    ],
    { 1: 3, 2: 2 },
  ],
  [{ 1: 2 }, 10, [], {}],
])("the plan for %j up to level %i", (owned, top, steps, used) => {
  const counts = new Map(Object.entries(owned).map(([level, many]) => [Number(level), many]));
  // At a price of 1 the gold of a step is the number of its merges.
  const plan = planMerges(counts, top, () => 1);
  expect(plan.steps.map(({ lev, count, gold }) => [lev, count, gold])).toEqual(steps);
  expect(Object.fromEntries(plan.used)).toEqual(used);
});

test("gems that lay among other things move into their bag", () => {
  server.world.change(() => {
    player.bag.add(723101, 3);
    player.warehouse.add(723102, 2);
    gems.enter(player);
    takeGems(player, [{ type: 723102, value: 1 }]);
  });
  expect([bag(), player.bag.count(723101)]).toEqual([{ 723101: 3, 723102: 1 }, 0]);
});

test("skills of gems count in battles only", () => {
  const id = piece(sword);
  const hero = server.world.change(() => player.heroes.add(10308, { lev: 100 }));
  ask("3.6", { i64WearId: id, cardonlyid: hero.cardonlyid });
  give([723108, 1]);
  ask("3.95", { stoneId: 723108, itemOnlyId: id });
  // The hook is asked directly instead of fighting a battle. It reads the gem from the worn piece,
  // so the hero must have put that on first.
  const share = gems.heroes.inBattle!(player, player.heroes.find(hero.cardonlyid)!, 1);
  expect(share.skills).toEqual([{ id: 109_531, level: 2 }]);
});
