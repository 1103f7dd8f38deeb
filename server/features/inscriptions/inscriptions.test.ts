/*
 * Plays the inscription requests against one joined world and checks the codes and messages that
 * come back. Before each test a new player of level 60 joins, so bags, pages and heroes start
 * afresh while the server stays the same. Things and inscriptions are handed out directly through
 * world changes; the rest goes through requests as a client sends them. Within a test the calls
 * build on one another, so their order matters, also inside the arrays that are compared.
 */
import { beforeEach, expect, test } from "vitest";
import { emMingwenRet as Ret } from "#messages/codes";
import { type Player, WealthType } from "#server/feature";
import { heroFeatures } from "#test/kit/heroes";
import { startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { boxes } from "../boxes";
import { powerOf } from "../heroes/strength";
import { items } from "../items";
import { profiles } from "../social/profiles";
import { addInscription, inscriptionBag, inscriptions } from "./inscriptions";

startScreens();
const server = joinWorld(...heroFeatures, inscriptions, items, boxes, profiles);

/** The table's numbers: type, level and kind. */
const strokes = (type: number, level: number, kind = 1): number => type * 10_000 + level * 100 + kind;
const [ink, knife, copybook, rubbing] = [702301, 702013, 704213, 704211];
const CORE = 12;

let neighbour: Neighbour;
let player: Player;
/**
 * Goes up with each join, so no two tests share a player's name in the common world.
 */
let count = 0;

beforeEach(() => {
  neighbour = server.join(`书生${count++}`);
  ({ player } = neighbour);
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 60));
});

type Answers = ReturnType<Neighbour["hear"]>;
/**
 * The first hear throws away what was waiting, such as the 3.168 that `give` causes, so the result
 * holds just what this request brought about.
 */
function ask<Id extends keyof netData.Requests & string>(id: Id, body: netData.Request<Id>): Answers {
  neighbour.hear();
  neighbour.ask(id, body);
  return neighbour.hear();
}
const ids = (answers: Answers): string[] => answers.map(([id]) => id);
/**
 * Undefined when no 2.6 came back, which then fails the comparison with a code.
 */
const codeOf = (answers: Answers): unknown =>
  (answers.find(([id]) => id === "2.6")?.[1] as { code: number } | undefined)?.code;
const give = (kind: number): number => server.world.change(() => addInscription(player, kind).onlyId);
const hero = (): number => server.world.change(() => player.heroes.add(10305, { lev: 60 }).cardonlyid);
/**
 * Pages are counted from 1, places from 0.
 */
const put = (pageVal: number, pos: number, onlyId: number) => codeOf(ask("3.163", { pageVal, pos, onlyId }));
const wear = (pageVal: number, cardOnlyId: number) => codeOf(ask("3.166", { pageVal, cardOnlyId }));
const power = (id: number): number => powerOf(player, player.heroes.find(id)!);

/** Fills the twelve places before the core; each kind may stand there twice. */
function fill(page: number, level: number): number[] {
  // Place 5 gets type 2 and kind 2, at level 5 the number 20502. All twelve differ, so the limit
  // for a kind isn't touched.
  const written = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11].map(place =>
    give(strokes(Math.floor(place / 4) + 1, level, (place % 4) + 1)),
  );
  for (const [place, id] of written.entries()) expect(put(page, place, id)).toBe(Ret.WEAR);
  return written;
}

test("a place takes what fits it, so many of a kind, and each inscription once", () => {
  const [first, second, third, bone] = [1, 1, 1, 2].map(type => give(strokes(type, 1)));
  // The calls run from top to bottom on one page. `first` and `second` fill places 0 and 1, so
  // `third`, of the same kind, is refused at place 2 but may replace `second` at place 1. The last
  // call names what already stands in place 0 and so takes it off.
  expect([
    put(1, 0, first),
    put(1, 1, first),
    put(1, 1, bone),
    put(1, 19, first),
    put(9, 0, first),
    put(1, 1, 999),
    put(1, 1, second),
    put(1, 2, third),
    // in the place of another of its kind there is room
    put(1, 1, third),
    put(1, 16, second),
    put(2, 0, first),
    put(1, 0, first),
  ]).toEqual([
    Ret.WEAR,
    Ret.MINGWEN_SAME,
    Ret.POS,
    Ret.POS,
    Ret.PAGE,
    Ret.ERR_MINGWEN,
    Ret.WEAR,
    Ret.SUBTYPE_LIMIT,
    Ret.WEAR,
    Ret.MINGWEN_CELL,
    Ret.WEAR,
    Ret.TAKEOFF,
  ]);
  // `third` still stands in place 1, so there is something to clear the first time and nothing the
  // second.
  expect([codeOf(ask("3.170", { pageVal: 1 })), codeOf(ask("3.170", { pageVal: 1 }))]).toEqual([
    Ret.TAKEOFF,
    Ret.PAGE_EMPTY,
  ]);
});

test("several heroes wear one page, and others see what it gives them", () => {
  const [one, other] = [hero(), hero()];
  const before = power(one);
  // The page is still empty, yet the unknown hero gets his own code, because the hero is looked up
  // before the page is checked.
  expect([wear(1, one), wear(1, 999)]).toEqual([Ret.PAGE_EMPTY, Ret.ERR_HERO]);
  const id = give(strokes(1, 1));
  put(1, 0, id);
  expect([wear(1, one), wear(1, one), wear(1, other)]).toEqual([
    Ret.HERO_WEAR_SUCC,
    Ret.HERO_PAGE_SAME,
    Ret.HERO_WEAR_SUCC,
  ]);
  // ten points of attack
  expect([power(one), power(other)]).toEqual([before + 20, before + 20]);
  // One 3.169 tells the page, and a 3.46 follows for each of the two heroes who wear it; the code
  // comes last.
  const changed = ask("3.163", { pageVal: 1, pos: 4, onlyId: give(strokes(2, 1)) });
  expect(ids(changed)).toEqual(["3.169", "3.46", "3.46", "2.6"]);
  expect(power(one)).toBe(before + 20 + 20);
  const [, shown] = ask("2.16", { dwOnlyId: player.id }).find(([name]) => name === "2.17")!;
  const { mingwenPages } = (shown as netData.Answers["2.17"]).displayInfo!;
  expect(mingwenPages[0].baseid.slice(0, 5)).toEqual([strokes(1, 1), 0, 0, 0, strokes(2, 1)]);
});

test("a great work gives its skill when the twelve before it have levels enough", () => {
  const id = hero();
  // Twelve inscriptions of level 5 make 60 levels, which is enough for the core.
  const written = fill(1, 5);
  put(1, CORE, give(strokes(4, 3, 2)));
  wear(1, id);
  const skills = () => inscriptions.heroes.skills!(player, player.heroes.find(id)!);
  expect(skills()).toEqual([{ id: 109_402, level: 3 }]);
  // Putting an inscription where it already stands takes it off, which leaves 55 levels.
  put(1, 3, written[3]);
  expect(skills()).toEqual([]);
  // what stands behind it doesn't help
  put(1, 13, give(strokes(5, 10)));
  // Were the level 10 behind the core counted, there would be 65 levels, more than the 60 that
  // were enough before.
  expect(skills()).toEqual([]);
});

test("an upgrade takes ink and money, and reaches everybody who wears the page", () => {
  const id = give(strokes(1, 1));
  const up = (onlyId = id) => ask("3.164", { onlyId });
  expect([codeOf(up()), codeOf(up(999))]).toEqual([Ret.ITEM, Ret.ERR_MINGWEN]);
  server.world.change(() => player.bag.add(ink, 15));
  server.world.change(() => player.wallet.set(WealthType.GOLD, 0));
  // Ink is paid before money, so fifteen left means that a refused request also gives back what it
  // had already paid.
  expect([codeOf(up()), player.bag.count(ink)]).toEqual([Ret.RES, 15]);
  server.world.change(() => player.wallet.set(WealthType.GOLD, 100_000));
  const one = hero();
  put(3, 0, id);
  wear(3, one);
  // Other messages, such as those about the payment, are left out; what counts is that the
  // inscription comes before its wearer and the code last.
  expect(ids(up()).filter(name => ["3.168", "3.46", "2.6"].includes(name))).toEqual(["3.168", "3.46", "2.6"]);
  expect([inscriptionBag(player)[0], player.bag.count(ink)]).toEqual([{ onlyId: id, baseId: strokes(1, 2) }, 10]);
  expect(codeOf(up(give(strokes(1, 10))))).toBe(Ret.LEVEL_MAX);
});

test("only what stands on no page becomes ink", () => {
  const [written, ...free] = [1, 1, 3].map(level => give(strokes(1, level)));
  put(5, 0, written);
  // The refused calls must leave `free[0]` in the bag, since the last call resolves it. Sixteen
  // copies of one id get the code for too many, because the number is checked before repetition.
  const resolve = (...onlyIds: number[]) => ask("3.165", { onlyIds });
  expect(
    [[], [written], [free[0], free[0]], [free[0], 999], Array(16).fill(free[0])].map(all => codeOf(resolve(...all))),
  ).toEqual([Ret.RESLOVE_EMPTY, Ret.RESLOVE_EMPTY, Ret.RESLOVE_EMPTY, Ret.ERR_MINGWEN, Ret.RESLOVE_MAX]);
  const answers = resolve(...free);
  expect([codeOf(answers), ids(answers)]).toEqual([Ret.RESLOVE_SUCC, expect.arrayContaining(["3.161", "28.43"])]);
  // four for each, and twelve of the fifteen that its levels took
  expect([inscriptionBag(player).length, player.bag.count(ink)]).toEqual([1, 20]);
});

test("extra places are opened page by page", () => {
  // The extra places from 16 on take types from 1 on, so place 16 goes with type 1. Another type
  // is refused even though the place exists.
  const open = (page: number, pos: number, ntype = pos - 15) => codeOf(ask("3.186", { page, ntype, pos }));
  expect([open(1, 16), open(1, 12), open(1, 16, 2)]).toEqual([
    Ret.ITEM,
    Ret.MINGWEN_CANT_UNLOCK,
    Ret.MINGWEN_CANT_UNLOCK,
  ]);
  server.world.change(() => player.bag.add(knife, 5));
  expect([open(1, 16), open(1, 16), player.bag.count(knife)]).toEqual([
    Ret.MINGWEN_CELL_UNLOCK,
    Ret.MINGWEN_CANT_UNLOCK,
    4,
  ]);
  const id = give(strokes(1, 1));
  // Place 16 was opened on page 1 alone, so page 2 still refuses it.
  expect([put(2, 16, id), put(1, 16, id)]).toEqual([Ret.MINGWEN_CELL, Ret.WEAR]);
  // Four knives are left and place 17 fits its type, so the lower level alone closes the way.
  server.world.change(() => player.wallet.set(WealthType.LEVEL, 30));
  expect(open(1, 17)).toBe(Ret.FUNC);
});

test("a page has a name of its own", () => {
  const call = (szName: string, pageVal = 1) => codeOf(ask("3.162", { pageVal, szName }));
  // Page 1 is called 兰谱 and page 2 竹谱 from the start, hence the different codes for a page's own
  // name and another's. The third name fails for the space inside it.
  expect(["", "一二三四五六七", "兰 谱", "兰谱", "竹谱", "先锋"].map(name => call(name))).toEqual([
    Ret.NAME_EMPTY,
    Ret.NAME_SIZE,
    Ret.NAME_FILTER,
    Ret.NAME_SAME,
    Ret.NAME_EXIST,
    Ret.NAME_SUCC,
  ]);
  expect(call("先锋", 2)).toBe(Ret.NAME_EXIST);
});

test("copybooks and rubbings stay closed while the bag is full", () => {
  server.world.change(() => player.bag.add(copybook, 2));
  const { i64ItemID } = player.bag.all.find(({ dwBaseID }) => dwBaseID === copybook)!;
  const use = () => ask("3.26", { nItemID: i64ItemID, nItemNum: 1 });
  use();
  expect(inscriptionBag(player).map(({ baseId }) => baseId)).toEqual([1, 2, 3, 5].map(type => strokes(type, 1)));
  // With the four from the copybook this makes 200, which leaves no room for another copybook or
  // for the choice from a rubbing.
  for (let i = 0; i < 196; i++) give(strokes(1, 1));
  // The refusal comes before anything is used up, so the second copybook is still there.
  expect([codeOf(use()), player.bag.count(copybook)]).toEqual([26, 1]);
  server.world.change(() => player.bag.add(rubbing, 1));
  const choose = () => ask("3.39", { dwBaseID: rubbing, items: [{ itemid: 0, itemcount: 1 }] });
  expect([codeOf(choose()), player.bag.count(rubbing)]).toEqual([26, 1]);
});
