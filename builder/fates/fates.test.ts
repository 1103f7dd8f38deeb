/*
 * Checks the tables that fateTables makes from the real sheets, so a careless change to a sheet
 * fails here as well as one to the code. The tables are built once, while the file loads, and all
 * tests read the same rows.
 */
import { expect, test } from "vitest";
import { readPairs } from "#client/game/resource/format/lists";
import { attributePower } from "#client/gamePlay/rules/combatPower";
import type { ContentError } from "../Step";
import { fateTables } from "./step";

const errors: ContentError[] = [];
const { mydb_yunshi_tbl: levels, mydb_item_base_tbl_utf8: items, mydb_ronghe_tbl: recipes } = fateTables(errors);
const number = (row: (typeof levels)[number], heading: string): number => Number(row[heading]);

test("the sheets are understood, and every fate has an item of its own", () => {
  expect(errors).toEqual([]);
  const fates = new Set(levels.map(row => row.运势id));
  expect(new Set(items.map(row => row.物品编号))).toEqual(fates);
  expect(items).toHaveLength(fates.size);
});

test("no sum of experience hits a threshold, and none of a fate's levels is for nothing", () => {
  for (const row of levels) {
    expect(number(row, "基础经验") % 10).toBe(0);
    if (number(row, "等级") === 1) continue;
    expect(number(row, "升级经验") % 10).toBe(5);
    // Within a fate the index grows by one with each level, so this is the level below.
    const before = levels.find(one => one.索引 === number(row, "索引") - 1)!;
    expect(number(row, "升级经验")).toBeGreaterThan(number(before, "升级经验"));
  }
});

test("fates of a quality weigh the same, whatever they give", () => {
  const powerOf = (row: (typeof levels)[number]): number =>
    attributePower(readPairs(String(row.属性))) + number(row, "额外战力");
  // Fodder has a first level only and so drops out here.
  const best = levels.filter(row => number(row, "等级") === 10);
  for (const quality of [0, 1, 2, 3, 4]) {
    const own = best.filter(row => items.find(item => item.物品编号 === row.运势id)!.道具品质 === quality);
    // A quality without fates fails too, as its set is empty.
    expect(new Set(own.map(powerOf)).size, `quality ${quality}`).toBe(1);
  }
});

test("each pattern takes two stars, and no two patterns the same", () => {
  // Sorting makes the same two stars equal in either order.
  const parts = recipes.map(row => [row.材料运势1, row.材料运势2].sort().join());
  expect(new Set(parts).size).toBe(recipes.length);
  expect(recipes.every(row => row.材料运势1 !== row.材料运势2)).toBe(true);
});
