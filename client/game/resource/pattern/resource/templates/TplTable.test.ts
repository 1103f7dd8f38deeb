/*
 * Checks the way from a packed table to typed rows: packs go into the static store, and TplTable
 * reads them back through the registered row classes. Store, row cache and registrations outlive a
 * single test, so each test uses table names of its own.
 */
import { deflateSync } from "node:zlib";
import { beforeAll, expect, test, vi } from "vitest";
import { type TableSource, writePack } from "#client/game/resource/format/pack";
import { Logger } from "#client/vudra/tools/log/Logger";
import { giveTables, parseTables, table } from "#test/kit/tables";
import { int, rowsOf, text } from "./columns";
import { TplBase } from "./TplBase";
import { TplParser } from "./TplParser";
import { TplTable } from "./TplTable";

/**
 * Spying on the prototype catches the logger whichever instance is used, and keeps the expected
 * messages out of the output.
 */
const quiet = (level: "info" | "error" | "fatal") => vi.spyOn(Logger.prototype, level).mockImplementation(() => {});

beforeAll(() => {
  TplBase.registerTpl(
    "mydb_typed_tbl",
    class extends rowsOf({ id: int("编号"), tag: int("标志"), word: text("字") }) {},
  );
});

test("a table without a row class gives texts by heading, with keys in number order first", () => {
  // Key 2 comes twice, and its last record "f" wins. Only whole numbers up to 4294967294 without
  // leading zeros count as number keys, so "01" and "4294967295" keep their place among the texts.
  giveTables(table("mydb_plain_tbl", "键 值", "10 a", "2 b", "a c", "01 d", "4294967295 e", "2 f"));
  const plain = TplTable.getTbl("mydb_plain_tbl");
  expect(plain.getTplInfo(2)).toEqual({ 键: "2", 值: "f" });
  expect(plain.getTplUnits().map(row => row.键)).toEqual(["2", "10", "a", "01", "4294967295"]);
});

test("rows are made once, filters match loosely, and a new pack replaces what was not read", () => {
  giveTables(table("mydb_typed_tbl", "编号 标志 字", "1 1 x", "2 2 y", "3 1 z"));
  const typed = TplTable.getTbl("mydb_typed_tbl");
  const first = typed.getTplInfo("1");
  expect(first).toEqual({ id: 1, tag: 1, word: "x" });
  // The filter holds the text "1" and the rows the number 1; loose equality lets them match.
  expect(typed.getTplInfo(0, { tag: "1" }, true).list.map(row => row.id)).toEqual([1, 3]);
  // The columns now stand in another order. Record "4 4 9" still gives id 4 and tag 9, because
  // each read looks the places up by heading anew.
  parseTables(table("mydb_typed_tbl", "字 编号 标志", "1 1 9", "4 4 9"));
  // Row 1 was read before, so the cached object stays, although the new pack says tag 9.
  expect(typed.getTplInfo(1)).toBe(first);
  expect(typed.getTplInfo(4)).toEqual({ id: 4, tag: 9, word: "4" });
});

test("cells and keys may point to shared texts, which stand in front", () => {
  const shared = table("mydb_sharedStr_internaltbl", "id 备注 str", "0 长 很长的文字", "7 短 钥匙");
  // A number as a cell is the id of a shared text: 7 becomes 钥匙 and 0 becomes 很长的文字. The first
  // cell is the key, so the row is found under 钥匙.
  const user: TableSource = { name: "mydb_user_tbl", headings: ["a", "b", "c"], records: [[7, 0, "尾"]] };
  expect(() => giveTables(user)).toThrow("before the shared texts");
  giveTables(shared, user);
  // another pack has its own
  parseTables(table("mydb_sharedStr_internaltbl", "id str", "0 别的", "7 别的"));
  // The second pack gives 0 and 7 other texts, yet the row keeps those of the pack it came with.
  expect(TplTable.getTbl("mydb_user_tbl").getTplInfo("钥匙")).toEqual({ a: "钥匙", b: "很长的文字", c: "尾" });
});

test("what is missing is logged and gives nothing; a broken pack throws", () => {
  const [info, error, fatal] = [quiet("info"), quiet("error"), quiet("fatal")];
  expect(TplTable.getTbl("mydb_none_tbl").getTplInfo(1)).toBeUndefined();
  expect(TplTable.getTbl("mydb_none_tbl").getTplUnits()).toEqual([]);
  // Each of the two readers logs its own wording, hence the two different messages.
  expect(fatal.mock.calls.map(([message]) => message)).toEqual([
    "error, mydb_none_tbl template is not exist",
    "mydb_none_tbl  template is not exist!",
  ]);
  giveTables(table("mydb_few_tbl", "id", "1"));
  // A key named like an inherited object property must not turn up as a row.
  expect(TplTable.getTbl("mydb_few_tbl").getTplInfo("constructor")).toBeUndefined();
  expect(fatal).toHaveBeenLastCalledWith("mydb_few_tbl template unit is not exist! id:constructor", expect.anything());
  expect(info).toHaveBeenLastCalledWith("mydb_few_tbl unit is not exist, id:constructor", expect.anything());
  expect(error).not.toHaveBeenCalled();

  // The bytes are cut before they are compressed, so inflating succeeds and the pack reader itself
  // has to notice the missing end, at every possible length.
  const whole = writePack([table("mydb_cut_tbl", "id 字", "1 一", "2 二")])._byteView_;
  for (let length = 1; length < whole.length; length++)
    expect(() => TplParser.getIns().parse(deflateSync(whole.subarray(0, length))), `${length} bytes`).toThrow();
  // Another class for a registered table throws, while the same class may be registered again.
  expect(() => TplBase.registerTpl("mydb_typed_tbl", TplBase)).toThrow("模板表注册重复， 名称：mydb_typed_tbl");
});

test("a role name is a first part and a second one for the role's sex or for both", () => {
  giveTables(table("mydb_playername_tbl_utf8", "字库内容_su8 字库标志", "赵 1", "龙 2", "凤 3", "云 4"));
  // With two equally likely names, 60 draws miss one of them with a chance of 2 to the power of
  // -59, so the sets can be compared exactly.
  const names = (sex: number) =>
    new Set(
      Array.from({ length: 60 }, () => {
        const role = { sex, szName: "" };
        TplParser.getIns().getRandomRoleName(role);
        return role.szName;
      }),
    );
  expect(names(1)).toEqual(new Set(["赵龙", "赵云"]));
  expect(names(0)).toEqual(new Set(["赵凤", "赵云"]));
});

test("rows convert their cells: names are cut, attributes added up, motions kept side by side", () => {
  giveTables(
    table("mydb_item_base_tbl_utf8", "物品编号 物品名称_su8 红点提示等级 等级需求", "5 宝剑_活动 3_100 "),
    table("mydb_item_equip_tbl", "物品编号 属性 神器大图", "5 1_100|1_50|3_7 jian", "6 0 "),
    table("mydb_quanju_tbl", "编号(必填，顺序)|id 值(必填)|value", "380 1.5"),
    table("mydb_texiaocanshu_tbl", "特效编号 特效子名称 周期", "7 idle 800", "7 run 600"),
  );
  const item = TplTable.getTbl("mydb_item_base_tbl_utf8").getTplInfo(5)!;
  // An empty cell read as a number gives NaN, and a text column that the table lacks gives
  // undefined.
  expect([item.name, item.redDotLev, item.reqLev, item.icon]).toEqual(["宝剑", [3, 100], Number.NaN, undefined]);
  const equips = TplTable.getTbl("mydb_item_equip_tbl");
  const [full, bare] = [equips.getTplInfo(5)!, equips.getTplInfo(6)!];
  // Attribute 1 comes twice, and 100 + 50 makes 150, while the list keeps all three entries.
  expect([full.attrDic, full.attrArr.length, full.bigIcon, full.reqClass]).toEqual([
    { 1: 150, 3: 7 },
    3,
    "jian.png",
    0,
  ]);
  expect([bare.attrDic, bare.attrArr]).toEqual([{}, []]);
  expect(TplTable.getTbl("mydb_quanju_tbl").getTplInfo(380)?.value).toBe(1.5);
  // Both records have key 7; each is kept under its sub-name instead of the last one winning.
  const effect = TplTable.getTbl("mydb_texiaocanshu_tbl").getTplInfo(7)!;
  expect([effect.idle.cycleTime, effect.run.cycleTime]).toEqual([800, 600]);
});
