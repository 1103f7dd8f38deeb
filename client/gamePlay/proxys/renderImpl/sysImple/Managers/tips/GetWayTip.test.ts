/*
 * Checks the tip of an item's ways, the message about a shortage and the tip of hero fragments on
 * real screens fed with small tables. The tips are shared instances, so what one test leaves open
 * is still there for the next. Waiting with `pass` lets a screen appear before its parts are read,
 * and requests are collected with `takeRequests` instead of reaching a server.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { registerClass } from "#client/vudra/tools/classes";
import { pass, startScreens, takeRequests, tap } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import type { daojutips3UI } from "#ui/daojutips3UI";
import type { daojutips12UI } from "#ui/daojutips12UI";
import "../bags/BagManager";
import { BatchComPanel } from "../combine/BatchComPanel";
import { ItemTool } from "../item/ItemTool";
import { GameAction } from "../Others/GameAction";
import { FragmentTips } from "./FragmentTips";
import { GetWayTip } from "./GetWayTip";
import { tellShortage } from "./tellShortage";

const openID = vi.fn();

startScreens();
// Stands for CardPanel with nothing but `openID`, so a tap on the details button leaves the hero's
// id in the mock.
registerClass("CardPanel", Object.assign(class {}, { getMe: () => ({ openID }) }));
// Items 1, 2 and 3 have six, no and one way. Fragments 11 to 13 differ in melting, ways, products
// and job, so each condition for a button is met by one and failed by another.
giveTables(
  table(
    "mydb_huoqutujing_tbl",
    "行为id 获取途径 功能id 是否可跳转",
    ...[1, 2, 3, 4, 5, 6].map(id => `${id} 途径${id} 0 1`),
  ),
  table(
    "mydb_item_base_tbl_utf8",
    "物品编号 物品名称_su8 类型 是否可熔炼 获取途径 物品下方显示文字 物品图标",
    "1 铁 2 0 1_2_3_4_5_6 好 1",
    "2 金 2 0 0 好 1",
    "3 木 2 0 3 好 1",
    "11 甲 19 1 3 好 1",
    "12 乙 19 0 0 好 1",
    "13 丙 19 1 0 好 1",
  ),
  table(
    "mydb_suipian_tbl",
    "碎片ID 消耗数量 获得道具 职业",
    "11 50 9001_1 1",
    "12 50 9001_1|9002_1 1",
    "13 50 9001_1 -1",
  ),
);

// Lets running steps of the last test end and throws its requests away, so each test sees its own.
beforeEach(() => {
  pass(500);
  takeRequests();
});

test("the panel is as high as the ways of an item, and each leads there", () => {
  const tip = GetWayTip.getMe();
  const jump = vi.spyOn(GameAction, "doAction");
  // Six ways are cut to four visible rows. Item 1 comes last on purpose, as the tap after the loop
  // needs its second cell.
  for (const [id, rows] of [
    [3, 1],
    [1, 4],
  ]) {
    tip.openID(id);
    pass(600);
    const ui = tip.uiLoader!.view as daojutips12UI;
    const { listGetWay, boxGetWay, imgBg, imgArrow } = ui;
    expect(listGetWay.height).toBe(95 * rows + (rows - 1) * listGetWay.spaceY);
    expect([imgBg.height, ui.height]).toEqual(Array(2).fill(boxGetWay.y + listGetWay.y + listGetWay.height + 80));
    // The arrow shows when there are more ways than rows, and the panel is centred on a screen
    // 1334 high.
    expect([imgArrow.visible, ui.y]).toEqual([id === 1, (1334 - ui.height) / 2]);
  }
  tap((tip.uiLoader!.view as daojutips12UI).listGetWay.cells[1]);
  expect(jump.mock.calls).toEqual([[2]]);
});

test("a message can take the place of a tip without ways", () => {
  const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
  const tip = GetWayTip.getMe();
  tip.openID(2, "材料不足");
  expect([message.mock.calls, tip.isOpen]).toEqual([[["材料不足"]], false]);
  // The same item without a message opens the tip although it has no way.
  tip.openID(2);
  pass(600);
  expect(tip.isOpen).toBe(true);
});

test("whoever lacks something is only sent where there is a way", () => {
  const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
  const tip = GetWayTip.getMe();
  // The test before leaves the tip open, which would make item 2 look as if it had been shown.
  tip.closeMe();
  const shown = [2, 3].map(id => {
    tellShortage("道具不足", { id });
    pass(600);
    return tip.isOpen;
  });
  expect([message.mock.calls, shown]).toEqual([
    [["道具不足"], ["道具不足"]],
    [false, true],
  ]);
});

/** Opens the tip of so many fragments and gives its screen with the names of the buttons on it. */
function show(id: number, count: number, owned = true, canMake = true): { ui: daojutips3UI; buttons: string[] } {
  // The text holds id and count, so "11_60" becomes 60 of fragment 11. Without `i64Id` the
  // fragment isn't owned and the block of buttons is hidden.
  const fragment = { ...ItemTool.splitAsItem(`${id}_${count}`), i64Id: owned ? id : undefined };
  FragmentTips.getMe().openTips(fragment, undefined, canMake);
  pass(600);
  const ui = FragmentTips.getMe().uiLoader!.view as daojutips3UI;
  const buttons = ["btnDetail", "btnWay", "btnMelt", "btnComp"] as const;
  // The details button counts by its own visibility, the others only while their block is visible
  // too.
  const seen = buttons.filter(name => ui[name].visible && (name === "btnDetail" || ui.boxBtn.visible));
  return { ui, buttons: seen };
}

test("which buttons a fragment has", () => {
  expect(show(11, 10).buttons).toEqual(["btnDetail", "btnWay", "btnMelt", "btnComp"]);
  expect(show(11, 10, true, false).buttons).toEqual(["btnDetail", "btnWay", "btnMelt"]);
  expect(show(11, 10, false).buttons).toEqual(["btnDetail"]);
  // Fragment 12 makes two different heroes, so there is no single one to look at, and it has
  // neither melting nor a way.
  expect(show(12, 10).buttons).toEqual(["btnComp"]);
  expect(show(13, 10).buttons).toEqual(["btnMelt", "btnComp"]);
  tap(show(11, 10).ui.btnDetail);
  expect(openID.mock.calls).toEqual([[9001]]);
});

test("heroes are made at once, or the player says how many", () => {
  // One hero costs 50: 60 fragments give 1, and 30 give 0, which is still sent as a request.
  tap(show(11, 60).ui.btnComp);
  tap(show(11, 30).ui.btnComp);
  expect(takeRequests()).toEqual([1, 0].map(count => ["3.43", { pieceid: 11, count }]));
  const showPanel = vi.spyOn(BatchComPanel.getMe(), "showPanel").mockReturnValue();
  // 120 fragments are enough for 2, so the panel is asked with that number and no request goes
  // out.
  tap(show(11, 120).ui.btnComp);
  expect([showPanel.mock.calls, takeRequests()]).toEqual([[[2, 11]], []]);
});
