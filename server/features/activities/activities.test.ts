/*
 * Plays the feature of activities through a visitor's connection: the tests hand out small data
 * tables, let time pass, send requests and compare the messages that come back. Three kinds made
 * up here stand for counted goals, goods with a price, and a dot that a test can switch. They
 * write to variables of the module, `ended` and `calls`, which tests have to reset. Helpers drain
 * old messages before they ask, so that an answer can't be mistaken for an earlier one. Two tests
 * near the end read the game's real tables instead and check rules that their rows must keep.
 */
import { beforeEach, expect, test } from "vitest";
import { glyphs } from "#builder/art/items/items";
import { ownLooks } from "#builder/art/items/own";
import { int, text } from "#client/game/resource/format/columns";
import { readPairs } from "#client/game/resource/format/lists";
import { activityLine, activityPack, activityRow } from "#client/gamePlay/rules/activityTables";
import { stClickOAItem as codes, pbQueryLuaOAFreePackRet } from "#messages/codes";
import { payOrder, seconds, startOf, today, WealthType } from "#server/feature";
import { mailbox } from "#server/world/letters";
import { placeOrder } from "#server/world/orders";
import { day, liveIn, pass, startScreens } from "#test/kit/screens";
import { giveGameTables, giveTables, tableFor } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { activities, endActivity, startActivity } from "./activities";
import { beganAt, findRuns, nextBegin, readDay } from "./calendar";
import { activityKind } from "./kinds";
import { packs } from "./packs";

const HERB = 703001;
const PILL = 703002;
const INGOT = 701002;
/**
 * In contrast to pack 70 this one has no row in the recharge table: it is taken by a request and
 * not paid for.
 */
const FREE_PACK = 10_000_001;

/**
 * Merges a deed of the tests' own into the global interface, so that `player.did("swept", …)`
 * passes the type check.
 */
declare global {
  interface Deeds {
    swept: object;
  }
}

const ended: number[] = [];
// A kind with goals. It has no `reaches`, so a line is reached when `progress` comes up to its
// `param1`.
activityKind({
  tabs: [[7, 1]],
  start: () => ({ times: 0 }),
  // The sum is touched only for the right deed, since `&&` stops before it otherwise. The result
  // tells whether anything was counted.
  counts: ({ kept }, { name, count }) => name === "swept" && (kept.times += count) > 0,
  progress: ({ kept }) => kept.times,
  details: () => ({ rank: -1 }),
  ends: (_, { row }) => void ended.push(row.mainID),
});
// A kind with goods. A line with `needItems` has a price and never counts as a waiting reward; one
// without can be claimed for nothing, because `reaches` is always true.
activityKind({
  tabs: [[7, 2]],
  reaches: () => true,
  price: ({ needItems }) => readPairs(needItems, "|", ":"),
});
/**
 * The kind below reads this at each call, so a test can light and put out its dot without
 * registering anything anew.
 */
let calls = false;
activityKind({ tabs: [[5, 1]], reaches: () => false, dot: () => calls });

startScreens();
const server = joinWorld(activities, packs);
/**
 * What `more` holds comes last and wins, so a test can replace the type or the length of two days.
 */
const act = (mainID: number, subType: number, more: object) => ({ mainID, type: 7, subType, stayTime: 2, ...more });
const line = (mainID: number, subID: number, more: object) => ({
  ...{ id: mainID * 100 + subID, mainID, subID, limitCnt: 1, rwd0: `${HERB}:1` },
  ...more,
});
// 9 May 2030 is a Thursday, so activity 1 runs on Thursdays and Fridays, next on the 16th and
// 17th. Activity 2 has no first day and waits for `startActivity`. Activity 3 has a sub-type that
// no kind claims, so it never runs, though its day has come.
giveTables(
  tableFor(
    "mydb_huodongzhu_tbl_utf8",
    { columns: { ...activityRow, firstDay: text("首日"), period: int("周期"), openDays: int("开服天数") } },
    // the test begins on Wednesday, the 15th
    act(1, 1, { firstDay: "2030-5-9", period: 7 }),
    act(2, 2, {}),
    act(3, 9, { firstDay: "2030-5-15" }),
    act(4, 1, { firstDay: "2030-5-15", openDays: 1 }),
  ),
  tableFor(
    "mydb_huodongzi_tbl",
    { columns: activityLine },
    line(1, 1, { param1: 2 }),
    line(1, 2, { param1: 5, rwd0: `${PILL}:1` }),
    line(2, 1, { limitCnt: 5, needItems: `${INGOT}:10` }),
    line(2, 2, {}),
  ),
  tableFor(
    "mydb_rmblibao_tbl",
    { columns: activityPack },
    { id: 70, mainIDs: "2|9", limitCnt: 2, rwd: `${PILL}_3`, name: "大礼包" },
    { id: FREE_PACK, mainIDs: 2, limitCnt: 1, rwd: `${HERB}_2`, reset: 1 },
  ),
  { name: "mydb_recharge_tbl", headings: ["编号|id", "需要金额|needMoney"], records: [["70", "6"]] },
);

const visitor = server.join("晚霞");
const { player } = visitor;
/** What the server has said since the last time, of these messages. */
const hear = (...ids: string[]) => visitor.hear().filter(([id]) => ids.includes(id));
/**
 * The numbers of the activities that run in family 7. The messages about families call an activity
 * `subid`.
 */
const running = () => {
  hear();
  visitor.ask("28.11", { mainid: 7 });
  return hear("28.20").flatMap(([, body]) => (body as netData.stLeftRedDot).infos.map(({ subid }) => subid));
};
/**
 * Here `mainid` is the family and `subid` the activity, but in `claim` they are the activity and
 * its line: `look(7, 1)` and `claim(1, 2)` concern the same activity.
 */
const look = (mainid: number, subid: number) => {
  hear();
  visitor.ask("28.21", { mainid, subid });
  return hear("28.22")[0][1] as netData.stQueryDetailOAInfo_RET;
};
/**
 * Gives the code of the answer. Without a number it sends 0, which buys a single piece of goods.
 */
const claim = (mainid: number, subid: number, num = 0) => {
  hear();
  visitor.ask("28.12", { mainid, subid, num });
  return hear("28.12").map(([, body]) => (body as netData.stClickOAItem).code)[0];
};
const sweep = (count: number) => server.world.change(() => player.did("swept", count));
const has = (item: number) => server.world.change(() => player.bag.count(item));

// Emptied in place, because the kind above pushes into this very array.
beforeEach(() => void (ended.length = 0));

// The pair was registered at the top of the file, and the error has to name it.
test("a tab belongs to one kind", () => {
  expect(() => activityKind({ tabs: [[7, 2]] })).toThrow("[7, 2]");
});

test("an activity comes round on its days, and begins anew each time", () => {
  expect(running()).toEqual([]);
  pass(day);
  expect(running()).toEqual([1, 4]);
  // Two sweeps reach the first line, which asks for 2, but not the second, which asks for 5.
  sweep(2);
  expect(claim(1, 1)).toBe(codes.EC_SUCC);
  // From Thursday to Saturday: both activities have had their two days. The order in which they
  // end doesn't matter, hence the sorting.
  pass(2 * day);
  expect([running(), ended.sort()]).toEqual([[], [1, 4]]);
  // Thursday the 23rd, a period after the last beginning. The two sweeps and the claim of the last
  // round must be gone.
  pass(5 * day);
  const { awardedBit, canAwardBit, duretime, rank, infos, begintime } = look(7, 1);
  expect([awardedBit, canAwardBit, duretime, rank]).toEqual([0, 0, 2, -1]);
  expect(infos.map(({ subid, value, nAwardedTime }) => [subid, value, nAwardedTime])).toEqual([
    [1, 0, 0],
    [2, 0, 0],
  ]);
  // The beginning is that of this round, less than a day ago, and not the first day in the table.
  expect(seconds() - begintime).toBeLessThan(86_400);
});

test("whoever has looked at an activity hears of its changes, and all hear where rewards wait", () => {
  const dots = { dottype: 1, values: [7] };
  pass(day);
  look(7, 1);
  // Five sweeps reach both lines. Line n has the bit of value 2 to the power n - 1, so both
  // together make 1 + 2 = 3.
  sweep(5);
  expect(hear("28.4", "28.10", "28.22")).toMatchObject([
    ["28.22", { canAwardBit: 3 }],
    ["28.10", dots],
  ]);
  claim(1, 1);
  visitor.ask("28.12", { mainid: 1, subid: 2 });
  // the dot has gone out, which the client believes only of the whole list
  expect(hear("28.4", "28.10", "28.22")).toMatchObject([
    ["28.22", { canAwardBit: 0, awardedBit: 3 }],
    ["28.4", { infos: [{ mainid: 7, reddot: 0 }] }],
    ["28.10", { values: [] }],
  ]);
});

test("what waits when an activity ends comes by mail, once", () => {
  const letters = () => mailbox.of(player).letters.map(({ things }) => things.map(({ type, value }) => [type, value]));
  pass(day);
  startActivity(server.world, 2);
  sweep(5);
  // Only the second line is left unclaimed, so the letter holds its pill and no herb.
  claim(1, 1);
  pass(3 * day);
  expect(letters()).toEqual([[[PILL, 1]]]);
  // Friday the 24th, within the next round. A single sweep gives the player an entry there but
  // reaches no line, so the end of that round sends nothing.
  pass(5 * day);
  sweep(1);
  pass(3 * day);
  expect(letters()).toHaveLength(1);
});

test("claims and purchases are refused with the reason, and nothing changes then", () => {
  pass(day);
  startActivity(server.world, 2);
  sweep(2);
  claim(1, 1);
  const before = has(HERB);
  // Activity, line, number and the code expected. In turn: no such activity, one without a kind,
  // no such line, a line claimed already, a negative number, more than the limit of 5, and two
  // pieces for 20 ingots that he doesn't have.
  const attempts: [number, number, number, number][] = [
    [9, 1, 0, codes.EC_OPEN],
    [3, 1, 0, codes.EC_OPEN],
    [1, 9, 0, codes.EC_INDEXERROR],
    [1, 1, 0, codes.EC_FAIL_2],
    [2, 1, -1, codes.EC_INDEXERROR],
    [2, 1, 6, codes.EC_NOTIME],
    [2, 1, 2, codes.EC_NOYB],
  ];
  expect(attempts.map(([activity, line, count]) => claim(activity, line, count))).toEqual(attempts.map(row => row[3]));
  expect(has(HERB)).toBe(before);
  // Three pieces cost 30 ingots and one more 10. The 5 that are left don't pay for the fifth
  // piece, though the limit would still allow it.
  server.world.change(() => player.gain([{ type: INGOT, value: 45 }]));
  expect([claim(2, 1, 3), claim(2, 1), claim(2, 1)]).toEqual([codes.EC_BUYSUCC, codes.EC_BUYSUCC, codes.EC_NOYB]);
  expect(has(HERB)).toBe(before + 4);
  // Three different answers: there is no family 6, family 7 has no activity 6, and activity 3
  // exists but doesn't run.
  expect([look(6, 1), look(7, 6), look(7, 3)].map(({ thecode }) => thecode)).toEqual([1, 2, 4]);
});

test("packs are bought for money or taken for nothing, as often as they are offered", () => {
  startActivity(server.world, 2);
  const [pills, herbs] = [has(PILL), has(HERB)];
  hear();
  server.buy(70, player);
  expect([has(PILL) - pills, hear("28.15")]).toMatchObject([3, [["28.15", { packinfo: { boughttimes: 1 } }]]]);
  // Free packs are answered with the generic result, not with a message of their own.
  const take = (recharindex: number) => {
    visitor.ask("28.16", { recharindex });
    return hear("2.6").map(([, body]) => (body as netData.stNoticeCode).code);
  };
  // The second try fails at the limit of 1, and pack 70 is to be had for money only.
  expect([take(FREE_PACK), take(FREE_PACK), take(70)]).toEqual([
    [pbQueryLuaOAFreePackRet.EC_SUCC],
    [pbQueryLuaOAFreePackRet.EC_NOTIMES],
    [pbQueryLuaOAFreePackRet.EC_NOFREE],
  ]);
  // The free pack has `reset` set and can be taken again the next day, which makes 2 + 2 herbs.
  // Activity 2 is in its second and last day now.
  pass(day);
  expect([take(FREE_PACK), has(HERB) - herbs]).toEqual([[0], 4]);
  // what was paid for comes also when the activity is over
  const order = server.world.change(() => placeOrder(player, 70))!;
  // Now the activity is over: a new order is turned down, but the one placed yesterday still
  // brings its 3 pills, 6 with the first purchase.
  pass(day);
  expect(server.world.change(() => placeOrder(player, 70))).toBeUndefined();
  payOrder(server.world, order);
  expect(has(PILL) - pills).toBe(6);
});

test("goods call nobody, but what is claimed beside them does", () => {
  startActivity(server.world, 2);
  expect(look(7, 2).canAwardBit).toBe(2);
  expect(claim(2, 2)).toBe(codes.EC_SUCC);
  expect(look(7, 2)).toMatchObject({ canAwardBit: 0, awardedBit: 2 });
});

test("an activity may begin in the course of a day, and those who are there hear of it", () => {
  // The fourth number of the first day is the hour at which the activity begins.
  giveTables(
    tableFor(
      "mydb_huodongzhu_tbl_utf8",
      { columns: { ...activityRow, firstDay: text("首日"), period: int("周期"), openDays: int("开服天数") } },
      act(1, 1, { firstDay: "2030-5-9-18", period: 7 }),
    ),
  );
  // Milliseconds until 18 o'clock tomorrow. Less half a day that is 6 in the morning, and less a
  // whole day it is 18 o'clock today.
  const untilEvening = () => 1000 * (startOf(today()) + 18 * 3600 - seconds()) + day;
  // the next Thursday, from its morning on
  pass(untilEvening() - day / 2);
  while (new Date().getDay() !== 4) pass(day);
  expect(running()).toEqual([]);
  // Goes exactly to the hour of the beginning. `running` has drained the messages before, so the
  // one that is heard now was sent because the activity began.
  pass(untilEvening() - day);
  expect([hear("28.4").length, running()]).toEqual([1, [1]]);
  expect(findRuns(server.world).map(beganAt)).toEqual([startOf(today()) + 18 * 3600]);
  // Saturday at 18 o'clock, two full days after the beginning.
  pass(2 * day);
  expect(running()).toEqual([]);
});

test("the hour at which one begins is that of the clock on the wall, also on a day of 25 hours", () => {
  liveIn("Europe/Berlin");
  giveTables(
    tableFor(
      "mydb_huodongzhu_tbl_utf8",
      { columns: { ...activityRow, firstDay: text("首日"), period: int("周期"), openDays: int("开服天数") } },
      act(1, 1, { firstDay: "2030-5-1-18" }),
    ),
  );
  // Months count from 0, so this is 27 October, when Berlin sets its clocks back. Midnight plus 18
  // hours would be 17 o'clock on that day.
  const evening = new Date(2030, 9, 27, 18).getTime();
  pass(evening - 2 * 3_600_000 - Date.now());
  // The activity's own day is long past and it has no period; what counts here is the next time
  // that the clock shows its hour.
  expect(nextBegin(server.world)).toBe(evening / 1000);
});

test("a client counts the days of an activity from midnight on, also when summer time has ended since", () => {
  liveIn("Europe/Berlin");
  pass(new Date(2030, 9, 27, 12).getTime() - Date.now());
  startActivity(server.world, 2);
  pass(day);
  // At noon on the 28th, 37 hours have really passed since the midnight before the start. The
  // client reckons with days of 24 hours, so it is told today's midnight less one such day: 12 +
  // 24 = 36.
  expect(seconds() - look(7, 2).begintime).toBe(36 * 3600);
});

test("some activities begin with each player's first day, and come last", () => {
  // Starting an activity makes the server send the list of families; the last one heard is the
  // current one.
  const families = (of: typeof visitor) => {
    startActivity(server.world, 1);
    const infos = of
      .hear()
      .flatMap(([id, body]) => (id === "28.4" ? [(body as netData.stNoticeOAInitInfo).infos] : []));
    return infos.at(-1)!.map(({ mainid, reddot }) => [mainid, reddot]);
  };
  const begin = { type: 5, stayTime: 3 };
  giveTables(
    tableFor(
      "mydb_huodongzhu_tbl_utf8",
      { columns: { ...activityRow, firstDay: text("首日"), period: int("周期"), openDays: int("开服天数") } },
      act(51, 1, begin),
      act(52, 1, { ...begin, openDay: 1 }),
      act(1, 1, {}),
    ),
  );
  // The visitor is in his third day, which is the last of activity 51 and the second of activity
  // 52. For the newcomer only 51 has begun, but the family shows for both, after family 7.
  pass(2 * day);
  calls = true;
  const newcomer = server.join("朝露");
  expect([families(visitor), families(newcomer)]).toEqual([
    [
      [7, 0],
      [5, 1],
    ],
    [
      [7, 0],
      [5, 1],
    ],
  ]);
  // Put out again, as the variable belongs to the whole module.
  calls = false;
  pass(day);
  const daysOf = (of: typeof visitor) => {
    of.hear();
    of.ask("28.11", { mainid: 5 });
    return (of.hear()[0][1] as netData.stLeftRedDot).infos.map(({ subid }) => subid);
  };
  // The visitor is past the three days of 51, while the newcomer is in his second day and has
  // both. Ending 52 takes it from both players, whatever their own days are.
  expect([daysOf(visitor), daysOf(newcomer)]).toEqual([[52], [51, 52]]);
  endActivity(server.world, 52);
  expect([daysOf(visitor), daysOf(newcomer)]).toEqual([[], [51]]);
});

test("developers begin an activity and end it again", () => {
  // On the Wednesday on which the tests begin, activity 1 wouldn't run by its table; a start by
  // hand doesn't wait for its day.
  startActivity(server.world, 1);
  expect(running()).toContain(1);
  ended.length = 0;
  endActivity(server.world, 1);
  expect([running().includes(1), ended]).toEqual([false, [1]]);
  startActivity(server.world, 1);
  expect(running()).toContain(1);
});

test("the game's activities hold together", () => {
  giveGameTables();
  const read = (name: string) => server.world.tables.get(name).rows;
  const lines = read("mydb_huodongzi_tbl").map(row => row.as(activityLine));
  // Gathers the numbers of the rows that break a rule, so that a failure names them.
  const wrong = read("mydb_huodongzhu_tbl_utf8").flatMap(cells => {
    const { mainID, btnRes, picRes, stayTime, hook } = cells.as(activityRow);
    const thing = cells.text("图案");
    // A row needs a known picture and names of the right form for its tab and background, or else
    // a hook and neither of the two.
    const isDrawn = (thing in glyphs || ownLooks.has(thing)) && btnRes.startsWith("tab_") && picRes.startsWith("bg_");
    const own = lines.filter(line => line.mainID === mainID);
    // Lines are numbered from 1 without a gap, in the order of the table. More than 31 wouldn't
    // do: each takes a bit in the masks of the answer, and a positive 32-bit integer has no more.
    const isFine =
      own.every(
        ({ id, subID, limitCnt }, index) => id === mainID * 100 + subID && subID === index + 1 && limitCnt > 0,
      ) &&
      own.length <= 31 &&
      stayTime > 0 &&
      (isDrawn || (hook && !btnRes && !picRes));
    return isFine ? [] : [mainID];
  });
  expect(wrong).toEqual([]);
});

test("one event at a time offers the same treasures, and who races for draws can make them", () => {
  giveGameTables();
  // The days of the period on which an activity runs. With a first day of 10, a length of 3 and a
  // period of 7 that would be 3, 4 and 5. Two results can be compared only when the periods are
  // the same.
  const daysOf = (activity: number): number[] => {
    const row = server.world.tables.get("mydb_huodongzhu_tbl_utf8").find(activity)!;
    const first = readDay(row.text("首日"))!;
    return Array.from({ length: row.as(activityRow).stayTime }, (_, day) => (first + day) % row.number("周期"));
  };
  expect(daysOf(2049).filter(day => daysOf(2078).includes(day))).toEqual([]);
  expect(daysOf(41001)).toEqual(daysOf(2072));
});

test("a family has an entrance from the level on at which it has a tab", () => {
  const begin = { firstDay: "2030-5-15" };
  const rows = tableFor(
    "mydb_huodongzhu_tbl_utf8",
    { columns: { ...activityRow, firstDay: text("首日"), period: int("周期"), openDays: int("开服天数") } },
    act(1, 1, { ...begin, openLev: 28 }),
  );
  giveTables(rows);
  const families = (): number[][] =>
    hear("28.4").map(([, body]) => (body as netData.stNoticeOAInitInfo).infos.map(({ mainid }) => mainid));
  const rise = (level: number): void => server.change(() => player.wallet.set(WealthType.LEVEL, level));
  // Below level 28 the family has no open tab, so the list that follows the start is empty.
  rise(20);
  startActivity(player.world, 1);
  expect(families().at(-1)).toEqual([]);
  // Level 27 is still one short, and then not even a new list is sent.
  rise(27);
  expect(families()).toEqual([]);
  // Jumps over 28 itself: a tab counts as new when its level lies above the old one and not above
  // the new one, here 27 < 28 <= 30.
  rise(30);
  expect(families()).toEqual([[7]]);
});
