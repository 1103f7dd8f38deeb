/*
 * Runs the table lookups, and the types built on them, against tables that are really parsed
 * instead of stubbed. One setup packs small tables, compresses them and hands them to the parser,
 * and the tests share the result. The ids tie the tables together: an item's id finds its
 * equipment, fragment or chip rows, and columns of its own row point on to a card or a fate.
 * Changing one cell can therefore shift expectations in several tests.
 */
import { deflateSync } from "node:zlib";
import { beforeAll, expect, test, vi } from "vitest";
import { writePack } from "#client/game/resource/format/pack";
import { int, rowsBy, rowsOf, shortName, text } from "#client/game/resource/pattern/resource/templates/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { TplParser } from "#client/game/resource/pattern/resource/templates/TplParser";
import { Logger } from "#client/vudra/tools/log/Logger";
import type { ItemRecord } from "./containers/Item";
import { ItemCus } from "./itemNotice/ItemCus";
import { QueryTools } from "./QueryTools";
import { CretType } from "./types/CretType";
import { NewWealthType } from "./types/NewWealthType";
import { WealthType } from "./types/WealthType";

/** A table from lines of cells parted by blanks; the first holds the headings. */
const table = (name: string, headings: string, ...lines: string[]) => ({
  name,
  headings: headings.split(" "),
  records: lines.map(line => line.split(" ")),
});

beforeAll(() => {
  // A table read through this class gives numeric ids and keeps a row for each level of an id,
  // unlike mydb_superweapon_tbl, whose cells are expected as text below.
  const Levels = class extends rowsBy("lv", { id: int("id"), lv: int("lv") }) {};
  for (const name of [
    "mydb_superweaponqianghua_tbl",
    "mydb_yunshi_tbl",
    "mydb_gudongshengji_tbl",
    "mydb_skillinfo_tbl",
  ])
    TplBase.registerTpl(name, Levels);
  TplBase.registerTpl(
    "mydb_cardobj_tbl",
    class extends rowsOf({ id: int("id"), name: shortName("name"), sceneModel: text("model") }) {},
  );
  TplParser.getIns().parse(
    deflateSync(
      writePack([
        table(
          "mydb_item_base_tbl_utf8",
          "物品编号 物品名称_su8 类型 对应运势 卡片id",
          "1 剑_1 1 0 0",
          "2 神器 1 0 0",
          "3 碎片 19 0 20",
          "4 古董 10 0 0",
          "5 运 4 8 0",
          "6 运 4 0 0",
          "701001 金币 4 0 0",
        ),
        table("mydb_item_equip_tbl", "物品编号 装备部位", "1 0", "2 7"),
        table("mydb_superweapon_tbl", "id name", "2 轩辕"),
        table("mydb_superweaponqianghua_tbl", "id lv", "2 0", "2 3"),
        table("mydb_suipian_tbl", "id num", "3 50"),
        table("mydb_gudongshuxing_tbl", "id attr", "4 9"),
        table("mydb_gudongshengji_tbl", "id lv", "4 0", "4 2"),
        table("mydb_yunshi_tbl", "id lv", "8 1", "8 2", "6 1"),
        table("mydb_baoshishuxing_tbl", "id lev", "33 2"),
        table("mydb_skillinfo_tbl", "id lv", "15 2"),
        table("mydb_cardobj_tbl", "id name model", "20 厨神_a m20"),
        table("mydb_monster_tbl", "怪物ID 战斗模型", "1000000 m1"),
      ])._byteView_,
    ),
  );
});

test("an item gets the rows that its type has", () => {
  const fatal = vi.spyOn(Logger.prototype, "fatal");
  const read = (item: ItemRecord) => QueryTools.readItemTemplate(item);
  const sword = read({ dwBaseId: 1 });
  // The sword's slot 0 lies outside the artifact slots 6 to 9, so no artifact row is sought. Its
  // fate column is 0 and the fate table has no id 1, so the fate stays empty too.
  expect([sword.baseInfo.name, sword.templateInfo === sword.baseInfo, sword.equipInfo?.index]).toEqual(["剑", true, 0]);
  expect([sword.szTpl, sword.fateTpl]).toEqual([undefined, undefined]);
  // Item 2 sits in slot 7, so swhislev picks among the level rows of its id; level 0 is a real
  // row, not a missing one.
  expect([read({ dwBaseId: 2, swhislev: 3 }).szTpl, read({ dwBaseId: 2, swhislev: 0 }).szTpl]).toEqual([
    { id: 2, lv: 3 },
    { id: 2, lv: 0 },
  ]);
  expect(read({ dwBaseId: 2 }).szTpl2).toEqual({ id: "2", name: "轩辕" });
  expect(read({ dwBaseId: 3 }).fragTpl).toEqual({ id: "3", num: "50" });
  expect(read({ dwBaseId: 4 })).toMatchObject({ chipTpl: { attr: "9" }, chipTpl2: { lv: 0 } });
  // Here chipInfo.level picks the row; the record above has no chipInfo and falls back to level 0.
  expect(read({ dwBaseId: 4, chipInfo: { level: 2 } }).chipTpl2).toEqual({ id: 4, lv: 2 });
  // Item 5 names fate 8 in its own row. Item 6 has 0 there and falls back to its own id, which the
  // fate table knows. Both take level 1, though fate 8 has a level 2 as well.
  expect([read({ dwBaseId: 5 }).fateTpl, read({ dwBaseId: 6 }).fateTpl]).toEqual([
    { id: 8, lv: 1 },
    { id: 6, lv: 1 },
  ]);
  // Rows that may be missing are sought with findTpl, which checks for the id first; using getTpl
  // for them would log and fail here.
  expect(fatal, "nothing was looked up in vain").not.toHaveBeenCalled();
  // Muted only after the check above, because the item lookup of 404 goes through getTpl, which
  // logs a missing id.
  fatal.mockImplementation(() => {});
  vi.spyOn(Logger.prototype, "info").mockImplementation(() => {});
  expect(() => read({ dwBaseId: 404 })).toThrow("物品表中找不到id:404的物品。");
});

test("heroes and monsters share one numbering", () => {
  // This pins the boundary: 1000000 already counts as a monster, one less does not.
  expect([CretType.isMonster(999999), CretType.isMonster(1000000)]).toEqual([false, true]);
  expect([CretType.getTpl(20)?.sceneModel, CretType.getTpl(1000000)?.sceneModel]).toEqual(["m20", "m1"]);
  // Item 3 is the fragment whose card column holds 20, so both ids lead to the same name.
  expect([CretType.getCardTpl(20)?.name, CretType.getCardTpl(3)?.name]).toEqual(["厨神", "厨神"]);
  const skill = { dwBaseId: 15, dwLevel: 2 };
  QueryTools.readSkillTemplate(skill);
  expect(skill).toMatchObject({ baseInfo: { lv: 2 }, templateInfo: { lv: 2 } });
});

test("the server's items become the client's", () => {
  const item = new ItemCus().customizeBody({
    i64ItemID: 9,
    dwBaseID: 1,
    btIndex: 4,
    gemstoneID: 33,
    nparm: 0,
  } as netData.stItem);
  expect(item).toMatchObject({
    i64Id: 9,
    dwBaseId: 1,
    mark: -100,
    szSkill2: 0,
    gemTpl: { lev: "2" },
    Location: { btIndex: 4 },
  });
  // The gem table has a row for 33 but none for 5, so the id is kept without a template.
  const other = new ItemCus().customizeBody({ gemstoneID: 5 } as netData.stItem);
  expect([other.gemTpl, other.gemstoneID, other.param1]).toEqual([undefined, 5, 5]);
});

test("currencies have a type in the wallet, an item and a name", () => {
  expect([1, 2, 6, 4].map(resType => WealthType.getTypeByBaseInfo(resType))).toEqual([3, 5, 37, -1]);
  expect([3, 21, 12].map(type => WealthType.getCurrencyID(type))).toEqual([701001, 701017, 12]);
  // Server type 1 is wallet type 3, whose currency item 701001 carries this name in the packed
  // item table. Type 4 has no wallet type and gets the fallback text.
  expect([1, 4].map(resType => WealthType.getCurNameBySrvType(resType))).toEqual(["金币", "未处理货币"]);
  expect([13, 10, 15].map(kind => NewWealthType.getWealth(kind))).toEqual([20, -1, undefined]);
  expect([1, 4, 5].map(kind => NewWealthType.getCurrencyId(kind))).toEqual([701001, 701003, 0]);
});
