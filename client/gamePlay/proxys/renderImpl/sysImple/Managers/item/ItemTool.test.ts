/*
 * Checks the item helpers against small tables that are loaded once: how texts and rewards become
 * item records, when an item may be used, how its attributes add up, and where a use leads. The
 * tables stay the same throughout, while the player's data is made anew before each test, with the
 * server's clock at 1000 and the level at 10. The expected values follow from those two numbers
 * and the table rows.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { world } from "#client/game/acg/logic/world";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { Data } from "#client/gamePlay/proxys/logicImpl/Data";
import { Logger } from "#client/vudra/tools/log/Logger";
import { giveTables, table } from "#test/kit/tables";
import { GameAction } from "../Others/GameAction";
import { GetItemTpl } from "../Others/tpl/GetItemTpl";
import type { ItemInfo } from "./ItemInfo";
import { ItemOper } from "./ItemOper";
import { ItemTool, type Reward } from "./ItemTool";
import { ItemType } from "./ItemType";

beforeAll(() => {
  Logger.getMe().level = "OFF";
  TplBase.registerTpl("mydb_huoqutujing_tbl", GetItemTpl);
  // 1001 has no level, expiry or feature; 1002 needs level 20, can expire and leads to action 2;
  // 1003 is equipment that asks for 2 rebirths.
  giveTables(
    table(
      "mydb_item_base_tbl_utf8",
      "物品编号 类型 等级需求 限时时间 是否弹出对应面板 获取途径",
      "1001 2 0 0 1 3_999_5",
      "1002 2 20 60 2 0",
      "1003 1 0 0 0 0",
    ),
    table("mydb_item_equip_tbl", "物品编号 装备部位 转生需求", "1003 0 2"),
    table("mydb_huoqutujing_tbl", "行为id 获取途径 功能id 是否可跳转", "3 快速战斗 0 1", "5 转盘 45 1"),
  );
});

// Fresh data keeps a level that one test raises from reaching the next.
beforeEach(() => {
  world.data = new Data();
  world.data.srvSysSec = 1000;
  world.data.wealth.sv(6, 10);
});

const brief = (items: ItemInfo[]) => items.map(({ dwBaseId, dwCount }) => [dwBaseId, dwCount]);

test("lists of items are read from table texts", () => {
  for (const nothing of ["", "0", "0_0", undefined]) expect(ItemTool.splitAsItems(nothing)).toEqual([]);
  // Only the first two numbers of an entry become id and count; the 3 of the second survives in
  // `tplArgs` alone.
  const items = ItemTool.splitAsItems("1001_5|1002_1_3", "|", "_", undefined, { got: true });
  expect(brief(items)).toEqual([
    [1001, 5],
    [1002, 1],
  ]);
  expect(items[1]).toMatchObject({ tplArgs: [1002, 1, 3], got: true, baseInfo: { type: 2 } });
  // With an empty inner separator the whole entry is the id, and the count falls back to 1.
  expect(brief(ItemTool.splitAsItems("1001|1002", "|", ""))).toEqual([
    [1001, 1],
    [1002, 1],
  ]);
  const add = (id: number, count: number): number => id + count;
  // The tables have neither 77 nor 78: with a factory a list is not looked up, so 77 + 1 and 78 +
  // 2 come out.
  expect(ItemTool.splitAsItems("77_1|78_2", "|", "_", add)).toEqual([78, 80]);
  expect(ItemTool.splitAsItem("1001_9", "_", add)).toBe(1010);
  // with a factory, too, a single entry names an item that there is
  for (const read of [() => ItemTool.splitAsItem("77_1", "_", add), () => ItemTool.splitAsItems("77_1")])
    expect(read).toThrow("77");
});

test("rewards become items in their own list, or in a new one", () => {
  const rewards: Reward[] = [{ itemid: 1001, itemcount: 3, mark: 2 }];
  // The copy has to come first, since the call without `copy` replaces the raw rewards in the list
  // by items.
  const copy = ItemTool.srv2Client(rewards, true);
  expect(rewards).toEqual([{ itemid: 1001, itemcount: 3, mark: 2 }]);
  expect(ItemTool.srv2Client(rewards)).toEqual(copy);
  expect(rewards).toEqual(copy);
  expect(copy[0]).toMatchObject({ dwBaseId: 1001, dwCount: 3, mark: 2, baseInfo: { id: 1001 } });
});

test("an item is usable at its level and until its last second", () => {
  const [plain, limited] = ItemTool.splitAsItems("1001_1|1002_1");
  const expiring = (endtime?: number) => ({ ...limited, endtime });
  // The clock stands at 1000, so an end at 1000 has already passed, 1001 leaves one second, and no
  // end means no expiry.
  expect([999, 1000, 1001, undefined].map(end => ItemTool.expired(expiring(end)))).toEqual([true, true, false, false]);
  // The row of 1001 has no expiry time, so even an end long past is ignored.
  expect(ItemTool.expired({ ...plain, endtime: 1 })).toBe(false);
  // The second item has time left until 2000 but fails on its level, 20 against 10.
  expect([plain, expiring(2000)].map(ItemTool.available)).toEqual([true, false]);
  world.data.wealth.sv(6, 20);
  expect([expiring(2000), expiring(999)].map(ItemTool.available)).toEqual([true, false]);
  expect(ItemTool.getLevStr(limited)).toBe("20级");
  expect(ItemTool.getLevStr(ItemTool.splitAsItem("1003_1"))).toBe("2转");
});

test("ways that the table lacks are left out", () => {
  const [item, other] = ItemTool.splitAsItems("1001_1|1002_1");
  // 1001 names the ways 3, 999 and 5; 999 has no row and drops out, and the order stays.
  expect(ItemTool.getAccessList(item).map(({ id }) => id)).toEqual([3, 5]);
  expect(ItemTool.getAccessList(other)).toEqual([]);
});

test("affixes raise all attributes but defence", () => {
  const equipInfo = { index: 0, DC: 10, AC: 20, accurate: 5 } as never;
  const item = { ...ItemTool.splitAsItem("1003_1"), equipInfo, arAffix: [2, 3, 2, 7], arAffixAttr: [1, 2, 3, 4] };
  // Affixes pair with values by position, so attribute 2 gains 1 + 3 and reaches 14. Defence stays
  // 20 despite its affix of 2, 7 has no base column and shows the affix alone, and 1 has neither.
  expect([2, 3, 10, 7, 1].map(id => ItemTool.getAttr(item, id))).toEqual([14, 20, 5, 4, 0]);
  expect([ItemTool.getBaseAttrD(item), ItemTool.getAffixAttrD(item)]).toEqual([
    { 2: 10, 3: 20 },
    { 2: 4, 3: 2, 7: 4 },
  ]);
  // Slot 0 accepts any equipment; other slots count from 1, so index 0 matches slot 1.
  expect([0, 1, 2].map(slot => ItemType.isEquip(item, slot))).toEqual([true, true, false]);
});

test("an item opens its feature, or the server is asked to use it", () => {
  const handleUICommand = vi.fn();
  const doAction = vi.spyOn(GameAction, "doAction").mockReturnValue(true);
  ACGRender.logicLeader = { handleUICommand } as never;
  const [used, jumping, worn] = ItemTool.splitAsItems("1001_1|1002_1|1003_1").map(item => ({ ...item, i64Id: 9 }));
  ItemOper.useItem(used, { index: 4 });
  ItemOper.useItem(jumping);
  ItemOper.useItem(worn);
  ItemOper.useItem(undefined);
  expect(doAction.mock.calls).toEqual([[2, jumping]]);
  // Only equipment sends its slot as `index`; without an option `opIndex` is 0.
  expect(handleUICommand.mock.calls).toEqual([
    ["logicItemUseReq", { i64Id: 9, opIndex: 4 }],
    ["logicItemUseReq", { i64Id: 9, opIndex: 0, index: 0 }],
  ]);
});
