import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { registerClass } from "#client/vudra/tools/classes";
import { SysRef } from "#sys/SysRef";
import { startPlayer } from "#test/kit/player";
import { answer, pass, standIn, startScreens, tell } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import { CardCamp } from "../type/CardCamp";
import type { Card } from "./Card";
import { CardTool } from "./CardTool";
import "./CardBagManager";
import "../format/CardFormatManager";
import { linkCards, sortCards } from "./rosterOrder";

const { FIRE, SUN, MOON, CHAOS, YINYANG, NORMAL, ALL } = CardCamp;

startScreens();
startPlayer();
// 105 and 106 are one hero at five and six stars, so an update from one to the other is a rise in
// star; only 106 has star tasks.
giveTables(
  table(
    "mydb_cardobj_tbl",
    "英雄ID 英雄标识 英雄名称 阵营 星级 升星次数 基础属性",
    `105 1 灶小七 ${FIRE} 5 0 2_100`,
    `106 1 灶小七 ${FIRE} 6 0 2_100`,
    `405 4 月白 ${MOON} 5 0 2_100`,
    `505 5 日升 ${SUN} 5 0 2_100`,
    `605 6 墟烛 ${CHAOS} 5 0 2_100`,
  ),
  table("mydb_yingxiongshengxing_tbl", "英雄ID 挂接升星任务", "106 1|2|3"),
  table("mydb_shengxingrenwu_tbl", "任务ID 任务属性 任务固定属性", "1 2_10 0", "2 2_20 0", "3 2_30|3_5 8_7"),
);
const library = { onBagRefresh: vi.fn() };
standIn({ cardLibraManager: library });

const heroes = SysRef.cardBagManager;
const message = vi.spyOn(SendMsgTools, "message");

/**
 * Hides TypeScript's built-in `Record` within this module.
 */
type Record = Partial<netData.stSingleCardInfo>;
const load = (...cards: Record[]): void => answer("3.45", { cards, heroExp: 70 });
const update = (cardinfo: Record): void => answer("3.46", { cardinfo });
const ids = (cards: readonly { OnlyID: number }[]): number[] => cards.map(({ OnlyID }) => OnlyID);

beforeEach(() =>
  load(
    { cardonlyid: 1, cardid: 105 },
    { cardonlyid: 2, cardid: 405 },
    { cardonlyid: 3, cardid: 505 },
    { cardonlyid: 4, cardid: 605 },
  ),
);

test("heroes stand in the lists of their camps, groups and templates", () => {
  const camps = [ALL, FIRE, YINYANG, NORMAL, CHAOS].map(camp => ids(heroes.getCardsOfCamp(camp)));
  // Heroes 2 (moon) and 3 (sun) make up YINYANG; 1 and 4 fall under NORMAL, and 4 stands in CHAOS
  // as well.
  expect(camps).toEqual([[1, 2, 3, 4], [1], [2, 3], [1, 4], [4]]);
  expect(ids(heroes.getCardsOfID(105))).toEqual([1]);
  expect(CardTool.getNumByCamp(5, YINYANG)).toBe(2);
});

test("a hero keeps his object when he changes, and is in the right lists before anybody hears of it", () => {
  const hero = heroes.CardDic.get(1)!;
  // Taken while still empty: the same array must fill when the hero changes, since callers get the
  // list itself.
  const list = heroes.getCardsOfID(106);
  // The check has to run inside the call, because afterwards the list would be right whichever
  // step came first.
  library.onBagRefresh.mockImplementationOnce(() => expect(ids(list)).toEqual([1]));
  update({ cardonlyid: 1, cardid: 106, lev: 30 });
  expect([heroes.CardDic.get(1) === hero, hero.Star, hero.Level, ids(heroes.getCardsOfID(105))]).toEqual([
    true,
    6,
    30,
    [],
  ]);
  expect([library.onBagRefresh.mock.calls.length, heroes.maxStar]).toEqual([1, 6]);
  // A lower value is ignored: the greater of 6 and 3 stays.
  heroes.maxStar = 3;
  expect(heroes.maxStar).toBe(6);
  // the sun becomes the moon
  update({ cardonlyid: 3, cardid: 405 });
  // Hero 3 changes camp and goes to the end, in ALL too, whereas hero 1 changed only his star and
  // kept his place.
  expect([ids(heroes.getCardsOfCamp(SUN)), ids(heroes.getCardsOfCamp(MOON)), ids(heroes.getCardsOfCamp(ALL))]).toEqual([
    [],
    [2, 3],
    [1, 2, 4, 3],
  ]);
});

test("heroes who are gone count as unknown", () => {
  const [first, second] = heroes.Cards;
  // No hero has the id 99, and it must do no harm to the removal of 1.
  answer("3.21", { cardonlyid: [1, 99] });
  expect([ids(heroes.Cards), first.disposed, heroes.CardDic.get(1) === first]).toEqual([[2, 3, 4], true, true]);
  expect(ids(heroes.getCardsOfCamp(ALL))).toEqual([2, 3, 4]);
  // `CardDic` still holds the disposed card under this id. The record must not revive it, but add
  // the hero at the end like a new one.
  update({ cardonlyid: 1, cardid: 105 });
  expect([ids(heroes.Cards), heroes.CardDic.get(1)?.disposed]).toEqual([[2, 3, 4, 1], false]);
  // the line was broken, and the server tells of all heroes again
  load({ cardonlyid: 3, cardid: 505 });
  expect([second.disposed, ids(heroes.Cards), ids(heroes.getCardsOfCamp(ALL))]).toEqual([true, [3], [3]]);
});

test("locks follow the server's list and the player's own requests", () => {
  const locked = () => ids(heroes.Cards.filter(card => card.locked));
  answer("3.123", { alllockedcards: [1, 2] });
  // The second list replaces the first instead of adding to it, so hero 1 is free again.
  answer("3.123", { alllockedcards: [2, 3] });
  expect(locked()).toEqual([2, 3]);
  SendMsgTools.msgByOper("3.122", 0, { nParam1: 1, nParam2: 2 });
  expect([locked(), message.mock.calls.some(([text]) => text === "已解锁")]).toEqual([[3], true]);
  // A code other than 0 is a refusal, so hero 4 must not be locked. Loading then sets the locks
  // from the kept ids, which shows that his id wasn't stored either.
  SendMsgTools.msgByOper("3.122", 3, { nParam1: 0, nParam2: 4 });
  load({ cardonlyid: 3, cardid: 505 }, { cardonlyid: 4, cardid: 605 });
  expect(locked()).toEqual([3]);
});

test("what star tasks have taken is known until it comes back", () => {
  const items = (itemid: number, itemcount: number) => ({ itemid, itemcount });
  const logs = [
    { taskId: 1, items: [items(10, 2)] },
    { taskId: 2, items: [items(10, 3), items(11, 1)] },
  ];
  answer("3.123", { itemlogs: [{ cardonlyId: 1, logs }] });
  const hero = heroes.CardDic.get(1)!;
  // Item 10 was taken by both tasks, and 2 + 3 becomes one entry of 5.
  expect(hero.backItems).toEqual([items(10, 5), items(11, 1)]);
  // The manager hands an empty list to heroes without logs, since `backItem` ignores undefined and
  // the old sums would stay.
  answer("3.123", {});
  expect(hero.backItems).toEqual([]);
});

test("finished star tasks add to the star factors and to the hero", () => {
  // 5 is 1 + 4, the bits of the first and third tasks: type 2 gets 10 + 30 = 40, type 3 gets 5,
  // and the fixed 8_7 is kept apart.
  update({ cardonlyid: 1, cardid: 106, task: 5 });
  const sum = [
    { type: 2, value: 40 },
    { type: 3, value: 5 },
  ];
  expect(heroes.getExtraAttrs(1)).toEqual(sum);
  expect(heroes.getExtraAttrs(0, 106, 5)).toEqual(sum);
  expect(heroes.getExtraAttrs2(1)).toEqual([{ type: 8, value: 7 }]);
  // An unknown hero and a template without star tasks both give empty lists.
  expect([heroes.getExtraAttrs(99), heroes.getExtraAttrs(0, 105, 5)]).toEqual([[], []]);
});

test("the main line-up comes first, then greater heroes; deputies are passed over when the player pages", () => {
  answer("7.1", { teams: [{ infos: [{ cardonlyid: 1 }] }] });
  load(
    { cardonlyid: 1, cardid: 105 },
    { cardonlyid: 2, cardid: 106 },
    { cardonlyid: 3, cardid: 106, lev: 80 },
    { cardonlyid: 4, cardid: 106, lev: 80, task: 4 },
  );
  const order = sortCards(heroes.Cards);
  // Hero 1 leads with five stars because he is in the line-up. The others have six: 4 and 3 share
  // level 80, where the finished task decides, and 2 has no level.
  expect(ids(order)).toEqual([1, 4, 3, 2]);
  standIn({ cardFukushoGrid: { isSISCard: (id: number) => id === 4 || id === 2 } });
  linkCards(order);
  const [first, , third] = order;
  // With 4 and 2 as deputies, 1 and 3 become neighbours, and nobody follows 3.
  expect([first.Next === third, third.Prev === first, third.Next]).toEqual([true, true, undefined]);
  standIn({ cardFukushoGrid: undefined });
});

test("the red dot tells whether any hero has something to do; a long search goes on in the next frame", () => {
  // Lets checks queued by earlier updates run out, so that they don't add to the count.
  pass(1000);
  let clock = 0;
  // Time moves only when a hero is checked, 20 ms for each, so the search breaks off at a known
  // place.
  vi.spyOn(performance, "now").mockImplementation(() => clock);
  const checkTip = vi.fn(({ OnlyID }: Card) => {
    clock += 20;
    return OnlyID === 2;
  });
  const panel = { getMe: () => ({ checkTip, updateCardLock() {} }) };
  registerClass("CardPanel", Object.assign(class {}, panel));
  tell("formatrefresh", undefined, true);
  pass(16);
  // Hero 2 has been found by now, but the dot is sent only after 3 and 4 have been checked in the
  // next frame.
  expect([checkTip.mock.calls.length, RDBinder.tipType(RDType.CARD_BAG)]).toEqual([2, false]);
  pass(32);
  expect([checkTip.mock.calls.length, RDBinder.tipType(RDType.CARD_BAG)]).toEqual([4, true]);
});
