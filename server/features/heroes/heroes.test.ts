/*
 * Plays the hero features through the same messages that a client sends, and checks the answers
 * and the state behind them. One world serves the whole file, and each test joins it with a new
 * player. Tests set the scene directly inside world.change, then act with ask, which returns just
 * what that request brought about. Many expectations are arrays whose elements are requests
 * themselves; they run from left to right, so their order is part of the test.
 */
import { beforeEach, expect, test } from "vitest";
import { levelLimit, nextRaise } from "#client/gamePlay/rules/heroGrowth";
import { emDoHeroGradeRet as Grade, emHeroConvertRet as Star } from "#messages/codes";
import { type Hero, HeroBook, type Player, WealthType } from "#server/feature";
import { heroFeatures, raiseCrystal } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { items } from "../items";

startScreens();
/**
 * The world is built once, so heroes and items of earlier players stay in it.
 */
const server = joinWorld(...heroFeatures, battles, items);
const book = HeroBook.of(server.world.tables);
const [sand, pill, page] = [702102, 702101, 702105];

let neighbour: Neighbour;
let player: Player;
let count = 0;

// The counter gives every test its own account name; with a repeated name a test could come back
// to a player who already owns something.
beforeEach(() => {
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 60));
});

/**
 * Hands out the id instead of the hero, as requests name heroes by their ids.
 */
const give = (template: number, more?: Partial<Hero>): number =>
  server.world.change(() => player.heroes.add(template, more).cardonlyid);
const gain = (type: number, value: number): void => server.world.change(() => player.gain([{ type, value }]));
/**
 * Looks the hero up at every call, so an expectation sees his present state. The exclamation mark
 * silences the type checker only; an unknown id still yields undefined.
 */
const hero = (id: number): Hero => player.heroes.find(id)!;

type Answers = ReturnType<Neighbour["hear"]>;

/** What the server says to a request: all of it. */
function ask<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>): Answers {
  // Empties what has piled up, from joining or from gains, so that it isn't taken for an answer.
  neighbour.hear();
  neighbour.ask(id, body);
  return neighbour.hear();
}
const ids = (answers: Answers): string[] => answers.map(([id]) => id);
/** The code of the generic result. */
const codeOf = (answers: Answers): unknown =>
  (answers.find(([id]) => id === "2.6")?.[1] as { code: number } | undefined)?.code;

test("a press raises as many levels as the button says, and ranks open more of them", () => {
  const id = give(10305);
  const raise = () => codeOf(ask("3.32", { heroOnlyId: id }));
  expect(codeOf(ask("3.32", { heroOnlyId: 99 }))).toBe(Grade.DHG_NOHERO);
  // One of the two currencies isn't enough for a single level.
  gain(701001, 1000);
  expect(raise()).toBe(Grade.DHG_NORES);
  gain(701013, 400);
  const purse = (currency: number) => player.wallet.get(server.world.wealthOf(currency)!);
  // The expected price is reckoned before the press, from level 1 and rank 0, because the press
  // changes both the level and the purse.
  const shown = nextRaise(book.levels, 1, levelLimit(book.levels, { rank: 0, star: 5 }, []), purse)!;
  expect(shown.time).toBe(3);
  const left = [purse(1) - shown.sum1, purse(8) - shown.sum2];
  expect([raise(), hero(id).lev, purse(1), purse(8)]).toEqual([Grade.DHG_LEVEL, 4, ...left]);

  gain(701001, 1e8);
  gain(701013, 1e8);
  // A rich hero rises five levels a press, as 20 to 25 and 1 to 6 further down show. So the four
  // presses lead from 4 over 9, 14 and 19 to 20, where rank 0 ends.
  for (let i = 0; i < 4; i++) raise();
  const advance = () => codeOf(ask("3.32", { heroOnlyId: id, bQua: true }));
  // The level is read before the two refusals; the advance fails for want of pills.
  expect([hero(id).lev, raise(), advance()]).toEqual([20, Grade.DHG_NEEDRANK, Grade.DHG_NOITEM]);
  gain(pill, 5);
  // The first advance uses up the five pills. The second is refused for the level, which is
  // checked before any payment, and so it doesn't complain about the missing pills.
  expect([advance(), advance(), player.bag.count(pill), hero(id).insqua]).toEqual([
    Grade.DHG_RANK,
    Grade.DHG_NOLEVEL,
    0,
    1,
  ]);
  expect([raise(), hero(id).lev]).toEqual([Grade.DHG_LEVEL, 25]);
  // at the end of what his star allows
  const great = give(10305, { lev: 120, insqua: 5 });
  // Star and rank leave him no way on, so the answer is the end of levels and not a missing rank.
  expect(codeOf(ask("3.32", { heroOnlyId: great }))).toBe(Grade.DHG_MAXLEVEL);
  expect(codeOf(ask("3.32", { heroOnlyId: great, bQua: true }))).toBe(Grade.DHG_MAXRANK);
  // who was turned back has a rank that no level of his star asks for
  const back = give(10305, { insqua: 6 });
  expect([codeOf(ask("3.32", { heroOnlyId: back })), hero(back).lev]).toEqual([Grade.DHG_LEVEL, 6]);
});

test("a star is paid with the right heroes, star cards and materials, or nothing happens", () => {
  const id = give(10307, { lev: 50 });
  // The last two digits of these templates are the stars: 10406 has six, 10405 and 20305 have
  // five.
  const [copy, fire6, fire5, water5] = [10305, 10406, 10405, 20305].map(template => give(template));
  const [wild5, fire5Card] = [706150, 706151];
  gain(wild5, 3);
  // The copy, the other heroes and the star cards go in separate lists, so each case can spoil one
  // of them.
  const raise = (named: number[], others: number[], cards: number[] = []) =>
    ask("3.56", { HeroOnlyId: id, Parm1OnlyId: named, Parm2OnlyId: others, Parm2Item: cards });
  // it takes a copy, a fire hero of six stars and two of five
  const cases: [code: number, named: number[], others: number[], cards?: number[]][] = [
    [Star.HC_CONDITION, [], [fire6, fire5], [wild5]],
    [Star.HC_CONDITION, [copy], [fire6, fire5]],
    [Star.HC_TOOMANY, [copy], [fire6, fire5], [wild5, wild5]],
    [Star.HC_WRONG, [fire5], [fire6], [wild5, wild5]],
    [Star.HC_WRONG, [copy], [fire6, water5], [wild5]],
    // the third is no hero of six stars, however like the others it is
    [Star.HC_WRONG, [copy], [fire5], [fire5Card, fire5Card]],
    [Star.HC_WRONG, [copy], [fire6, fire5], [sand]],
    [Star.HC_REPEAT, [copy], [fire6, copy], [wild5]],
    [Star.HC_SELF, [copy], [id, fire5], [wild5]],
    [Star.HC_NOHERO, [copy], [fire6, 999], [wild5]],
    [Star.HC_NOITEM, [copy], [fire6, fire5], [fire5Card]],
    // without the sand
    [Star.HC_NOITEM, [copy], [fire6, fire5], [wild5]],
  ];
  // The expected code stands on both sides, so a failure shows which case it was.
  for (const [code, ...payment] of cases) expect([code, codeOf(raise(...payment))]).toEqual([code, code]);
  // After twelve refusals the five heroes and three cards are still there: a refused payment takes
  // nothing.
  expect([player.heroes.all.length, player.bag.count(wild5)]).toEqual([5, 3]);

  gain(sand, 80);
  // Type 0 locks the copy and type 1 frees him. The payment is right this time, so the lock alone
  // can be the reason for the refusal.
  ask("3.122", { opttype: 0, param1: copy });
  expect(codeOf(raise([copy], [fire6, fire5], [wild5]))).toBe(Star.HC_LOCKED);
  ask("3.122", { opttype: 1, param1: copy });
  const answers = raise([copy], [fire6, fire5], [wild5]);
  // Other messages may come in between; what counts is the order of these three.
  expect(ids(answers).filter(one => ["3.46", "3.21", "2.6"].includes(one))).toEqual(["3.46", "3.21", "2.6"]);
  expect(answers.find(([one]) => one === "2.6")![1]).toMatchObject({ subcmd: 56, code: Star.HC_SUCC, parm1: 10307 });
  expect(hero(id)).toMatchObject({ cardid: 10308, lev: 50, task: 0 });
  // Three of five heroes are spent, which leaves the raised one and the water hero. One of three
  // cards is gone, and all 80 of the sand.
  expect([player.heroes.all.length, player.bag.count(wild5), player.bag.count(sand)]).toEqual([2, 2, 0]);
  expect(player.heroes.bestStar).toBe(8);
});

test("star tasks raise a hero with the last of them; ascended heroes do them in order and then take a trial", () => {
  raiseCrystal(player);
  const id = give(10309, { lev: 180, insqua: 6 });
  const copy = give(10305);
  gain(706161, 1);
  gain(706150, 3);
  gain(sand, 100);
  gain(702111, 10);
  const work = (taskID: number, more: object = {}) => codeOf(ask("3.55", { taskID, onlyID: id, ...more }));
  // The same task is refused the second time, and a number that is no task of his is refused too.
  expect([work(1030901, { Parm1OnlyId: [copy] }), work(1030901), work(77)]).toEqual([
    Star.HC_TASKSUCC,
    Star.HC_TASKDONE,
    Star.HC_NOTASK,
  ]);
  // His next star comes from tasks, so the ordinary way of paying for one is closed.
  expect(codeOf(ask("3.56", { HeroOnlyId: id }))).toBe(Star.HC_CANT);
  // Nine pieces fall short and ten are enough, which pins the price from both sides.
  expect(work(1030904, { Parm3Item: Array(9).fill(702111) })).toBe(Star.HC_CONDITION);
  expect(work(1030904, { Parm3Item: Array(10).fill(702111) })).toBe(Star.HC_TASKSUCC);
  expect(work(1030902, { Parm2Item: [706161] })).toBe(Star.HC_TASKSUCC);
  // Each task done sets one bit: the first, second and fourth give 0b1011, whatever their order,
  // and the hero stays what he is while the third is missing.
  expect(hero(id)).toMatchObject({ cardid: 10309, task: 0b1011 });
  // The last open task answers with the code of a new star. The bits go back to 0, while the
  // fourth task lives on as a seal.
  expect(work(1030903, { Parm2Item: [706150, 706150, 706150] })).toBe(Star.HC_SUCC);
  expect(hero(id)).toMatchObject({ cardid: 10310, task: 0, seals: [{ taskId: 1030904 }] });

  const rising = give(10313, { lev: 280, insqua: 6 });
  gain(702103, 10);
  // An ascended hero can't begin with his third task; the first is accepted.
  expect(codeOf(ask("3.55", { taskID: 1031303, onlyID: rising }))).toBe(Star.HC_REALM);
  expect(codeOf(ask("3.55", { taskID: 1031301, onlyID: rising }))).toBe(Star.HC_TASKSUCC);
  const trial = () => ask("7.22", { cardonlyid: rising });
  expect(trial()).toEqual([["7.23", { thecode: 2 }]]);
  // Nine bits are set by hand, to reach the trial without paying for each task.
  server.world.change(() => void Object.assign(hero(rising), { task: 0b111111111 }));
  expect(trial()).toEqual([["7.23", { thecode: 3 }]]);
  // Line-up 12 is that of the trial. Until somebody stands in it, the trial is refused with
  // another code than for unfinished tasks.
  ask("7.2", { ftype: 12, cardids: [{ cardonlyid: rising, postype: 1 }], selectedbeautys: [0, 0, 0] });
  const settle = () => ask("7.12", { fighttype: 29 });
  // he is too weak
  expect(ids(trial())).toEqual(["7.23", "7.11"]);
  // A second start before the first fight is settled is turned away.
  expect(trial()).toEqual([["7.23", { thecode: 4 }]]);
  expect(settle().find(([one]) => one === "7.13")![1]).toMatchObject({ thecode: 0, win: false });
  expect(hero(rising).cardid).toBe(10313);
  // The level is far beyond the rules, so that the same fight is surely won this time.
  server.world.change(() => void Object.assign(hero(rising), { lev: 5000 }));
  trial();
  expect(settle().find(([one]) => one === "7.13")![1]).toMatchObject({
    win: true,
    items: [
      { itemid: 701002, itemcount: 300 },
      { itemid: 701013, itemcount: 50_000 },
    ],
  });
  expect(hero(rising)).toMatchObject({ cardid: 10314, task: 0 });
});

test("skills are learned in open slots, raised, and forgotten for most of their price", () => {
  const id = give(10308);
  // Raising and forgetting name just the slot; the skill goes along with learning alone.
  const code = (request: "3.97" | "3.98" | "3.99", pos: number, skillid = 109101) => {
    const answers = ask(request, request === "3.97" ? { cardonlyid: id, pos, skillid } : { cardonlyid: id, pos });
    return (answers.find(([one]) => one === request)![1] as { thecode: number }).thecode;
  };
  // Without any pages: a plain attempt, another slot, another skill, and a raise in a slot that is
  // still empty. None of them leaves a skill behind.
  expect([code("3.97", 0), code("3.97", 2), code("3.97", 0, 5), code("3.99", 0)]).toEqual([5, 8, 2, 2]);
  gain(page, 15);
  // Learning comes first and the raise builds on it. The same skill in a second slot is refused,
  // and the last raise fails too, as the level of 2 in the next expectation shows.
  expect([code("3.97", 0), code("3.97", 1), code("3.99", 0), code("3.99", 0)]).toEqual([6, 9, 5, 4]);
  expect(hero(id).juexue).toEqual([{ skillid: 109101, lev: 2, pos: 0 }]);
  gain(701001, 40_000);
  // Of the 15 pages gained, 12 are in the bag after the skill is forgotten.
  expect([code("3.98", 0), player.bag.count(page), hero(id).juexue]).toEqual([4, 12, []]);
});

test("heroes are there after a return, in the order that the client needs", () => {
  const id = give(10305, { lev: 30 });
  gain(710001, 1);
  // The bag holds a single item, so the first one is the gear just gained.
  ask("3.6", { i64WearId: player.bag.all[0].i64ItemID, cardonlyid: id });
  ask("3.122", { opttype: 0, param1: id });
  ask("7.2", { ftype: 0, cardids: [{ cardonlyid: id, postype: 4 }], selectedbeautys: [0, 0, 0] });
  server.world.leave(player);
  const back = server.join(player.role.account).hear();
  const order = ["3.3", "3.25", "3.24", "3.127", "3.45", "3.123", "7.1", "2.83", "9.45", "2.2"];
  // Repeats count once if they follow each other directly in the full stream; one that comes back
  // after another message would break the order.
  expect(ids(back).filter((one, index, all) => order.includes(one) && all[index - 1] !== one)).toEqual(order);
  // Where a message came more than once, the last one wins.
  const said = Object.fromEntries(back) as Record<string, Record<string, unknown>>;
  expect(said["3.45"].cards).toMatchObject([{ cardonlyid: id, cardid: 10305, lev: 30 }]);
  expect(said["3.24"].theitems).toMatchObject([{ cardonlyid: id, itemonlyids: [expect.any(Number)] }]);
  expect(said["3.123"].alllockedcards).toEqual([id]);
  expect(said["3.127"].log).toEqual([{ itemid: 10305, itemcount: 0 }]);
  expect(said["7.1"].teams).toHaveLength(16);
  const [adventure] = said["7.1"].teams as object[];
  expect(adventure).toMatchObject({ infos: [{ cardonlyid: id, belongtype: 0, postype: 4 }] });
});

test("a full hero bag takes nobody in, until there is more room", () => {
  // A hundred heroes fill the bag, and the purchase below widens it to 105.
  for (let i = 0; i < 100; i++) give(10101);
  gain(709101, 20);
  // The array must match in length, so the refusal is the one and only answer.
  expect(ask("3.43", { pieceid: 709101, count: 1 })).toMatchObject([["3.44", { thecode: 4 }]]);
  expect(ask("3.36", {})).toMatchObject([["3.37", { thecode: 1 }]]);
  gain(701002, 20);
  expect(ask("3.36", {}).at(-1)).toMatchObject(["3.37", { thecode: 0, finalherobagsize: 105, finalbuytime: 1 }]);
  expect(ask("3.43", { pieceid: 709101, count: 1 })).toContainEqual(["3.44", expect.objectContaining({ thecode: 0 })]);
  expect(player.heroes.all.at(-1)).toMatchObject({ cardid: 10101 });
});

test("each hero of the library is worth something once", () => {
  give(10101);
  // The last answer is taken, since the reward may send messages of its own before it.
  const claim = (heroId: number) => ask("3.128", { heroId }).at(-1);
  expect(claim(10203)).toMatchObject(["3.128", { retcode: 1 }]);
  // The purse is read after the claim, as the second element.
  expect([claim(10101), player.wallet.get(WealthType.YB)]).toMatchObject([["3.128", { retcode: 0 }], 20]);
  expect(claim(10101)).toMatchObject(["3.128", { retcode: 2 }]);
});

test("a hero becomes another of his star, and keeps what he has", () => {
  const id = give(10306, { lev: 77, insqua: 3, juexue: [{ skillid: 109101, lev: 1, pos: 0 }] });
  const copies = [give(10405, { lev: 2 }), give(10405)];
  // Called without arguments, it offers the two right copies; each refusal below changes one
  // thing.
  const swap = (itemcards = copies, srconlyid = id) => ask("2.127", { srconlyid, itemcards }).at(-1);
  expect(swap()).toMatchObject(["2.128", { thecode: 8 }]);
  gain(702018, 2);
  expect(swap([copies[0]])).toMatchObject(["2.128", { thecode: 4 }]);
  expect(swap([copies[0], give(10505)])).toMatchObject(["2.128", { thecode: 6 }]);
  expect(swap([give(60405), give(60405)])).toMatchObject(["2.128", { thecode: 16 }]);
  // Counted after the rejected candidates were added, since they stay with the player.
  const before = player.heroes.all.length;
  expect(swap()).toMatchObject(["2.128", { thecode: 0 }]);
  expect(player.heroes.all).toHaveLength(before);
  // Three heroes go and three come, so the number is the same. The newcomers stand at the end: two
  // of five stars of his former kind, then the hero himself in his new shape.
  const [own, other] = player.heroes.all.slice(-3, -1);
  expect([own.cardid, other.cardid]).toEqual([10305, 10305]);
  expect(player.heroes.all.at(-1)).toMatchObject({ cardid: 10406, lev: 77, insqua: 3, juexue: [{ skillid: 109101 }] });
  // He returns under a new id, so whoever holds the old one finds nobody.
  expect(player.heroes.find(id)).toBeUndefined();
});

test("rebirths begin anew every day", () => {
  const id = give(10305, { lev: 5 });
  ask("3.129", { cardonlyid: id });
  // Drops the messages of the rebirth itself, so that the 0 below can come only from the new day.
  neighbour.hear();
  pass(day);
  expect(neighbour.hear()).toContainEqual(["2.2", expect.objectContaining({ type: 35, finalValue: 0 })]);
});
