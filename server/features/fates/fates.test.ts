/*
 * Plays fates, divination and fusion through a joined server, as a client would: requests go out
 * by number, and the checks read the messages that come back or look straight into the player's
 * records. The world is shared by all tests while each gets a new player, so days that pass in one
 * test still count in the next. Within a test the steps build on each other: counts taken late
 * rely on earlier refusals having changed nothing, so the order matters.
 */
import { afterEach, beforeEach, expect, test } from "vitest";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import {
  pbDivineOptRet as Divined,
  pbQueryMerageFateRet as Fused,
  pbDivineOpt as Operation,
  pbSacrificeHero,
  emFateRet as Ret,
} from "#messages/codes";
import { type Player, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { strengthOf } from "../heroes/strength";
import { divination } from "./divination";
import { addFate, type Fate, fateBag, fates } from "./fates";
import { fusion } from "./fusion";

startScreens();
const server = joinWorld(...heroFeatures, fates, divination, fusion);

/** Fates of the tables: a star in green and orange, the other part of its pattern, an immortal one, and fodder. */
const [green, orange, other, fairy, fodder, pattern] = [600011, 600014, 600054, 600104, 600001, 600215];
const sand = 702201;

let neighbour: Neighbour;
let player: Player;
/**
 * Makes the name of each neighbour differ, since all of them join the same world.
 */
let count = 0;

beforeEach(() => {
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 60));
});
// Tests that fix chance would otherwise hand it on to the next one, and the chart test relies on
// chance being left alone.
afterEach(() => setChance());

type Answers = ReturnType<Neighbour["hear"]>;

/**
 * What was heard before the request is dropped first, so the answers hold only what this request
 * brought.
 */
function ask<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>): Answers {
  neighbour.hear();
  neighbour.ask(id, body);
  return neighbour.hear();
}
const ids = (answers: Answers): string[] => answers.map(([id]) => id);
/**
 * A refusal and a success of the fate requests are both read from message 2.6. Without one the
 * code is undefined, which fails a comparison instead of throwing.
 */
const codeOf = (answers: Answers): unknown =>
  (answers.find(([id]) => id === "2.6")?.[1] as { code: number } | undefined)?.code;
/**
 * Left out, level and experience fall to the defaults of `addFate`: level 1 with nothing gathered.
 */
const give = (fate: number, level?: number, experience?: number): number =>
  server.world.change(() => addFate(player, fate, level, experience).onlyId);
const hero = (template = 10308): number => server.world.change(() => player.heroes.add(template).cardonlyid);
/**
 * A hero who never wore a fate may have no list at all, which counts as empty; the hero himself
 * must exist.
 */
const wornBy = (id: number): Fate[] => (player.heroes.find(id)!.fates ?? []) as Fate[];
const wear = (item64Id: number, pos: number, cardonlyid: number) => ask("3.70", { item64Id, pos, cardonlyid });

test("a hero wears one fate of each type, where his star has opened a cell", () => {
  const id = hero(10306);
  const [first, same, brighter, immortal, food] = [green, green, orange, fairy, fodder].map(fate => give(fate));
  const worn = wear(first, 0, id);
  expect([codeOf(worn), ids(worn)]).toEqual([Ret.EC_NONE, expect.arrayContaining(["3.46", "3.68"])]);
  // The hero is told before the bag, the order in which the handler sends them.
  expect(ids(worn).indexOf("3.46")).toBeLessThan(ids(worn).indexOf("3.68"));
  expect(fateBag(player).map(({ onlyId }) => onlyId)).not.toContain(first);
  // All seven requests run while this list is built, against the same state: `first` is worn in
  // cell 0 and four fates are in the bag. Each meets a different check, and the order of checks
  // shows: the fate in cell 2 has the type already worn too, but the missing star is found first.
  const refused = [
    [wear(same, 1, id), Ret.EC_NOTYPEFATE],
    [wear(same, 2, id), Ret.EC_NOSLEV],
    [wear(same, 6, id), Ret.EC_CANT],
    [wear(immortal, 1, id), Ret.EC_CANT],
    [wear(food, 1, id), Ret.EC_CANT],
    [wear(first, 1, id), Ret.EC_ID],
    [wear(same, 1, 99), Ret.EC_NOCARD],
  ] as const;
  for (const [answers, code] of refused) expect(codeOf(answers)).toBe(code);
  // the one in that very cell gives way to another of its type, and comes back
  expect(codeOf(wear(brighter, 0, id))).toBe(Ret.EC_NONE);
  // Five were given and one is worn, which leaves four; the swap takes one out and brings one
  // back, so it is still four.
  expect([wornBy(id).map(({ baseId }) => baseId), fateBag(player).length]).toEqual([[orange], 4]);
  expect(codeOf(ask("3.71", { cardonlyid: id, fateonlyid: brighter }))).toBe(Ret.EC_NONE);
  expect([wornBy(id), fateBag(player).length]).toEqual([[], 5]);
});

test("what a fate gives counts for its hero, an immortal one only in its own cells", () => {
  const id = hero(10313);
  // Sums by attribute type, because several entries of one type may stand in the list.
  const strength = () => {
    const { attributes } = strengthOf(player, player.heroes.find(id)!);
    const sum = (type: number) => attributes.filter(one => one.type === type).reduce((all, one) => all + one.value, 0);
    return [sum(attributeIds.ATK), sum(attributeIds.XS_ATK), sum(attributeIds.BOUNS)];
  };
  // The third sum isn't kept as a base: the checks below expect it to come from the fates alone.
  const [attack, spell] = strength();
  wear(give(orange, 10), 0, id);
  wear(give(fairy, 10), 4, id);
  expect(strength()).toEqual([attack + 85, spell + 85, 60]);
  // Writes the cells directly, past the checks of 3.70, which would refuse an immortal fate in
  // cell 1. Whether a fate acts is decided by its cell whenever the attributes are reckoned, not
  // when it is put on.
  server.world.change(() => {
    for (const fate of wornBy(id)) fate.cellIndex = fate.baseId === fairy ? 1 : 5;
  });
  // The immortal fate has stopped acting: its 85 of spell attack are gone, and the third sum falls
  // from 60 to 30.
  expect(strength()).toEqual([attack + 85, spell, 30]);
});

test("fates grow by those that they devour, each of which is eaten once", () => {
  const [target, food, rich] = [give(green), give(fodder), give(green, 4, 100)];
  // With `cardonlyid` 0 the eater is looked for in the bag, otherwise among what that hero wears.
  // The food comes from the bag in both cases.
  const devour = (tItem64Id: number, fItem64Ids: number[], cardonlyid = 0) =>
    codeOf(ask("3.72", { tItem64Id, fItem64Ids, cardonlyid }));
  // The bag is counted last and still holds three. In the fourth try the good `food` survives as
  // well, because all food is looked up before the first bite. Fodder has no next level, so it
  // can't eat.
  expect([
    devour(target, []),
    devour(target, [food, target]),
    devour(target, [food, food]),
    devour(target, [food, 99]),
    devour(food, [rich]),
    fateBag(player).length,
  ]).toEqual([Ret.EC_NULL, Ret.EC_SELF, Ret.EC_ID, Ret.EC_ID, Ret.EC_FULL, 3]);
  expect(devour(target, [food, rich])).toBe(Ret.EC_NONE);
  // 100 of the fodder, and 20 with 100 of its own
  expect(fateBag(player)).toMatchObject([{ onlyId: target, expVal: 220, level: 9 }]);
  const id = hero();
  wear(target, 0, id);
  // it is full with the first, and leaves the second
  expect(devour(target, [give(fodder), give(fodder)], id)).toBe(Ret.EC_NONE);
  // 220 and 100 make 320, which reaches level 10. The loop stops there, so one fodder stays in the
  // bag.
  expect([wornBy(id), fateBag(player).length]).toMatchObject([[{ expVal: 320, level: 10 }], 1]);
  expect(devour(target, [give(fodder)], id)).toBe(Ret.EC_FULL);
});

test("who goes gives his fates back, unless the bag can't hold them", () => {
  const [id, full] = [hero(10305), hero(10305)];
  for (const each of [id, full]) wear(give(orange), 0, each);
  const sacrifice = (one: number) => ask("3.79", { cardonlyid: [one] });
  const answers = sacrifice(id);
  expect(codeOf(answers)).toBe(pbSacrificeHero.EC_SUCC);
  expect(ids(answers).indexOf("3.21")).toBeLessThan(ids(answers).indexOf("3.68"));
  expect(fateBag(player).map(({ baseId }) => baseId)).toEqual([orange]);
  // Gaining the item makes one fate for each count, so 99 join the one that came back and fill the
  // bag's 100 places.
  server.world.change(() => player.gain([{ type: fodder, value: 99 }]));
  // The refused sacrifice leaves the hero where he is, still wearing his fate; the next request
  // needs both.
  expect([codeOf(sacrifice(full)), player.heroes.all.length]).toEqual([pbSacrificeHero.EC_FATE_FULL, 1]);
  expect(codeOf(ask("3.71", { cardonlyid: full, fateonlyid: wornBy(full)[0].onlyId }))).toBe(Ret.EC_PACKAGEFULL);
});

// ---- divination

const opt = (opttype: number, more: Partial<netData.pbDivineOpt> = {}) =>
  ask("3.65", { opttype, ...more }).find(([id]) => id === "3.66")![1] as netData.pbDivineOptRet;
const divine = () => opt(Operation.EDOT_DIVINE);
const insight = () => player.wallet.get(WealthType.EXPERIENCE);
/**
 * Sets the balance and doesn't add to it, so what was left over from before is gone.
 */
const earn = (amount: number) => server.world.change(() => player.wallet.set(WealthType.EXPERIENCE, amount));

test("the first divination of a day is free, and each diviner may call the next", () => {
  // chance favours everything
  setChance(() => 0);
  expect(divine()).toMatchObject({ errcode: Divined.EC_SUCC, curdivineindex: 1, cost: 0, items: [{ pos: 0 }] });
  // The free one is spent and nothing has been earned, so the diviner stays where he was.
  expect(divine()).toMatchObject({ errcode: Divined.EC_NORES, curdivineindex: 1 });
  // The prices of diviners 1 to 4, and then 60 for the first one again, who returns after the
  // last.
  earn(80 + 110 + 150 + 200 + 60);
  expect([1, 2, 3, 4].map(() => divine().curdivineindex)).toEqual([2, 3, 4, 0]);
  setChance(() => 0.99);
  // With chance against him no next diviner comes. The last 60 are spent, so the balance read
  // after it is 0.
  expect([divine(), insight()]).toMatchObject([{ errcode: Divined.EC_SUCC1, curdivineindex: 0, cost: 60 }, 0]);
  pass(day);
  // The wallet is empty, so only a free divination can succeed here.
  expect(divine()).toMatchObject({ errcode: Divined.EC_SUCC1, cost: 0 });
});

test("the chart holds ten fates, and gives as many as the bag has room for", () => {
  // Plenty for ten: the dearest diviner takes 200, so they can't cost more than 2000.
  earn(10_000);
  for (let i = 0; i < 10; i++) divine();
  const before = insight();
  expect([divine().errcode, insight()]).toEqual([Divined.EC_PACKFULL, before]);
  // Leaves three of the 100 places free, one fewer than the four fates asked for below.
  server.world.change(() => player.gain([{ type: fodder, value: 97 }]));
  const take = (itempos: number[]) => opt(Operation.EDOT_GETBACK, { itempos });
  // Nothing chosen, a place named twice, and a place beyond the last, which is 9.
  expect([take([]), take([0, 0]), take([10])].map(({ errcode }) => errcode)).toEqual(Array(3).fill(Divined.EC_ETC));
  expect(take([9, 1, 2, 3])).toMatchObject({
    errcode: Divined.EC_FATEPACK,
    items: [{ pos: 9 }, { pos: 1 }, { pos: 2 }],
  });
  expect([fateBag(player).length, take([3]).errcode]).toEqual([100, Divined.EC_FATEPACK]);
  // free places are filled again, and what isn't wanted can be sold
  expect(divine().items).toMatchObject([{ pos: 1 }]);
  const gold = player.wallet.get(WealthType.GOLD);
  expect(opt(Operation.EDOT_SELL, { itempos: [0, 1] })).toMatchObject({ errcode: Divined.EC_SUCC4 });
  // Chance isn't fixed here, so the kinds of fates and their exact price aren't known.
  expect(player.wallet.get(WealthType.GOLD)).toBeGreaterThan(gold);
});

test("nobles call a diviner, who doesn't come twice", () => {
  const call = (param: number) => opt(Operation.EDOT_GETLUCK, { param }).errcode;
  server.world.change(() => player.wallet.add(WealthType.YB, 500));
  expect([call(2), call(3)]).toEqual([Divined.EC_WRONGINDEX, Divined.EC_NOTIMES]);
  player.vipLevel = 5;
  // The balance is read after both calls, so a charge for the refused one would show.
  expect([call(3), call(3), player.wallet.get(WealthType.YB)]).toEqual([Divined.EC_SUCC2, Divined.EC_WRONGINDEX, 300]);
});

test("crazy divination goes on until the money ends, and waits for the VIP level or the server's age", () => {
  const crazy = () => opt(Operation.EDOT_SUPER_DIVINE);
  setChance(() => 0.99);
  earn(200);
  player.vipLevel = 0;
  // Days that earlier tests let pass count here. Once the server is old enough the VIP level no
  // longer matters, and the refusal can't be seen.
  const isNew = server.world.openDays <= 7;
  if (isNew) expect(crazy().errcode).toBe(Divined.EC_FUNC);
  player.vipLevel = 4;
  // Bad luck keeps him at the diviner for 60: one free and three paid make four fates for 180, and
  // the 20 left of 200 don't buy another.
  expect(crazy()).toMatchObject({ errcode: Divined.EC_SUPER_SUCC, cost: 180, fates: { length: 4 } });
  expect([fateBag(player).length, insight(), crazy().errcode]).toEqual([4, 20, Divined.EC_NORES]);
  // however many there are, he pays once
  earn(200);
  expect(ids(ask("3.65", { opttype: Operation.EDOT_SUPER_DIVINE })).filter(id => id === "2.2")).toHaveLength(1);
});

test("two bright stars make a pattern with the experience of both", () => {
  // Fusion is asked for through `isOpen`, which can demand a number of days since the server
  // opened.
  pass(8 * day);
  const [first, second] = [give(orange, 10, 4000), give(other, 9, 3900)];
  const fuse = (fate1onlyid: number, fate2onlyid: number, index = 1) =>
    ask("3.171", { index, fate1onlyid, fate2onlyid }).find(([id]) => id === "3.172")![1];
  expect(fuse(first, second)).toMatchObject({ thecode: Fused.EC_TEN });
  // 3900 and the 100 of the fodder make 4000, which lifts the second fate from level 9 to the 10
  // that fusion wants.
  ask("3.72", { tItem64Id: second, fItem64Ids: [give(fodder)] });
  // The order of the two counts, as the recipe names a fate for each place. None of these gets as
  // far as the price, though there is no sand yet.
  expect([fuse(second, first), fuse(first, first), fuse(first, 99), fuse(first, second, 99)]).toMatchObject([
    { thecode: Fused.EC_ERRFATE },
    { thecode: Fused.EC_ERRFATE },
    { thecode: Fused.EC_NOSRCITEM },
    { thecode: Fused.EC_NOPARM },
  ]);
  expect(fuse(first, second)).toMatchObject({ thecode: Fused.EC_NOITEM });
  server.world.change(() => player.bag.add(sand, 20));
  expect(fuse(first, second)).toMatchObject({
    thecode: Fused.EC_SUCC,
    newfate: { baseId: pattern, level: 8, expVal: 8000 },
  });
  // Both parts and the fodder are gone, and the whole 20 of sand was the price.
  expect([fateBag(player).length, player.bag.count(sand)]).toEqual([1, 0]);
});
