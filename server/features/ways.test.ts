import { join } from "node:path";
import { expect, test } from "vitest";
import type { PackTable } from "#client/game/resource/format/PackTable";
import { root } from "../settings";
import { Tables } from "../world/tables";

// Whoever lacks something is led to a place that gives it.

/** What the places behind the ways give. Some of it lies in boxes. */
const places: Readonly<Record<number, readonly string[]>> = {
  2: ["mydb_server_huntThings", "mydb_eleprize_tbl"],
  5: ["mydb_zhuanpanwupin_tbl"],
  6: ["mydb_jingjichangjiangli_tbl", "mydb_jingjichangzhoujiangli_tbl"],
  7: ["mydb_shilianzhitajiangli_tbl", "mydb_shilianzhitamubiao_tbl"],
  8: ["mydb_richangfuben_tbl_utf8"],
  24: ["mydb_recharge_tbl"],
  26: ["mydb_ShopMall_tbl"],
  35: ["mydb_shenmishangdian_tbl"],
  47: ["mydb_Expedition_tbl", "mydb_server_expedition", "mydb_shenmishangdian_tbl"],
  50: ["mydb_meirimubiao_tbl", "mydb_meirijiangli_tbl", "mydb_chengjiu_tbl"],
  56: ["mydb_yingxiongxianji_tbl"],
  108: ["mydb_meirijingxuan_tbl", "mydb_meirijingxuanshop_tbl"],
  112: ["mydb_xiangoushop_tbl"],
};
const boxes = ["mydb_server_itemGains", "mydb_OptionsBox_tbl"];
/** Kinds that no table names: currencies have numbers of their own there, and better pieces are made of simple ones. */
const others = /^(货币|铭文|神装)/;

const tables = new Tables(join(root, "build/server/tables"));
const pack = Reflect.get(tables, "pack") as ReadonlyMap<string, PackTable>;

const idsIn = (...cells: readonly string[]): number[] =>
  cells.flatMap(cell => cell.match(/(?<!\d)\d{6}(?!\d)/g) ?? []).map(Number);
const recordsOf = (name: string): readonly (readonly string[])[] => {
  const table = pack.get(name)!;
  return table.keys.flatMap(key => table.records(key));
};

/** What a place gives, with what is in its boxes. */
function givenBy(place: readonly string[]): ReadonlySet<number> {
  const given = new Set(place.flatMap(name => recordsOf(name).flatMap(cells => idsIn(...cells))));
  for (const name of boxes)
    for (const [box, ...content] of recordsOf(name))
      if (given.has(Number(box))) for (const id of idsIn(...content)) given.add(id);
  return given;
}

test("each way to an item leads to a place that gives it", () => {
  const given = new Map(Object.entries(places).map(([way, place]) => [way, givenBy(place)]));
  const items = tables.get("mydb_item_base_tbl_utf8").rows.filter(row => !others.test(row.text("道具类型说明")));
  const wrong = items.flatMap(row => {
    const ways = row.text("获取途径").split("_");
    const astray = ways.filter(way => given.get(way)?.has(row.number("物品编号")) === false);
    return astray.length ? `${row.text("物品名称_su8")}: ${astray}` : [];
  });
  expect(items.length).toBeGreaterThan(100);
  expect(wrong).toEqual([]);
});
