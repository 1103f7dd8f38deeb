/*
 * Raises the player's level on a test server and checks what LevChange then shows. The rise is
 * heard at once, but the screen opens only after a short pause, and a battle or another panel can
 * hold it back, so the tests let time pass or ask again through checkOpen. Where a test needs
 * known functions, announce and functions give it small tables of its own.
 */
import { expect, test } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ExpTpl } from "#client/game/resource/pattern/resource/templates/ExpTpl";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { WealthType } from "#server/feature";
import { levels } from "#server/features/levels";
import { role } from "#server/features/role";
import { SysRef } from "#sys/SysRef";
import { pass, screenOf, standIn, startScreens, tap } from "#test/kit/screens";
import { giveTables, tableFor } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { HuntRstPanel } from "../combat/adventure/HuntRstPanel";
import "../funcOpen/FuncOpenManager";
import { ItemGetPanel } from "../item/ItemGetPanel";
import { FuncOpenTpl } from "../Others/tpl/FuncOpenTpl";
import "./LevChange";

startScreens();
const server = joinWorld(role, levels);
const { levChange } = SysRef;

const functions = (...rows: Record<string, string | number>[]) =>
  giveTables(tableFor("mydb_FunctionOpen_tbl", FuncOpenTpl, ...rows));
/**
 * Index and level get the same number, since LevChange looks a row up by the level itself; funs
 * joins ids with a bar, so "1|45" announces functions 1 and 45.
 */
const announce = (levels: Record<number, string>) =>
  giveTables(
    tableFor("mydb_exp_tbl", ExpTpl, ...Object.entries(levels).map(([index, funs]) => ({ index, level: index, funs }))),
  );

/**
 * Sets the level outright, so going from 19 to 22 is one rise and not three.
 */
const rise = (level: number): void => server.change(({ wallet }) => wallet.set(WealthType.LEVEL, level));
const textOf = (cell: Container, name: string): string => (cell.getChildByName(name) as Label).text;

test("the rewards of all levels on the way are shown and lie in the wallet", () => {
  rise(19);
  screenOf(levChange);
  levChange.closeMe();
  const before = world.data.wealth.yb;
  rise(22);
  const ui = screenOf(levChange);
  expect([ui.labOldLev.text, ui.labCurLev.text]).toEqual(["19级", "22级"]);
  const shown = ui.listRwd.array as { dwBaseId: number; dwCount: number }[];
  // The sums run over levels 20, 21 and 22, with one entry for each thing: 31,500 of 701001 and 30
  // of 701002, and the wallet must have grown by the same 30.
  expect(shown.map(({ dwBaseId, dwCount }) => [dwBaseId, dwCount])).toEqual([
    [701001, 10_000 + 10_500 + 11_000],
    [701002, 20 + 5 + 5],
  ]);
  expect(world.data.wealth.yb - before).toBe(30);
  // Functions come from the level reached alone, unlike the rewards, which are gathered from the
  // levels passed as well.
  expect(ui.listFunc.cells.map(cell => textOf(cell, "labFun"))).toEqual(["英雄远征"]);
  tap(ui.imgClose);
  expect(levChange.isOpen).toBe(false);
});

test("experience for several levels is one rise", () => {
  server.change(({ wallet }) => wallet.set(WealthType.LEVEL, 1));
  // The first three amounts lead from level 1 to 4, and the last 7 are left over towards level 5.
  server.change(({ wallet }) => wallet.add(WealthType.CUR_EXP, 100 + 220 + 480 + 7));
  const ui = screenOf(levChange);
  expect([ui.labOldLev.text, ui.labCurLev.text, world.data.wealth.curExp]).toEqual(["1级", "4级", 7]);
  levChange.closeMe();
  // nothing new opens there
  rise(7);
  expect(levChange.isOpen).toBe(false);
});

test("what is new tells whether it can be entered", () => {
  const row = { funcName: "公会", dwOpenLevel: 12 };
  announce({ 12: "1|45", 14: "1" });
  functions(
    { ...row, funcID: 1 },
    { ...row, funcID: 45, openSoon: 1 },
    { ...row, funcID: 61, daysOpen: 3 },
    { ...row, funcID: 5, reqVip: 9 },
  );
  rise(12);
  const states = screenOf(levChange).listFunc.cells.map(cell => {
    const { text, color } = cell.getChildByName("labCon") as Label;
    return [text, color];
  });
  // Level 12 names only 1 and 45, so rows 61 and 5 get no cell. Function 1 needs level 12 and is
  // open; openSoon closes 45 although its level is reached.
  expect(states).toEqual([
    ["(已开启)", "#50bc83"],
    ["敬请期待", "#fa5050"],
  ]);
  levChange.closeMe();
});

test("a battle is fought to its end first", () => {
  standIn({ combatChlgManager: { curField: {} } });
  rise(14);
  expect(levChange.isOpen).toBe(false);
  standIn({ combatChlgManager: undefined });
  // The refused opening has kept both levels, so asking again still finds news. Closing the screen
  // sets them to 0, after which there is none.
  expect(levChange.checkOpen()).toBe(true);
  expect(screenOf(levChange).labCurLev.text).toBe("14级");
  levChange.closeMe();
  expect([levChange.checkOpen(), levChange.isOpen]).toEqual([false, false]);
});

test.each([
  ["a hunt has brought", HuntRstPanel.getMe(), () => HuntRstPanel.getMe().showRst(3600, 15, 0, 0, [])],
  [
    "the player has got",
    ItemGetPanel.getMe(),
    () => ItemGetPanel.getMe().showPanel([{ itemid: 701001, itemcount: 5 }]),
  ],
])("what %s with the new level is read first", (_, panel, show) => {
  announce({ 17: "1" });
  rise(17);
  // Shown before the pause after the rise is over, so the panel is already there when LevChange
  // wants to open.
  show();
  pass(1000);
  expect([panel.isOpen, levChange.isOpen]).toEqual([true, false]);
  panel.closeMe();
  pass(500);
  expect(levChange.isOpen).toBe(true);
  levChange.closeMe();
});
