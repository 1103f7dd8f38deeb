/*
 * Fills a line-up cell and a reward cell with data and reads back what their parts show. Heroes
 * come from the game's tables, and a spy takes the place of the hero screen, so that clicks can be
 * counted without opening it.
 */
import { expect, test, vi } from "vitest";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { registerClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { LineUpCell, ShownItem } from "#kit";
import { makePart } from "#test/kit/cells";
import { startScreens, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { partsOf } from "../Others/ListCell";
import type { ItemCell } from "./ItemCell";
import type { Partner, PartnerItem } from "./PartnerItem";

const showCard = vi.fn();

startScreens();
giveGameTables();
const viewer = class {
  static getMe = () => ({ showCard });
};
// Registered under the full name of the hero screen, so a click on a cell ends in the spy.
registerClass("gamePlay.proxys.renderImpl.sysImple.Managers.arena.CardInfo", viewer);

test("a hero of a line-up shows level, stars or realm, and what life he has left", async () => {
  const cell = await makePart<PartnerItem>(LineUpCell({ life: true }));
  const { labLev, listStar, progHP } = partsOf<{ labLev: Label; listStar: Container; progHP: { value: number } }>(cell);
  const show = (template: number, partner: Partner) => {
    cell.dataSource = { tpl: QueryTools.getCretTpl(template), ...partner };
    return [labLev.text, labLev.color, listStar.visible, progHP.value, cell.gray];
  };
  const [PLAIN, LENT] = ["#ffffff", "#ffe59e"];
  expect(show(10105, { onlyId: 9, lev: 80, hp: 0.5 })).toEqual(["80", PLAIN, true, 0.5, false]);
  // Here the level comes from `display`. The crystal slot gives it another colour and hides the
  // stars, and a life of 0 empties the bar and greys the cell.
  expect(show(10314, { onlyId: 9, display: { cardlev: 200, iscrystalslothero: 1 }, hp: 0 })).toEqual([
    "200",
    LENT,
    false,
    0,
    true,
  ]);
  // The monster has no `onlyId`, and its bar is full in spite of `hp: 0`. The level is cut off, as
  // it isn't what is tested.
  expect(show(1_000_001, { hp: 0 }).slice(1)).toEqual([PLAIN, true, 1, false]);
  cell.dataSource = { tpl: QueryTools.getCretTpl(10105), isBlank: true };
  expect(cell.visible).toBe(false);
});

test("a click shows the hero only where that is wanted", async () => {
  const cell = await makePart<PartnerItem>(LineUpCell({}));
  const tpl = QueryTools.getCretTpl(10105);
  // Three clicks, but only the last may open the hero: without `click` nothing happens, and
  // `noClick` outweighs it.
  for (const flags of [{}, { click: true, noClick: true }, { click: true }]) {
    cell.dataSource = { tpl, ...flags };
    tap(cell);
  }
  expect(showCard.mock.calls).toEqual([[{ tpl, click: true }]]);
});

test("a reward tells its amount in short", async () => {
  const cell = await makePart<ItemCell>(ShownItem({}));
  const { labCnt, imgGot } = partsOf<{ labCnt: Label; imgGot: Container }>(cell);
  // 250,000 is 25 times 万 (10,000). 123,456,789 is about 1.23 times 亿 (100,000,000) and is told
  // with one decimal.
  for (const [value, text] of [
    [250_000, "25万"],
    [1_2345_6789, "1.2亿"],
  ] as const) {
    // Only the second amount is above 300,000, so the mark must appear for that one alone.
    cell.dataSource = { type: 703001, value, got: value > 300_000 } as never;
    expect([labCnt.text, imgGot.visible]).toEqual([text, value > 300_000]);
  }
});
