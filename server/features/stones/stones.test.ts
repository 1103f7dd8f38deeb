/*
 * Plays one player's requests about divine stones against a world that joins the hero and stone
 * features, and checks both the answers and what the player then holds. The world is shared by all
 * tests, while a new player joins before each of them, so bags and wallets start afresh. The
 * helpers work on whoever is in `neighbour` and `player`: `give` puts stones in the bag directly,
 * `ask` sends a request and collects its answers, and `bag` and `find` read the kept state. Within
 * a test the steps build on each other, so their order matters.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import {
  pbMerageAmuletRetEC as Forged,
  stAmuletGradeupRet as Graded,
  pbQueryReburnAmulet as Operation,
  pbSacrificeHero,
  pbQueryReburnAmuletRet as Rolled,
  pbWearAmuletRet as Worn,
} from "#messages/codes";
import { type Player, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { powerOf } from "../heroes/strength";
import { stoneForge } from "./forge";
import { stoneGrowth } from "./growth";
import { stoneRolls } from "./rolls";
import type { Stone } from "./stoneBook";
import { addStones, freeCells, kept, makeStone, stones, wornBy } from "./stones";

startScreens();
const server = joinWorld(...heroFeatures, stones, stoneGrowth, stoneRolls, stoneForge);

const [green, blue, red, broken, essence, core] = [800001, 800002, 800005, 800006, 720101, 800023];

let neighbour: Neighbour;
let player: Player;
/**
 * Goes on counting through the whole run, so that each player joins the shared world under a name
 * of his own.
 */
let count = 0;

beforeEach(() => {
  neighbour = server.join(`石匠${count++}`);
  ({ player } = neighbour);
  server.world.change(() => {
    player.wallet.set(WealthType.LEVEL, 60);
    player.wallet.set(WealthType.GOLD, 10_000_000);
    player.bag.add(essence, 5000);
  });
});
// Two fixed chances are set in the forging test; without this the last one would still hold in the
// next test.
afterEach(() => setChance());

type Answers = ReturnType<Neighbour["hear"]>;
function ask<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>): Answers {
  // Takes away what was heard before, such as the 3.73 that `give` causes, so that only answers to
  // this request are returned.
  neighbour.hear();
  neighbour.ask(id, body);
  return neighbour.hear();
}
const ids = (answers: Answers): string[] => answers.map(([id]) => id);
const bodyOf = (answers: Answers, id: string) => answers.find(one => one[0] === id)?.[1] as Record<string, unknown>;
const give = (kind: number, pieces = 1): Stone[] =>
  server.world.change(() => {
    const made = Array.from({ length: pieces }, () => makeStone(player, kind));
    addStones(player, made);
    return made;
  });
/**
 * Order counts in the comparisons: new stones are appended, and taking some out leaves the rest in
 * their order.
 */
const bag = (): number[] => kept.of(player).bag.map(({ baseid }) => baseid);
/**
 * Looks the stone up by its id each time, which still finds it after its `baseid` has changed.
 */
const find = (id: number): Stone => kept.of(player).bag.find(({ onlyid }) => onlyid === id)!;
const hero = (template: number, lev = 100): number =>
  server.world.change(() => player.heroes.add(template, { lev }).cardonlyid);
const wear = (stone: Stone, cardonlyid: number, pos: number) =>
  bodyOf(ask("3.60", { amuletonlyid: stone.onlyid, cardonlyid, pos }), "3.61").thecode;

test("a hero wears two stones, where level and star have opened a place, and gives them back when he goes", () => {
  const [weak, strong] = [hero(10405, 10), hero(10308)];
  const [first, second, third] = give(red, 3);
  // The level is checked for place 0 only, and place 2 has no row in the table of places. Both
  // refusals come before the stone leaves the bag, so `first` can be used again below.
  expect([wear(first, weak, 0), wear(first, strong, 2)]).toEqual([Worn.EC_NOLEV, Worn.EC_ERRPOS]);
  // A kind with `isExp` can't be worn. The core stays in the bag and therefore turns up in the
  // lists below.
  expect(wear(give(core)[0], strong, 0)).toBe(Worn.EC_NOAMULET);
  const before = powerOf(player, player.heroes.find(strong)!);
  expect([wear(first, strong, 0), wear(second, strong, 1)]).toEqual([Worn.EC_SUCC, Worn.EC_SUCC]);
  expect(powerOf(player, player.heroes.find(strong)!)).toBeGreaterThan(before);
  // the one before comes back
  expect(wear(third, strong, 0)).toBe(Worn.EC_SUCC);
  // The bag held the third stone and the core; the third leaves, then the first is appended behind
  // the core. On the hero the second stone stays and the third is added after it, hence places 1
  // and 0.
  expect([bag(), wornBy(player.heroes.find(strong)!).map(({ pos }) => pos)]).toEqual([
    [core, red],
    [1, 0],
  ]);
  expect(freeCells(player)).toBe(198);
  // The hero's going runs `undress`, which puts both his stones back in the bag.
  const gone = ask("3.79", { cardonlyid: [strong] });
  expect(bodyOf(gone, "2.6")).toMatchObject({ code: pbSacrificeHero.EC_SUCC });
  expect(bag()).toEqual([core, red, red, red]);
});

test("a red stone breaks through, grows by others and rises by grades", () => {
  const [stone, ...others] = give(red, 3);
  const about = { cardonlyid: 0, amuletonlyid: stone.onlyid };
  const kinds = stone.dattrs[0].attrs.map(({ attrtype }) => attrtype);
  // One stone named twice doesn't count as two: nothing is used up and all three stay.
  ask("3.144", { ...about, resAmuletonlyid: [others[0].onlyid, others[0].onlyid] });
  expect(bag()).toHaveLength(3);
  const answers = ask("3.144", { ...about, resAmuletonlyid: others.map(({ onlyid }) => onlyid) });
  // The change of the bag is told before the request itself is answered.
  expect(ids(answers).indexOf("3.73")).toBeLessThan(ids(answers).indexOf("3.145"));
  // The two others are used up, while the first keeps its id and becomes the broken kind.
  expect(bag()).toEqual([broken]);
  expect(find(stone.onlyid).dattrs[0].attrs.map(({ attrtype }) => attrtype)).toEqual(kinds);

  // Grades are refused until the stone has grown; the same request succeeds below at level 50.
  expect(bodyOf(ask("3.148", about), "3.149").nRetVal).toBe(Graded.ER_INTENSIFY);
  const fodder = give(core, 15).map(({ onlyid }) => onlyid);
  ask("3.146", { ...about, resAmuletonlyid: fodder });
  expect([bag(), find(stone.onlyid).lev]).toEqual([[broken], 50]);
  // Maps to plain numbers, so `before` keeps the old levels while the stone changes.
  const skills = () => find(stone.onlyid).dattrs[0].skills.map(({ itemcount }) => itemcount);
  const before = skills();
  // Five grades are all there are: together they raise each skill by one level, and a sixth is
  // refused.
  for (let grade = 1; grade <= 5; grade++) expect(bodyOf(ask("3.148", about), "3.149").nRetVal).toBe(Graded.ER_SUCC);
  const [{ attrs, attrsPlus }] = find(stone.onlyid).dattrs;
  expect([attrs.length, attrsPlus.length, skills()]).toEqual([3, 2, before.map(level => level + 1)]);
  expect(bodyOf(ask("3.148", about), "3.149").nRetVal).toBe(Graded.ER_MAX);
});

test("a roll waits until it is kept, each part by itself, and enough of them bring a great one", () => {
  const [stone] = give(broken);
  const roll = (optype: number, more = {}) =>
    bodyOf(ask("3.87", { optype, inbag: true, amuletonlyid: stone.onlyid, ...more }), "3.88");
  // Index 0 is what the stone has now, index 1 the roll that waits.
  const set = (index: number) => find(stone.onlyid).dattrs[index];
  const [old] = stone.dattrs;
  // Nothing has been rolled yet, so there is nothing to keep.
  expect(roll(Operation.OT_SAVE_SKILL).thecode).toBe(Rolled.EC_EMPTR);
  expect(roll(Operation.OT_REFRESH).thecode).toBe(Rolled.EC_ETC);
  roll(Operation.OT_REFRESH_ATTR);
  expect(roll(Operation.OT_REFRESH_SKILL)).toMatchObject({ thecode: Rolled.EC_SUCC, refreshtype: 6, refreshtime: 1 });
  // Copied because saving empties the skills of the waiting roll, and they are compared
  // afterwards.
  const rolled = { ...set(1) };
  expect(set(0)).toEqual(old);
  roll(Operation.OT_SAVE_SKILL);
  // Only the skills move over; the rolled attributes go on waiting and the old ones still hold.
  expect([set(0), set(1)]).toEqual([
    { ...old, skills: rolled.skills },
    { ...rolled, skills: [] },
  ]);
  // With the one above these make thirty skill rolls, at which the count of tier 6 is back at 0.
  // The attribute roll didn't add to it, as the first skill roll answered 1.
  for (let i = 0; i < 29; i++) roll(Operation.OT_REFRESH_SKILL);
  expect(kept.of(player).rolls[6]).toBe(0);
  // chosen attributes: one of each place, all different, and an item for it
  const chosen = (customAttrIndex: number[]) => roll(Operation.OT_REFRESH_CUSTOM_ATTR, { customAttrIndex }).thecode;
  expect(chosen([2, 12])).toBe(Rolled.EC_CUSTOM_ITEM);
  server.world.change(() => player.bag.add(702016, 2));
  // Too few, the same twice, the wrong order, then a valid choice. Only the last costs an item, so
  // one of the two is left.
  expect([chosen([2]), chosen([2, 2]), chosen([12, 2]), chosen([2, 12])]).toEqual([
    Rolled.EC_ATTR,
    Rolled.EC_ATTR_REPEAT,
    Rolled.EC_ATTR_ERR,
    Rolled.EC_SUCC,
  ]);
  expect([set(1).attrs.map(({ attrtype }) => attrtype), player.bag.count(702016)]).toEqual([[2, 12], 1]);
});

test("stones of one quality are forged into a better one, or lost for their essence", () => {
  const forge = (...used: Stone[]) => bodyOf(ask("3.83", { amulets: used.map(({ onlyid }) => onlyid) }), "2.6").code;
  const [a, b, c] = give(green, 3);
  const [other] = give(blue);
  // A single stone, the same one twice, and two qualities are all refused without using up `a`,
  // which is forged next.
  expect([forge(a), forge(a, a), forge(a, other)]).toEqual([Forged.EC_NORULE, Forged.EC_REPEAT, Forged.EC_QUALITY]);
  setChance(() => 0.99);
  // Both green stones are lost and bring 10 essence; `c` and the blue one remain.
  expect([forge(a, b), bag(), player.wallet.get(WealthType.RUNE_SCORE)]).toEqual([Forged.EC_FAIL, [green, blue], 10]);
  setChance(() => 0);
  expect(forge(c, ...give(green))).toBe(Forged.EC_SUCC);
  expect(bag()).toEqual([blue, blue]);
  // enough of them are worth a stone
  expect(bodyOf(ask("3.85", {}), "2.6").code).toBe(2);
  // Replaces the 10 from the failed forging, which were too few; the stone then costs the whole
  // 1000.
  server.world.change(() => player.wallet.set(WealthType.RUNE_SCORE, 1000));
  ask("3.85", {});
  expect([bag(), player.wallet.get(WealthType.RUNE_SCORE)]).toEqual([[blue, blue, 800004], 0]);
});

test("a stone is made to order with two chosen skills", () => {
  const make = (skill1: number, skill2: number) => bodyOf(ask("3.150", { skill1, skill2 }), "3.151");
  // No item is there for any of these. Only the valid pair gets 4 for that; the others get codes
  // of their own, so the skills are checked before the item.
  expect([make(13, 14), make(13, 13), make(1, 14), make(13, 99)].map(({ thecode }) => thecode)).toEqual([4, 3, 5, 2]);
  server.world.change(() => player.bag.add(720103, 1));
  const { thecode, newamulet } = make(13, 14);
  const { skills } = (newamulet as Stone).dattrs[0];
  // The skills come in the order asked for, 13 as 109313 and 14 as 109314, and the one item is
  // spent.
  expect([thecode, skills.map(({ itemid }) => itemid), player.bag.count(720103)]).toEqual([0, [109313, 109314], 0]);
});
