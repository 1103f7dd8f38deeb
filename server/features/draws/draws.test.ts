/*
 * Tests the drawing of heroes through the messages that a client would send and hear. All tests
 * share one world and its clock, while each gets a new player. The helper draw asks with "3.62"
 * and joins the answer "2.6" with the counters of "3.64"; give supplies tokens and money. Where a
 * result must be certain, setChance replaces the dice. Since time and events carry over from one
 * test to the next, a test that starts the event also lets it run out.
 */
import { beforeEach, expect, test } from "vitest";
import { readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { drawOdds } from "#client/gamePlay/rules/drawTables";
import { pbQueryChoukaRet as codes } from "#messages/codes";
import { draw as drawOne, type Player, WealthType } from "#server/feature";
import { activities, startActivity } from "#server/features/activities/activities";
import "#server/features/activities/draws";
import { boxes } from "#server/features/boxes";
import { setChance } from "#server/world/chance";
import { mailbox } from "#server/world/letters";
import { heroFeatures } from "#test/kit/heroes";
import { day, pass, startScreens } from "#test/kit/screens";
import { joinWorld, type Neighbour } from "#test/kit/world";
import { settings } from "../settings";
import { draws } from "./draws";
import { oddsOf } from "./kinds";
import { drawAdverts } from "./pools";

startScreens();
const server = joinWorld(...heroFeatures, draws, drawAdverts, boxes, activities, settings);
const { world } = server;
/**
 * The first two are tokens: base pays for kind 2, advanced for kind 3 and for the event's kinds 29
 * and 30. Friendship is wealth and pays for kind 1.
 */
const [base, advanced, points, friendship] = [702023, 702020, 701013, 4];
const EVENT = 2014;

let neighbour: Neighbour;
let player: Player;
let count = 0;

beforeEach(() => {
  // A test may leave fixed dice behind, so this is called without a function before each one.
  setChance();
  // The world outlives the tests, so the counter gives each player a name of his own.
  neighbour = server.join(`路人${count++}`);
  ({ player } = neighbour);
});

/**
 * Things are written as type_count and joined by a bar: 702020_1|701002_2999 is one advanced token
 * and 2999 ingots.
 */
const give = (things: string) => world.change(() => player.gain(readPairs(things)));

/** Draws, and gives the result with what the player was told of his draws since. */
function draw(choukatype: number, counttype = 0, more: object = {}) {
  // What was heard before is dropped here, so that an older answer can't be mistaken for this one.
  neighbour.hear();
  neighbour.ask("3.62", { choukatype, counttype, ...more });
  const heard = neighbour.hear();
  const result = heard.find(([id]) => id === "2.6")![1] as netData.stNoticeCode;
  const told = heard.findLast(([id]) => id === "3.64")?.[1] as netData.pbChoukaData | undefined;
  // Kinds that share a record appear under one number only, so this is undefined for a kind like
  // 30, which is counted under 29.
  return { ...result, told, record: told?.infos.find(one => one.choukatype === choukatype) };
}

test("the dice fall as often as players were told", () => {
  // As many throws as the weights add up to, so each weight is also the expected count. A weight
  // of 400 may stray by less than 5 * 20 + 5 = 105.
  const throws = 100_000;
  const rows = world.tables.get("mydb_zhjiangliyulan_tbl").as(drawOdds);
  for (const type of new Set(rows.map(row => row.type))) {
    const odds = oddsOf(player, type);
    expect(odds.reduce((sum, { weight }) => sum + weight, 0)).toBe(100_000);
    // Prizes themselves are the keys, so two entries of the same type are counted apart, and those
    // that never fall are still checked with 0.
    const seen = new Map(odds.map(prize => [prize, 0]));
    for (let i = 0; i < throws; i++) {
      const prize = drawOne(odds, ({ weight }) => weight);
      seen.set(prize, seen.get(prize)! + 1);
    }
    // five times what chance usually strays
    for (const [{ weight }, times] of seen) expect(Math.abs(times - weight)).toBeLessThan(5 * Math.sqrt(weight) + 5);
  }
});

test("a draw is free, then paid with tokens, else with ingots", () => {
  expect(draw(3)).toMatchObject({ code: 0, parm1: 3, parm2: 1, record: { freetimesused: 1, totalins: 1 } });
  expect(draw(3)).toMatchObject({ code: codes.EC_YB, parm1: 3 });
  give(`${advanced}_1|701002_2999`);
  expect([draw(3).code, player.bag.count(advanced)]).toEqual([0, 0]);

  // ingots buy experience, and the draws come with it
  const learned = player.wallet.get(WealthType.HERO_EXP);
  // No token is left, so ten draws cost 2700 of the 2999 ingots. The score of 120 comes from
  // twelve draws so far at 10 points each.
  const ten = draw(3, 1);
  expect([ten.parm2, ten.erritems.length, ten.told?.choukajifen]).toEqual([10, 10, 120]);
  expect(player.wallet.get(WealthType.YB)).toBe(299);
  expect(player.wallet.get(WealthType.HERO_EXP) - learned).toBe(2000);
  expect(ten.erritems).not.toContain(points);

  // nine tokens don't help with ten draws, and nothing else will do for these
  draw(2);
  give(`${base}_9`);
  expect([draw(2, 1).code, player.bag.count(base)]).toEqual([codes.EC_ITEM1, 9]);
  expect(draw(1).code).toBe(codes.EC_YOUQING);
  give(`${friendship}_1000`);
  expect([draw(1, 1).code, player.wallet.get(WealthType.FRIEND_POINT)]).toEqual([0, 0]);
});

test("the free draws come back, each in its own time", () => {
  draw(2);
  draw(3);
  pass(day);
  // Kind 2 is free again after one day, kind 3 only after two; without tokens or ingots the
  // refusal shows that it isn't free yet.
  expect([draw(2).code, draw(3).code]).toEqual([0, codes.EC_YB]);
  pass(day);
  expect([draw(2).code, draw(3).code]).toEqual([0, 0]);
  neighbour.ask("3.177");
  neighbour.ask("3.177");
  // The free draw of kind 3 was just used, so the first success comes from "3.177". Asking twice
  // has brought one draw, not two.
  expect([draw(3).code, draw(3).code]).toEqual([0, codes.EC_YB]);
});

test("rewards for many draws in an event come by mail when nobody has claimed them", () => {
  startActivity(world, EVENT);
  give(`${advanced}_20`);
  for (let ten = 0; ten < 2; ten++) expect(draw(29, 1).code).toBe(0);
  // This ends the event, which sends the letter and also leaves it closed for the later test that
  // expects so at its start.
  pass(8 * day);
  const letters = mailbox.of(player).letters.filter(({ title }) => title === "限时点将");
  expect(letters.map(({ things }) => things)).toEqual([readPairs(`702102_100|${advanced}_2`)]);
});

test("a great hero comes with the first draw, and then with each thirtieth at the latest", () => {
  give(`${advanced}_40`);
  // the last of the list is common
  setChance(() => 0.999999);
  // New heroes are appended to the list, so everything from this index on was drawn here, in
  // order.
  const before = player.heroes.all.length;
  draw(3);
  // After the first great hero the counter starts at 0 and 29 common ones bring it to 29. That
  // makes the thirtieth due, which is the last of these three tens, and sets the counter back to
  // 0.
  for (let ten = 0; ten < 2; ten++) draw(3, 1);
  const third = draw(3, 1);
  const stars = player.heroes.all.slice(before).map(hero => player.heroes.formOf(hero).star);
  expect(stars).toEqual([5, ...Array(29).fill(3), 5]);
  expect(third.record?.instime).toBe(0);
});

test("the first great hero is one who can stand beside those that the player has", () => {
  const families = () => player.heroes.all.map(hero => player.heroes.formOf(hero).sign);
  // The player gets the very hero that a due draw would take first with dice at 0, so the test
  // fails if the promise ignores families he already has.
  const great = oddsOf(player, 3).find(({ star }) => star === 5)!;
  give(`${great.type}_1`);
  // the first of the list
  setChance(() => 0);
  draw(3);
  expect(new Set(families()).size).toBe(families().length);
});

test("the score buys a great hero", () => {
  expect(draw(0)).toMatchObject({ code: codes.EC_JIFEN, parm1: 0 });
  give(`${advanced}_100`);
  world.change(() => player.heroes.enlarge(200));
  // A hundred draws at 10 points give 1000, exactly the price, so the score is 0 after the
  // purchase.
  for (let ten = 0; ten < 10; ten++) draw(3, 1);
  const before = player.heroes.all.length;
  expect(draw(0).told?.choukajifen).toBe(0);
  expect(player.heroes.formOf(player.heroes.all[before]).star).toBe(5);
});

test("whoever has no room loses nothing", () => {
  give(`${advanced}_10`);
  world.change(() => {
    // Heroes are added one by one until ten no longer fit, which leaves nine places: too few for
    // ten draws, enough for the free one.
    while (player.heroes.fits(10)) player.heroes.add(10101);
  });
  expect([draw(3, 1).code, player.bag.count(advanced)]).toEqual([codes.EC_NOHEROPACK, 10]);
  // the free draw is still there
  expect(draw(3).code).toBe(0);
  expect(draw(9999).code).toBe(codes.EC_NODATA);
  expect(draw(3, 7).code).toBe(codes.EC_NUM);
});

test("a batch takes as much as there is: tokens, room, or ingots", () => {
  expect(draw(3, 2).code).toBe(codes.EC_FUNC);
  setChance(() => 0.999999);
  world.change(() => player.wallet.set(WealthType.LEVEL, 60));
  give("701002_1000");
  // A draw costs 270 ingots, so 1000 pay for three (810) and leave 190; a fourth would need 1080.
  // Here parm2 is the number drawn, parm3 the requested counttype.
  expect(draw(3, 2)).toMatchObject({ code: 0, parm2: 3, parm3: 2 });
  expect(player.wallet.get(WealthType.YB)).toBe(190);
  give(`${advanced}_150`);
  // Measured before the draw, since the 150 tokens would pay for more heroes than there are
  // places.
  const room = player.heroes.cells - player.heroes.all.length;
  expect(draw(3, 2).parm2).toBe(room);
  expect(draw(3, 2).code).toBe(codes.EC_NOHEROPACK);
});

test("common heroes leave at once when the player wants that, but for eight of each camp", () => {
  give(`${friendship}_9000`);
  setChance(() => 0.999999);
  const [before, learned] = [player.heroes.all.length, player.wallet.get(WealthType.HERO_EXP)];
  const { erritems } = draw(1, 1, { autosacrifice: true });
  // The answer still lists all ten, although none of them stays.
  expect([erritems.length, player.heroes.all.length]).toEqual([10, before]);
  expect(player.wallet.get(WealthType.HERO_EXP)).toBeGreaterThanOrEqual(learned);
  // what he has set holds for pages without a switch too
  neighbour.ask("2.27", { dwUserConfig: 128 });
  draw(1, 1);
  expect(player.heroes.all).toHaveLength(before);

  give(`${advanced}_20`);
  draw(3, 1, { autosacrifice: true });
  // Eight of the camp are there already, so these ten make 18. The count runs down from 18 and
  // whoever is met above eight leaves; only newcomers can, so the old eight stay.
  draw(3, 1, { autosacrifice: true });
  const forms = player.heroes.all.map(hero => player.heroes.formOf(hero));
  expect(forms.filter(({ star, camp }) => star === 3 && camp === 5)).toHaveLength(8);
});

test("heroes who leave at once need no room, and what they bring needs none in the bag", () => {
  const cards = [1, 2, 3, 4, 5, 6].map(camp => `70614${camp}_1`);
  give([`${friendship}_2000`, `${advanced}_11`, ...cards].join("|"));
  // The first draw brings the promised great hero; taking it now leaves only common ones for the
  // ten draws below.
  draw(3);
  setChance(() => 0.999999);
  world.change(() => {
    while (player.heroes.fits(2)) player.heroes.add(10101);
  });
  const { length } = player.heroes.all;
  // One place is left. Without the switch ten heroes need ten places; with it checkRoom asks for
  // just one.
  expect(draw(1, 1).code).toBe(codes.EC_NOHEROPACK);
  expect([draw(1, 1, { autosacrifice: true }).code, player.heroes.all.length]).toEqual([0, length]);

  // of ten from one camp eight stay, though there was room for one
  world.change(() => {
    while (player.bag.fits([{ type: 710_001, value: 1 }])) player.bag.add(710_001, 1);
  });
  // The eight who stay go beyond the places, since room was only checked for one hero. The two who
  // leave bring six things, which go by mail because the bag is full.
  expect([draw(3, 1, { autosacrifice: true }).code, player.heroes.all.length]).toEqual([0, length + 8]);
  expect(mailbox.of(player).letters.at(-1)?.things).toEqual([{ type: 702102, value: 6 }]);
  expect(draw(1, 0, { autosacrifice: true }).code).toBe(codes.EC_NOHEROPACK);
});

test("events have draws of their own, with a promise, goals in rounds, and an end", () => {
  expect(draw(29).code).toBe(codes.EC_OACLOSE);
  startActivity(world, EVENT);
  expect(draw(33).code).toBe(codes.EC_OACLOSE);
  setChance(() => 0.999999);
  const calls = () => {
    neighbour.ask("28.11", { mainid: 2 });
    const { infos } = neighbour.hear().findLast(([id]) => id === "28.20")![1] as netData.stLeftRedDot;
    return infos.find(({ subid }) => subid === EVENT)?.hasdot;
  };
  // the first one is free
  expect(calls()).toBe(1);
  expect(draw(29)).toMatchObject({ code: 0, parm1: 29, told: { oaupchoukatimes: 1 } });
  expect(calls()).toBe(0);
  give(`${advanced}_60`);
  world.change(() => player.heroes.enlarge(100));
  // Kind 30 counts on the record of 29, so with the free draw these make 51. The last one fulfils
  // the promise and sets the counter to 0, which is why the next draw reports 1.
  for (let ten = 0; ten < 5; ten++) draw(30, 1);
  expect(player.heroes.formOf(player.heroes.all.at(-1)!).name).toBe("澜漪");
  // the promise begins anew
  expect(draw(30).told?.infos).toContainEqual(expect.objectContaining({ choukatype: 29, oainstime: 1 }));

  const details = () =>
    neighbour.hear().findLast(([id]) => id === "28.22")?.[1] as netData.stQueryDetailOAInfo_RET | undefined;
  const lines = world.tables.get("mydb_huodongzi_tbl").rows.filter(row => row.number("主条目|mainId") === EVENT);
  neighbour.ask("28.21", { mainid: 2, subid: EVENT });
  expect(details()).toMatchObject({ loopVal: 0, awardedBit: 0 });
  world.change(() => player.gain(readPairs(`${advanced}_200`)));
  world.change(() => player.heroes.enlarge(200));
  const last = lines.at(-1)!.number("关键字1|key1");
  // It starts at 52 because 1 + 50 + 1 draws were made above, and goes on by tens until the
  // highest goal is reached.
  for (let drawn = 52; drawn < last; drawn += 10) draw(30, 1);
  // Once every goal is claimed the next round begins: loopVal rises to 1 and the bits of claimed
  // goals are empty again.
  for (const [index] of lines.entries()) neighbour.ask("28.12", { mainid: EVENT, subid: index + 1, num: 1 });
  expect(details()).toMatchObject({ loopVal: 1, awardedBit: 0 });

  pass(8 * inSeconds.day * 1000);
  expect(draw(29).code).toBe(codes.EC_OACLOSE);
});
