import { beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { registerClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import { pass, standIn, startScreens, takeRequests, tap } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import type { daojutipsUI } from "#ui/daojutipsUI";
import type { ItemInfo } from "../item/ItemInfo";
import { ItemTool } from "../item/ItemTool";
import "../vault/VaultManager";
import { VaultTips } from "../vault/VaultTips";
import { GetWayTip } from "./GetWayTip";
import { ItemTips } from "./ItemTips";
import { SItemTips } from "./SItemTips";

const keepChatFrom = vi.fn();
const opened = vi.fn();

/** Stands for the tips of features: it tells by which way it was opened, and with what. */
function stand(name: string): void {
  // Called with a method's name it gives the method itself, which leaves out the item and records
  // the rest. A case can thus expect ["RuneTips", "open"] when nothing but the item was passed.
  const way =
    (how: string) =>
    (_item: ItemInfo, ...rest: unknown[]) =>
      void opened(name, how, ...rest);
  const tip = { open: way("open"), openTips: way("openTips"), openID: way("openID"), batchUse: way("batchUse") };
  // Offers both ways to reach the instance, as some tips are fetched with `getMe` and others with
  // `getIns`.
  const Class = Object.assign(class {}, { getMe: () => tip, getIns: () => tip });
  registerClass(name, Class);
}

startScreens();
registerClass("ItemTips", ItemTips);
for (const name of ["EquipTip", "GemTips", "RuneTips", "ItemBatchUsePanel", "SZTips"] as const) stand(name);
// These two are the real instances with just their opening replaced, so no second screen covers
// the tip under test.
vi.spyOn(VaultTips.getMe(), "open").mockImplementation(() => void opened("VaultTips"));
vi.spyOn(GetWayTip.getMe(), "openID").mockImplementation(id => void opened("GetWayTip", id));
standIn({ funEntranceManager: { keepChatFrom } });
// Each item stands for one case: 2 can be used, melted, stored and found somewhere, 5 can be used
// in batches, and 7 equals 6 but for the -1 that keeps it from its own panel.
giveTables(
  table(
    "mydb_item_base_tbl_utf8",
    "物品编号 类型 子类型 道具类型说明 使用按钮显示文字 是否可熔炼 仓库 获取途径 限时时间 是否可批量使用 是否弹出对应面板 对应运势 宝石ID 兑换目标 物品下方显示文字",
    "1 2 0 道具 0 0 0 0 0 0 0 0 0 0 好东西",
    "2 2 0 道具 使用 1 1 5 0 0 0 0 0 0 好东西",
    "3 2 0 丹药 使用 0 0 0 604800 0 0 0 0 0 好东西",
    "4 2 0 丹药 使用 0 0 0 43200 0 0 0 0 0 好东西",
    "5 2 0 道具 使用 0 0 0 0 1 0 0 0 0 好东西",
    "6 1 1 兵器 0 0 0 0 0 0 0 0 0 0 好东西",
    "7 1 1 兵器 0 0 0 0 0 0 -1 0 0 0 好东西",
    "8 17 0 金票 0 0 0 0 0 0 0 0 0 0 好东西",
    "9 1 2 异宝 0 0 0 0 0 0 0 0 0 0 好东西",
    "10 1 1 神装 0 0 0 0 0 0 0 0 0 0 好东西",
    "11 23 0 宝石 0 0 0 0 0 0 0 0 4 0 好东西",
  ),
  table("mydb_item_equip_tbl", "物品编号 装备部位", "6 0", "7 0", "9 4", "10 7"),
);

// End times in the tests are given as seconds from this moment.
beforeEach(() => {
  world.data.srvSysSec = 1_000_000;
});

/**
 * The id 77 makes the item an owned one; `more` comes last and can override it or anything else.
 */
const itemOf = (id: number, more: object = {}) => ({ ...ItemTool.splitAsItem(`${id}_1`), i64Id: 77, ...more });

/** Opens the item tip and gives its screen. */
function show(item: ItemInfo, canOper = false): daojutipsUI {
  ItemTips.getIns().openTips(item, ACGRender.myFloat, canOper);
  pass(600);
  return ItemTips.getIns().uiLoader!.view as daojutipsUI;
}

/** The labels of the buttons that can be seen, with their places. */
function buttonsOf(ui: daojutipsUI): unknown[] {
  // A button counts only if its block is visible too, since a hidden block hides buttons whose own
  // flag is still set.
  const { boxUse, btnMelt, btnVault, btnUse } = ui;
  const buttons = [btnMelt, btnVault, btnUse].filter(({ visible }) => visible && boxUse.visible);
  return buttons.map(({ label, x, y }) => `${label} ${x},${y}`);
}

test("which buttons an item has, and where they stand", () => {
  // The first two buttons share a row at x 90 and 356, and a third goes below the second. A button
  // on its own takes the first place. Items without an id or without leave to operate show none.
  const cases: [item: ItemInfo, canOper: boolean, buttons: string[]][] = [
    [itemOf(2), true, ["熔炼 90,29", "存放 356,29", "使用 356,116"]],
    [itemOf(2, { vaultType: 1 }), true, ["取出 90,29"]],
    [itemOf(5), true, ["使用 90,29"]],
    [itemOf(5), false, []],
    [{ ...itemOf(2), i64Id: undefined }, true, []],
    [itemOf(1), true, []],
  ];
  for (const [item, canOper, buttons] of cases) {
    const ui = show(item, canOper);
    expect(buttonsOf(ui), JSON.stringify(buttons)).toEqual(buttons);
    // Three buttons need a second row, which makes the block 175 high instead of 86.
    if (buttons.length) expect(ui.boxUse.height).toBe(buttons.length > 2 ? 175 : 86);
    ItemTips.getIns().closeMe();
    pass(200);
  }
  // With the feature unavailable the store button goes, and the use button moves up into its
  // place.
  standIn({ funcopenManager: { sysAvailable: () => false } });
  expect(buttonsOf(show(itemOf(2), true))).toEqual(["熔炼 90,29", "使用 356,29"]);
});

test("how long an item lasts", () => {
  const left = (id: number, seconds: number): string => show(itemOf(id, { endtime: 1_000_000 + seconds })).labTime.text;
  // Smaller units are dropped: 2 days, 5 hours and a minute lose the minute, and 3 hours 40
  // minutes read as 3 hours. A time in the past reads as expired.
  expect([left(3, 2 * 86_400 + 5 * 3600 + 60), left(4, 3 * 3600 + 2400), left(3, -5)]).toEqual([
    "2天5小时",
    "3小时",
    "已过期",
  ]);
  const { boxTime, imgLimit, labTime } = show(itemOf(1));
  expect([boxTime.visible, imgLimit.visible, labTime.visible]).toEqual([false, false, false]);
});

test("hidden blocks take no room, and the order stays that of the scene", () => {
  const blocks = ({ boxItem, boxTime, boxGetWay, boxUse }: daojutipsUI): Container[] =>
    [boxItem, boxTime, boxGetWay, boxUse].filter(({ visible }) => visible);
  // The full item comes again after the bare one, to show that hidden blocks return to their
  // places.
  for (const [item, count] of [
    [itemOf(2), 3],
    [itemOf(1), 1],
    [itemOf(2), 3],
  ] as const) {
    const ui = show(item, true);
    const shown = blocks(ui);
    // Each block must start where the one above it ends; the panel then adds 30 below the last.
    let bottom = 0;
    for (const block of shown) {
      expect(block.y).toBe(bottom);
      bottom += block.height;
    }
    expect([shown.length, ui.height]).toEqual([count, bottom + 30]);
    expect(keepChatFrom.mock.lastCall).toEqual([ui]);
    tap(ui.btnClose);
    pass(200);
    expect(ui.onStage).toBe(false);
  }
});

// Storing sends "3.8" and taking out "3.29", both with the same list of items; `vaultType` 1 is
// what turns the button round.
test("a single item is stored at once, of several the player chooses how many", () => {
  tap(show(itemOf(2)).btnVault);
  pass(200);
  tap(show(itemOf(2, { vaultType: 1 })).btnVault);
  pass(200);
  const items = [{ i64id: 77, itemnum: 1 }];
  expect(takeRequests()).toEqual([
    ["3.8", { items }],
    ["3.29", { items }],
  ]);
  // With two in the stack the tap opens VaultTips instead, and no request is sent.
  tap(show(itemOf(2, { dwCount: 2 })).btnVault);
  pass(200);
  tap(show(itemOf(2)).btnGetWay);
  pass(200);
  expect([opened.mock.calls, takeRequests()]).toEqual([[["VaultTips"], ["GetWayTip", 2]], []]);
});

test("each kind of item opens its own tip", () => {
  const openTips = vi.spyOn(ItemTips.getIns(), "openTips").mockImplementation((_item, _at, canOper) => {
    opened("ItemTips", canOper);
  });
  // `undefined` as the last entry means that no tip opens at all. The last three cases show that
  // the batch panel needs both leave to operate and more than one item.
  const cases: [item: ItemInfo, canOper: boolean, tip: unknown[] | undefined][] = [
    [itemOf(7), false, ["ItemTips", false]],
    [itemOf(6), true, ["EquipTip", "openTips", true, true]],
    [itemOf(8), true, undefined],
    // its feature isn't built yet
    [itemOf(9), true, ["ItemTips", true]],
    [itemOf(10), false, ["SZTips", "open", undefined, false, false, true]],
    [itemOf(11), false, ["GemTips", "open", undefined, true, false, true]],
    [itemOf(1, { isRune: true, tpl: { isExp: 0 } }), false, ["RuneTips", "open"]],
    [itemOf(1, { isRune: true, tpl: { isExp: 1 } }), false, ["ItemTips", false]],
    [itemOf(5, { dwCount: 5 }), true, ["ItemBatchUsePanel", "batchUse"]],
    [itemOf(5, { dwCount: 5 }), false, ["ItemTips", false]],
    [itemOf(5), true, ["ItemTips", true]],
  ];
  for (const [item, canOper, tip] of cases) {
    // Cleared for each case, so that a tip opened earlier can't pass for this one's.
    opened.mockClear();
    SItemTips.showTips(item, canOper);
    expect(opened.mock.calls).toEqual(tip ? [tip] : []);
  }
  // Gives the shared instance its real method back.
  openTips.mockRestore();
});
