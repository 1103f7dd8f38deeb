/*
 * Checks the gem and item tables that gemTables makes from the real sheet: ids, the levels of each
 * line, the ways to grow and the prices. The rows are built once, while the file loads, and shared
 * by all tests.
 */
import { expect, test } from "vitest";
import type { ContentError } from "../Step";
import { gemTables } from "./step";

const errors: ContentError[] = [];
const { mydb_baoshishuxing_tbl: gems, mydb_item_base_tbl_utf8: items } = gemTables(errors);
type Row = (typeof gems)[number];
const number = (row: Row, heading: string): number => Number(row[heading]);
const find = (id: number): Row | undefined => gems.find(row => row.宝石ID === id);
/**
 * The id just before a line's first gem, so that adding a level gives the id of that level's gem.
 */
const lines = gems.filter(row => row.宝石等级 === 1).map(row => number(row, "宝石ID") - 1);

test("the sheet is understood, and a gem has the id of its item", () => {
  expect(errors).toEqual([]);
  // Compares the order too: each item stands at the same place as its gem.
  expect(items.map(row => [row.物品编号, row.宝石ID])).toEqual(gems.map(row => [row.道具ID, row.宝石ID]));
});

test("the levels of a line follow each other, all up to the tenth, where it can be refined", () => {
  expect(lines).toHaveLength(8);
  for (const line of lines) {
    const levels = Array.from({ length: 10 }, (_, index) => find(line + index + 1)!);
    expect(levels.map(row => row.宝石等级)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
    expect(levels.map(row => row.是否满级)).toEqual([0, 0, 0, 0, 0, 0, 0, 0, 0, 1]);
    expect(levels.filter(row => row.特殊属性 !== "0")).toEqual([levels[9]]);
    expect(find(number(levels[9], "神炼后宝石ID"))).toMatchObject({ 是否神炼宝石: 1, 重铸返还宝石: `${line + 10}_1` });
  }
});

test("every gem but the last ones grows in one way, for a price, and with its own kind", () => {
  for (const row of gems.filter(one => !one.是否满级)) {
    // Exactly one of the two holds: a gem has a next gem to preview, or it can break through.
    expect(Boolean(row.升级预览宝石ID)).toBe(!row.是否可突破);
    expect(row.升级消耗资源).toMatch(/^1_\d+$/);
    expect(String(row.升级消耗宝石).split("|")).toContain(String(row.宝石ID));
  }
});

test("what is merged at once belongs to one piece of equipment, and costs the same", () => {
  const seen = new Map<unknown, unknown>();
  for (const row of gems.filter(one => one.一键合成宝石类型)) {
    for (const [key, value] of [
      [`kind ${row.一键合成宝石类型}`, row.装备部位],
      [`price ${row.一键合成宝石类型} ${row.宝石等级}`, row.升级消耗资源],
    ]) {
      // The first row with a key is compared with itself and sets the value that later rows have
      // to match.
      expect(seen.get(key) ?? value).toBe(value);
      seen.set(key, value);
    }
  }
});
