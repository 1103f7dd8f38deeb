/*
 * Opens the get-stronger screen with the game's own tables and checks the advice of two tabs, the
 * way from a piece of advice to its action, and the return button.
 */
import { expect, test, vi } from "vitest";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { open, startScreens, tap } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { GameAction } from "../Others/GameAction";
import "./BeStrongManager";

startScreens();
giveGameTables();

test("each tab has its own advice, and every piece leads somewhere", () => {
  // Replaced, so that the tap on the button only records the action's number and leads nowhere.
  const go = vi.spyOn(GameAction, "doAction").mockReturnValue(true);
  const ui = open(SysRef.beStrong);
  const names = () => ui.listRight.cells.map(cell => (cell.getChildByName("labName") as Label).text);
  expect(names()).toEqual(["英雄升级", "英雄升星", "合成英雄", "调整阵容"]);
  tap(ui.tabType.getChildByName("item1") as Container);
  expect(names()).toEqual(["合成装备", "激活阵法", "搜集装备"]);
  tap(ui.listRight.cells[1].getChildByName("btnGo")!);
  expect(go.mock.calls).toEqual([[134]]);
  tap(ui.btnReturn);
  expect(SysRef.beStrong.isOpen).toBe(false);
});
