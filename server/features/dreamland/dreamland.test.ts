/*
 * Plays through the dreamland by sending client requests to a test world and checking the messages
 * that come back. The world is shared by all tests, while a new player joins before each one.
 * Where a test needs a rare situation, it writes straight into the player's round, then goes on by
 * requests. Lives are fractions in the round but reach the client in ten-thousandths, so 1 becomes
 * 10,000. Most checks look at the last result code, some at the order of messages or the state
 * they carry.
 */
import { beforeEach, expect, test } from "vitest";
import { encounters } from "#client/gamePlay/rules/dreamland";
import { emFdlCodeRet as codes, emRsGoodsRet, pbSetFullDataFormationRet } from "#messages/codes";
import { RankKind, ranking, WealthType } from "#server/feature";
import { setChance } from "#server/world/chance";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { battles } from "../battles";
import { merchantsShops } from "../merchants";
import { parties } from "../parties";
import { role } from "../role";
import { dreamland } from "./dreamland";
import { BOSS, type Encounter, foesOf, roundOf } from "./round";

const { PICK, SHOP, HEAL_POT, QUESTION, MYTH_EVENT, BOX, GAME, KEY, NONE } = encounters;
const RESULT = "9.34";

startScreens();
const server = joinWorld(role, ...heroFeatures, battles, parties, merchantsShops, dreamland);
let who: Neighbour;
/**
 * Gives each player a different name, since the world outlives the single test.
 */
let count = 0;

const change = (action: () => void): void => server.world.change(action);
/**
 * Looked up at every call instead of being kept, so that checks after midnight see the round of
 * the new day.
 */
const round = () => roundOf(who.player);
const foes = () => foesOf(who.player, round());
const heroes = () => who.player.heroes.all;

/** Asks, and gives everything that was said then, in its order. */
function ask(id: string, body: object = {}): [id: string, body: object][] {
  // Messages left over from earlier steps are thrown away here, so what is returned was said after
  // this request.
  who.hear();
  who.ask(id as never, body as never);
  return who.hear();
}
/**
 * Takes the latest message of that id, since one request can send the same state more than once.
 */
const find = <Id extends keyof netData.Answers & string>(said: [string, object][], id: Id) =>
  said.findLast(([name]) => name === id)?.[1] as netData.Answers[Id] | undefined;
/** The codes of the results that came, under the ids of their requests. */
const results = (said: [string, object][]) =>
  said
    .filter(([id]) => id === "2.6")
    .map(([, body]) => body as netData.stNoticeCode)
    .map(({ maincmd, subcmd, code }) => [`${maincmd}.${subcmd}`, code]);
/**
 * Undefined when no result came at all, so a check for a code also fails on silence.
 */
const codeOf = (said: [string, object][]) => results(said).at(-1)?.[1];

/**
 * The indexes point into the player's heroes, and their order in the call becomes the position:
 * setOut(0, 4) puts hero 4 at position 1.
 */
function setOut(...indexes: number[]) {
  const setinfos = indexes.map((index, cardpos) => ({
    playeronlyid: who.player.id,
    cardonlyid: heroes()[index].cardonlyid,
    cardpos,
  }));
  return ask("7.4", { formationtype: 2, setinfos });
}

const challenge = (hero: number, place: number) =>
  ask("9.26", { cardOnlyId: heroes()[hero].cardonlyid, monsterId: foes()[place] });
const settle = () => ask("7.12", { fighttype: 14 });

/** Takes what lies at the first place of the first guard, who is beaten. */
function take(encounter: Encounter, more: object = {}) {
  // A life of 0 counts as beaten, which opens the guard's land. The place is overwritten as well,
  // so a test can call this again and again with the same guard, even after the place was emptied.
  change(() => {
    round().foes[0] = 0;
    round().areas[0][0] = encounter;
  });
  return ask("9.31", { monsterId: foes()[0], nIndex: 0, ...more });
}

beforeEach(() => {
  who = server.join(`入梦${count++}`);
  change(() => {
    who.player.wallet.set(WealthType.LEVEL, 45);
    who.player.wallet.set(WealthType.GOLD, 100_000);
    for (const family of [101, 104, 201, 203, 304, 405, 502, 604])
      who.player.heroes.add(family * 100 + 5, { lev: 120, insqua: 5 });
  });
  // The messages caused by joining and by the gifts above must not turn up in the first check.
  who.hear();
});

test("a party sets out once a day; the fallen stay in it until midnight", () => {
  // No party has set out yet, and that is what gets reported, although the hero's id is made up
  // too.
  expect(codeOf(ask("9.26", { cardOnlyId: 1, monsterId: foes()[0] }))).toBe(codes.EC_F_NOK);
  const said = setOut(0, 1, 2);
  expect(find(said, "7.5")).toMatchObject({ formationType: 2, cardinfos: [{ curhp: 10_000 }, {}, {}] });
  expect(codeOf(setOut(3))).toBe(pbSetFullDataFormationRet.ETC);
  change(() => {
    round().lives[heroes()[0].cardonlyid] = 0;
  });
  expect(codeOf(challenge(0, 0))).toBe(codes.EC_CARD_DIE);
  // Hero 5 exists but was left out of the party of 0, 1 and 2, which has a code of its own.
  expect(codeOf(challenge(5, 0))).toBe(codes.EC_F_CARD);
  expect(codeOf(ask("9.27", { cardOnlyId: heroes()[0].cardonlyid }))).toBe(codes.EC_CARD_DIE);

  who.hear();
  pass(day);
  const news = who.hear().filter(([id]) => id === "7.5" || id === "9.25");
  // the client forgets the floor with the party, so that comes first
  expect(news.map(([id]) => id)).toEqual(["7.5", "9.25"]);
  expect(news[0][1]).toMatchObject({ formationType: 2, cardinfos: [] });
  // Hero 0 had fallen yesterday and may go again, so midnight clears the lives along with the
  // party.
  expect(codeOf(setOut(0, 4))).toBe(pbSetFullDataFormationRet.SUCC);
});

test("one hero fights one foe, and both keep what the battle has left them", () => {
  setOut(0, 1);
  const guard = foes()[0];
  // The boss can't be challenged while the guards before him stand.
  expect(codeOf(challenge(0, BOSS))).toBe(codes.EC_BOSS);
  expect(find(challenge(0, 0), "7.11")).toMatchObject({ insid: 22001 });
  // The first battle is still unsettled, and until it is, no other can begin.
  expect(codeOf(challenge(0, 0))).toBe(codes.EC_FIGHTING);
  const said = settle();
  // The filter drops unrelated messages but keeps the order, so this fixes the sequence: party,
  // floor, end of battle, result, gains.
  expect(said.map(([id]) => id).filter(id => ["7.5", "9.25", "7.13", "2.6", "28.43"].includes(id))).toEqual([
    ...["7.5", "9.25", "7.13", "2.6", "28.43"],
  ]);
  expect(results(said)).toEqual([[RESULT, codes.EC_FIGHTSUCC]]);
  const state = find(said, "9.25")!;
  expect(state).toMatchObject({ tVal: { itemid: 1 }, monsters: [{ itemid: guard, itemcount: 0 }, {}, {}, {}, {}] });
  // only the land of the beaten guard is seen, with all of its places
  expect(state.events).toMatchObject([{ monId: guard, infos: { length: 5 } }]);
  expect(codeOf(challenge(0, 0))).toBe(codes.EC_F_MON_DIE);

  // a beginner falls, and his foe goes on with the wounds that he has got
  change(() => {
    Object.assign(heroes()[1], { lev: 1, insqua: 0 });
  });
  challenge(1, 1);
  expect(results(settle())).toEqual([[RESULT, codes.EC_FIGHTFAIL]]);
  expect(round().lives[heroes()[1].cardonlyid]).toBe(0);
  // The foe must survive, but needn't be hurt: a full life of 1 passes too.
  expect(round().foes[1]).toBeGreaterThan(0);
  expect(round().foes[1]).toBeLessThanOrEqual(1);

  // when the last one falls, there is nobody else to try
  change(() => {
    Object.assign(heroes()[0], { lev: 1, insqua: 0 });
    // Hero 1 is already at 0, so the defeat of this one leaves nobody standing. That gives EC_CARD
    // instead of the EC_FIGHTFAIL seen above.
    round().lives[heroes()[0].cardonlyid] = 0.0001;
  });
  challenge(0, 1);
  expect(results(settle())).toEqual([[RESULT, codes.EC_CARD]]);
});

test("a battle of yesterday changes nothing today", () => {
  setOut(0);
  challenge(0, 0);
  pass(day);
  settle();
  // The battle began before midnight and is settled after it, so the new round must still have
  // five unhurt foes and none beaten.
  expect([round().beaten, round().foes]).toEqual([0, [1, 1, 1, 1, 1]]);
});

test("potions heal and drive away, as long as there are some", () => {
  setOut(0, 1);
  const [hero] = heroes();
  const heal = () => ask("9.27", { cardOnlyId: hero.cardonlyid });
  const wound = () => change(() => Object.assign(round().lives, { [hero.cardonlyid]: 0.2 }));
  expect(codeOf(heal())).toBe(codes.EC_CARD_FULL_HP);
  for (let potion = 0; potion < 3; potion++) {
    // Healing at full life is refused, so the hero is wounded before each potion. Three work,
    // which is the supply of a fresh round.
    wound();
    expect(find(heal(), "7.5")!.cardinfos[0].curhp).toBe(10_000);
  }
  // Wounded once more, so that the refusal can come from the missing potion and not from full
  // life. The wound stays for the potion found next.
  wound();
  expect(codeOf(heal())).toBe(codes.EC_ITEM_LIMIT);
  take({ kind: HEAL_POT }, { isauto: true });
  expect(codeOf(heal())).toBe(codes.EC_SUCC);

  const expel = (place: number) => ask("9.28", { monsterId: foes()[place] });
  expect(codeOf(expel(BOSS))).toBe(codes.EC_BOSS);
  // Place 0 was already beaten by the take above. These three clear the way to the boss and use up
  // the supply, so the next refusal is about potions and no longer about guards.
  for (const place of [1, 2, 3]) expect(codeOf(expel(place))).toBe(codes.EC_SUCC);
  expect(codeOf(expel(BOSS))).toBe(codes.EC_ITEM_LIMIT);
  expect(codeOf(ask("9.29"))).toBe(codes.EC_BUY_YB);
  change(() => who.player.wallet.add(WealthType.YB, 100));
  // Two purchases bring 100 ingots down to 40. The third is refused by the limit, though ingots
  // are left.
  for (const code of [codes.EC_SUCC, codes.EC_SUCC, codes.EC_ITEM_MAX]) expect(codeOf(ask("9.29"))).toBe(code);
  expect(who.player.wallet.get(WealthType.YB)).toBe(40);
  expect(codeOf(expel(BOSS))).toBe(codes.EC_SUCC);
  expect(round().foes).toEqual([0, 0, 0, 0, 0]);
});

test("things, questions, meetings and chests are taken once", () => {
  const gold = () => who.player.wallet.get(WealthType.GOLD);
  expect(codeOf(ask("9.31", { monsterId: foes()[0], nIndex: 0 }))).toBe(codes.EC_E_NDONE);
  expect(codeOf(take({ kind: NONE }))).toBe(codes.EC_E_NGEN);

  const found = take({ kind: PICK, about: 701001, count: 500 });
  expect(gold()).toBe(100_500);
  // Two results come for one find, the first under the id of the reward request 9.35. The slice
  // leaves out whatever may follow them.
  expect(results(found).slice(0, 2)).toEqual([
    ["9.35", codes.EC_COLLECT],
    [RESULT, codes.EC_COLLECT],
  ]);
  const again = { monsterId: foes()[0], nIndex: 0 };
  // Asked directly instead of through take, which would fill the place anew.
  expect(codeOf(ask("9.31", again))).toBe(codes.EC_E_GOT);
  // nobody has asked for that, so nobody is told
  expect(ask("9.31", { ...again, isauto: true })).toEqual([]);

  // the answers of the first question are water, a face and socks
  expect(codeOf(take({ kind: QUESTION, about: 1 }, { parm1: 7 }))).toBe(codes.EC_INDEX);
  // Answer 0 is right and answer 1 wrong. The wrong one gets plain EC_SUCC and still uses up the
  // question, as the EC_E_GOT below shows.
  expect(codeOf(take({ kind: QUESTION, about: 1 }, { parm1: 0 }))).toBe(codes.EC_ANSWER_SUCC);
  expect(codeOf(take({ kind: QUESTION, about: 1 }, { parm1: 1 }))).toBe(codes.EC_SUCC);
  expect(codeOf(ask("9.31", { ...again, parm1: 0 }))).toBe(codes.EC_E_GOT);

  // armour for everybody costs gold, and a second coat makes it stronger
  change(() => who.player.wallet.set(WealthType.GOLD, 9000));
  // Two coats take 9000 gold down to 1000, which doesn't pay for a third. The count in the buff
  // rises from 1 to 2 instead of a second buff being added.
  const buy = () => take({ kind: MYTH_EVENT, about: 102 }, { parm1: 0 });
  expect(find(buy(), "9.25")!.buffs).toMatchObject([{ itemid: 830002, itemcount: 1 }]);
  expect(find(buy(), "9.25")!.buffs).toMatchObject([{ itemid: 830002, itemcount: 2 }]);
  expect([codeOf(buy()), gold()]).toEqual([codes.EC_PAY, 1000]);

  expect(codeOf(take({ kind: BOX }))).toBe(codes.EC_NO_KEY);
  expect(find(take({ kind: KEY }, { isauto: true }), "9.25")!.keyNum).toBe(1);
  const opened = take({ kind: BOX });
  // The key picked up just before is spent on opening, so the count returns from 1 to 0.
  expect([codeOf(opened), round().keys]).toEqual([codes.EC_OPENBOX_SUCC, 0]);
  expect(find(opened, "28.43")!.infos).toHaveLength(1);
});

test.each([
  [0, 1, "won", 500],
  [0, 2, "lost", 0],
  [0, 0, "drawn", 200],
  [2, 0, "won", 500],
])("fingers %i against %i are %s", (mine, theirs, end, gain) => {
  // Fixes the server's finger before the request that draws it: 2 / 3 of three choices gives
  // finger 2, which parm2 of the result confirms.
  setChance(() => theirs / 3);
  const said = take({ kind: GAME }, { parm1: 0, parm2: mine });
  const result = said.findLast(([id]) => id === "2.6")![1];
  expect(result).toMatchObject({
    code: codes.EC_FG_SUCC,
    parm1: ["won", "lost", "drawn"].indexOf(end),
    parm2: theirs,
  });
  expect(who.player.wallet.get(WealthType.GOLD)).toBe(100_000 + gain);
  // Neither a stake of 9 nor a finger of 3 exists, and each has its own code.
  expect(codeOf(take({ kind: GAME }, { parm1: 9, parm2: 0 }))).toBe(codes.EC_PAY_TYPE);
  expect(codeOf(take({ kind: GAME }, { parm1: 0, parm2: 3 }))).toBe(codes.EC_FINGER);
});

test("merchants bring goods, and the shop keeps them for the day", () => {
  const shop = () => find(ask("4.38", { nType: 1, nStype: 1 }), "4.38")!;
  expect(shop().goods).toEqual([]);
  const met = find(take({ kind: SHOP }), "4.38")!;
  expect(met).toMatchObject({ nType: 1, nStype: 2, goods: { length: 3 } });
  // The merchant met brought three goods, and two more can be called. That makes 3 + 3 + 3 = 9
  // goods, numbered from 1 without gaps.
  for (const code of [codes.EC_SUCC, codes.EC_SUCC, codes.EC_ITEM_LIMIT]) expect(codeOf(ask("9.30"))).toBe(code);
  expect(shop().goods.map(({ i64Id }) => i64Id)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);

  change(() => {
    // Goods are drawn by chance, so one is set to a known row. Index 4 is the good with id 5, as
    // ids begin at 1.
    round().offers[4].row = 22001;
  });
  const buy = () => ask("4.39", { nType: 1, i64Id: 5 });
  const bought = find(buy(), "4.38")!;
  expect([bought.nStype, bought.goods[4].bBuy, who.player.bag.count(702101)]).toEqual([0, true, 20]);
  // The good stays in the list marked as bought, so asking again gives EC_HAD_BUY, while id 12
  // lies beyond the nine and doesn't exist.
  expect(results(buy())).toEqual([["4.38", emRsGoodsRet.EC_HAD_BUY]]);
  expect(results(ask("4.39", { nType: 1, i64Id: 12 }))).toEqual([["4.38", emRsGoodsRet.EC_N_EXIST]]);
  pass(day);
  expect(shop().goods).toEqual([]);
});

test("behind the boss lies the next floor; on the last one there is no way on", () => {
  setOut(0);
  expect(codeOf(ask("9.33"))).toBe(codes.EC_N_DONE);
  change(() => {
    // Leaves just the boss standing and plants a find, which must then appear in the summary sent
    // on leaving the floor.
    Object.assign(round(), { foes: [0, 0, 0, 0, 1], found: [{ type: 702101, value: 2 }] });
  });
  expect(results(ask("9.28", { monsterId: foes()[BOSS] }))).toEqual([[RESULT, codes.EC_SUCC]]);
  const said = ask("9.33");
  expect(find(said, "9.32")!.infos).toContainEqual({ itemid: 702101, itemcount: 2 });
  expect(find(said, "9.25")).toMatchObject({
    nIndex: 1,
    events: [],
    monsters: [{ itemcount: 10_000 }, {}, {}, {}, {}],
  });
  // The ranking counts floors left behind, so it stands at 1 after the first descent.
  expect(ranking(server.world, RankKind.DREAMLAND)).toMatchObject([{ role: who.player.id, value: 1 }]);

  change(() => {
    Object.assign(round(), { cleared: 9, foes: [0, 0, 0, 0, 0] });
  });
  // Past the last floor the foes are shown with no life from the start. Nothing is left to beat
  // there, yet the next request is refused with EC_INDEX_MAX.
  expect(find(ask("9.33"), "9.25")).toMatchObject({ nIndex: 10, monsters: [{ itemcount: 0 }, {}, {}, {}, {}] });
  expect(codeOf(ask("9.33"))).toBe(codes.EC_INDEX_MAX);
});

test("beaten foes add up to rewards", () => {
  const claim = (nIndex: number) => ask("9.35", { nIndex });
  expect(results(claim(1))).toEqual([["9.35", codes.EC_TAR_VAL]]);
  change(() => {
    round().beaten = 10;
  });
  // Claimed rewards are kept as bits: reward 1 sets 1 << 1 = 2, and reward 2 adds 1 << 2 = 4,
  // which makes the 6 below. Ten beaten foes are enough for both.
  expect(find(claim(1), "9.25")!.tVal).toMatchObject({ itemid: 10, itemcount: 2 });
  expect(find(claim(2), "9.25")!.tVal).toMatchObject({ itemcount: 6 });
  expect(codeOf(claim(2))).toBe(codes.EC_TAR_GOT);
  expect(codeOf(claim(99))).toBe(codes.EC_TAR_INDEX);
});

test("nobody gets in before the dreamland is open", () => {
  // Lowers the level of 45 that every player gets beforehand. The dreamland's own request answers
  // EC_FUNC, while setting out goes through the formation request and gets that one's general
  // refusal.
  change(() => who.player.wallet.set(WealthType.LEVEL, 31));
  expect(codeOf(ask("9.30"))).toBe(codes.EC_FUNC);
  expect(codeOf(setOut(0))).toBe(pbSetFullDataFormationRet.ETC);
});
