/*
 * Runs `Card` against small tables and made-up server answers. Before each test the line-ups are
 * emptied and one owned hero, id 1 of template 105 at rank 3, comes in through the roster, because
 * his attributes and obstacles are looked up by that id. Questions to the player collect in
 * `boxes`, where a test agrees by calling `confirm`, and what then goes to the server is read back
 * with `takeRequests`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import { startPlayer } from "#test/kit/player";
import { answer, standIn, startScreens, takeRequests } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { MessageBox } from "../../messageBox/MessageBox";
import { Card } from "./Card";
import "./CardBagManager";
import { CardTool } from "./CardTool";
import "../format/CardFormatManager";

startScreens();
startPlayer();
giveTables(
  table(
    "mydb_cardobj_tbl",
    "英雄ID 英雄标识 英雄名称 阵营 星级 升星次数 职业 展示技能 基础属性",
    "105 1 灶小七_五星 0 5 0 2 7_1_3|8_2_4 2_100|4_1000|12_500",
  ),
  table(
    "mydb_monster_tbl",
    "怪物ID 怪物名称 等级 怪物属性 阵营 星级 展示技能",
    "1000001 山魈_1 30 2_100|4_1000 0 5 7_1_9",
  ),
);

const boxes: { text: string; confirm(): void }[] = [];
vi.spyOn(MessageBox, "showMsg").mockImplementation((text, confirm) => {
  boxes.push({ text, confirm: () => void confirm?.(true) });
  return undefined as never;
});
const message = vi.spyOn(SendMsgTools, "message");

/**
 * Serves for three features at once, and by each of its answers the hero is idle.
 */
const free = { isAdded: () => false, isSISCard: () => false, canHasSisCard: () => false, isUnSet: () => true };
let hero: Card;

beforeEach(() => {
  boxes.length = 0;
  answer("7.1", {});
  // Loading also sets `locked` anew from the manager's own ids, so a lock that one test puts on
  // the card doesn't reach the next.
  answer("3.45", { cards: [{ cardonlyid: 1, cardid: 105, lev: 9, insqua: 3 }] });
  hero = SysRef.cardBagManager.CardDic.get(1)!;
});

test("the level stands in one of three places, and shown skills are active by rank", () => {
  // A `lev` of 0 falls through to `cardlev`, here 12; with neither, and no level in a hero's row,
  // 0 is left.
  expect([new Card({ cardid: 105, lev: 0, cardlev: 12 }).Level, new Card({ cardid: 105 }).Level]).toEqual([12, 0]);
  expect([new Card({ cardid: 1000001 }).Level, new Card({ cardid: 1000001 }).Name]).toEqual([30, "山魈"]);
  const active = (card: Card) => card.showSkills.map(({ act }) => act);
  // The last number of a skill entry is its rank: at rank 3 the owned hero has 7_1_3 but not yet
  // 8_2_4, while a card without an own id shows both as active.
  expect([active(hero), active(new Card({ cardid: 105 }))]).toEqual([
    [true, false],
    [true, true],
  ]);
  expect(active(CardTool.getNewCard(1000001, true))).toEqual([true]);
});

test("attributes have their percentages worked in, unless they are asked for as they are", () => {
  const read = (attrs: readonly { type: number; value: number }[]) => attrs.map(({ type, value }) => [type, value]);
  // The 1000 of type 4 raises the 100 of type 2 by a tenth, to 110, and then drops out of the
  // list.
  expect(read(hero.Attrs)).toEqual([
    [2, 110],
    [12, 500],
  ]);
  // Type 2 already holds the 110 here too, so working in the entry of type 4 once more would count
  // it twice.
  expect(read(hero.AttrFull)).toEqual([
    [2, 110],
    [4, 1000],
    [12, 500],
  ]);
  expect(read(new Card({ cardid: 1000001 }).Attrs)).toEqual([[2, 110]]);
  expect(read(CardTool.getNewCard(1000001, true).Attrs)).toEqual([
    [2, 100],
    [4, 1000],
  ]);
  expect(hero.CP2).toBe(963);
});

test("a hero who is busy can't be used up, and the player may clear the way", () => {
  answer("7.1", { teams: [{}, { infos: [{ cardonlyid: 1, belongtype: 1 }] }] });
  hero.locked = true;
  // The elements are evaluated in order, so the count comes last: the first call opens no box, and
  // the second passes over the line-up (1), meets the lock (2) and asks.
  expect([hero.disOper(), hero.disOper(true, 1), boxes.length]).toEqual([1, 2, 1]);
  boxes.pop()!.confirm();
  hero.disOper(true);
  expect(boxes.map(({ text }) => text)).toEqual([
    "该英雄已在竞技场阵容中上阵，继续选择该英雄会下阵所有相关布阵，是否继续？",
  ]);
  boxes[0].confirm();
  expect(takeRequests()).toEqual([
    ["3.122", { opttype: 1, param1: 1 }],
    ["7.8", { cardonlyid: 1 }],
  ]);
});

test("other features keep heroes busy too, in a fixed order", () => {
  const isOne = (id: number): boolean => id === 1;
  // The second number is the result when the code's absolute value is passed as `skip`: -3 and 5
  // give way, while 6, 8 and 9 stay. Two busy features in a case pin the order: -3 before 6, 6
  // before 5, 8 before 9.
  const cases: [code: number, skipped: number, features: object][] = [
    [-3, 6, { fellowTransMan: { TransID: 1 }, cardFukushoGrid: { ...free, isSISCard: isOne } }],
    [6, 6, { cardFukushoGrid: { ...free, isSISCard: isOne }, levCrystalManager: { isAdded: isOne } }],
    [5, 0, { levCrystalManager: { isAdded: isOne } }],
    [8, 8, { cardFukushoGrid: { ...free, canHasSisCard: isOne }, conferGodManager: { isUnSet: () => false } }],
    [9, 9, { conferGodManager: { isUnSet: () => false } }],
  ];
  const nobody = { fellowTransMan: undefined, cardFukushoGrid: free, levCrystalManager: free, conferGodManager: free };
  for (const [code, skipped, features] of cases) {
    // Spreading `nobody` first puts the features of the case before back to idle.
    standIn({ ...nobody, ...features });
    expect([hero.disOper(), hero.disOper(false, Math.abs(code))]).toEqual([code, skipped]);
  }
  standIn({ ...nobody, fellowTransMan: { TransID: 1 } });
  hero.disOper(true);
  expect(message).toHaveBeenLastCalledWith("该英雄未完成转换");
  standIn(nobody);
});

test("finished star tasks count only where the player is asked", () => {
  answer("3.46", { cardinfo: { cardonlyid: 1, cardid: 105, task: 5 } });
  const agreed = vi.fn();
  // Code 7 is returned at once, before the player has answered; `agreed` runs only when the box is
  // confirmed.
  expect([hero.disOper(), hero.disOper(false, 1), hero.disOper(true, 7, agreed)]).toEqual([0, 0, 7]);
  boxes[0].confirm();
  expect([agreed.mock.calls.length, new Card({ cardid: 105 }).disOper(true, 7)]).toEqual([1, 0]);
});

test("a hero who leaves joins those beside him", () => {
  const [first, middle, last] = [1, 2, 3].map(cardonlyid => new Card({ cardonlyid, cardid: 105 }));
  Object.assign(first, { Next: middle });
  Object.assign(middle, { Prev: first, Next: last });
  Object.assign(last, { Prev: middle });
  // Both neighbours must be joined, or paging one way would still reach the hero who left.
  middle.dispose();
  expect([first.Next === last, last.Prev === first, middle.disposed]).toEqual([true, true, true]);
});
