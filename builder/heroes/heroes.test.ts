/*
 * Builds the hero tables once, when the module loads, and checks what must hold between their
 * rows: level caps against star tasks, swaps against stars, skills against forms, skins against
 * items. The tests share these tables and only read them, so their order does not matter. One test
 * stands apart and feeds a faulty row to the sheet reader, with a list of mistakes of its own.
 */
import { expect, test } from "vitest";
import { readPairs } from "#client/game/resource/format/lists";
import type { ContentError } from "../Step";
import { Entry } from "./Entry";
import { readLook } from "./families";
import { heroTables } from "./step";
import type { Cells } from "./tableText";

const errors: ContentError[] = [];
const tables = heroTables(errors);
const rowsOf = (name: string): readonly Cells[] => tables[name];
/**
 * A wrong heading does not throw here: it gives NaN, and the text "undefined" in the helper below.
 */
const number = (row: Cells, heading: string): number => Number(row[heading]);
const text = (row: Cells, heading: string): string => String(row[heading]);

const forms = rowsOf("mydb_cardobj_tbl");
const tasks = new Map(rowsOf("mydb_shengxingrenwu_tbl").map(row => [text(row, "任务ID"), row]));
/**
 * Keys of the map are texts, so the number from the pair is turned into one before the lookup.
 */
const tasksOf = (row: Cells): Cells[] => readPairs(text(row, "挂接升星任务")).map(({ type }) => tasks.get(`${type}`)!);

/** The highest level that a hero of this star can have without star tasks, as the client finds it. */
function levelCap(star: number): number {
  const ranks = rowsOf("mydb_yingxiongjinjie_tbl").filter(row => number(row, "进阶所需星数") === star);
  // Stars above the last rank's match no row, and the 6 then stands in for the rank; with a match
  // the 0 changes nothing.
  const rank = Math.max(...ranks.map(row => number(row, "英雄阶数")), ranks.length ? 0 : 6);
  const reached = rowsOf("mydb_yingxiongshengji_tbl").filter(
    row => number(row, "升级所需阶数") === rank && number(row, "升级所需星级") <= star,
  );
  // Star 7 keeps rank 6 and reaches level 160, since level 161 asks for star 8.
  return Math.max(0, ...reached.map(row => number(row, "英雄等级")));
}

test("the sheets are understood, and every camp has at least six heroes of all jobs", () => {
  expect(errors).toEqual([]);
  for (let camp = 0; camp < 7; camp++) {
    const own = forms.filter(row => row.阵营 === camp);
    // A hero has a row for each of his stars, so identities are counted instead of rows.
    expect(new Set(own.map(row => row.英雄标识)).size).toBeGreaterThanOrEqual(6);
    expect(new Set(own.map(row => row.职业)).size).toBe(4);
  }
});

test("what nobody can draw is told with its place", () => {
  const mistakes: ContentError[] = [];
  const look = "old|hair:spkes|cloth:#ee5233";
  const row = { cells: ["105", "swrod", "", look], file: "families.csv", line: 6, columns: [1, 5, 11, 12] };
  const entry = new Entry(["id", "weapon", "icon", "look"], row, mistakes);
  // An empty icon cell is no mistake, which is why only two messages are expected below.
  expect([entry.thing("weapon"), entry.icon]).toEqual(["swrod", undefined]);
  // The unknown hair is left out, while the good parts of the same cell are kept.
  expect(readLook(entry, {})).toEqual({ old: true, cloth: "#ee5233" });
  expect(mistakes.map(({ message }) => message)).toEqual([
    expect.stringMatching(/^families\.csv:6:5: nobody knows "swrod"; there are sword、/),
    expect.stringMatching(/^families\.csv:6:12: nobody knows "spkes"; there are fringe, /),
  ]);
});

test("each star lifts the level cap, by as much as the tasks before it open", () => {
  // The star stands on both sides only so that a failure tells which one broke.
  for (let star = 1; star < 17; star++) expect([star, levelCap(star + 1)]).toEqual([star, levelCap(star) + 20]);
  for (const row of rowsOf("mydb_yingxiongshengxing_tbl").filter(one => one.挂接升星任务)) {
    const star = number(forms.find(form => form.英雄ID === row.英雄ID)!, "星级");
    const levels = tasksOf(row).map(task => number(task, "英雄等级上限"));
    expect(levels).toHaveLength(star < 13 ? 4 : 9);
    // The tasks together open exactly the gap between two caps: star 9 ends at level 200, star 10
    // at 220.
    expect(levels.reduce((sum, more) => sum + more, 0)).toBe(20);
    // those levels ask for the next star, unless tasks open them
    const next = rowsOf("mydb_yingxiongshengji_tbl")[levelCap(star)];
    // Rows start with level 1 at index 0, so the cap as an index finds the first level beyond it:
    // index 200 is level 201, which asks for star 10.
    expect([next.升级所需星级, next.是否挂接任务]).toEqual([star + 1, 1]);
  }
});

test("who can be swapped is found with five stars, and others never come so far", () => {
  const lowest = Math.min(...rowsOf("mydb_zhihuan_tbl").map(row => number(row, "星级")));
  for (const id of new Set(forms.map(row => row.英雄标识))) {
    const family = forms.filter(row => row.英雄标识 === id);
    // Sorting changes the array in place, but filter has made a new one, so the shared forms keep
    // their order.
    const [first] = family.sort((a, b) => number(a, "英雄ID") - number(b, "英雄ID"));
    const last = Math.max(...family.map(row => number(row, "星级")));
    expect(last < lowest || first.星级 === 5, text(first, "英雄名称")).toBe(true);
  }
});

test("heroes cost gold and hero experience, and no other currency", () => {
  const costs = {
    mydb_yingxiongshengji_tbl: ["升级消耗资源", "消耗总计"],
    mydb_yingxiongjinjie_tbl: ["升级消耗阅历", "消耗阅历总计"],
    mydb_juexue_tbl: ["重置消耗资源"],
    mydb_zhenfashengji_tbl: ["消耗资源"],
  };
  const used = Object.entries(costs).flatMap(([table, headings]) =>
    rowsOf(table).flatMap(row => headings.flatMap(heading => readPairs(text(row, heading)).map(({ type }) => type))),
  );
  expect([...new Set(used)].sort()).toEqual([1, 8]);
  // Level 1 costs nothing and still names both currencies, as 1_0|8_0.
  for (const row of rowsOf("mydb_yingxiongshengji_tbl"))
    expect(readPairs(text(row, "升级消耗资源")).map(({ type }) => type)).toEqual([1, 8]);
});

test("stars make skills better, and every level of a skill is written down", () => {
  const known = new Set(rowsOf("mydb_skillinfo_tbl").map(row => `${row.技能id}_${row.技能等级}`));
  const levelsOf = (row: Cells): number[][] =>
    text(row, "挂接技能")
      .split("|")
      .map(skill => skill.split("_").map(Number));
  for (const row of forms) {
    for (const [id, level] of levelsOf(row)) expect(known).toContain(`${id}_${level}`);
    const before = forms.find(form => form.英雄ID === row.低星英雄ID);
    if (!before) continue;
    // Skills are compared by their place in the list, so both forms must name them in the same
    // order. Levels 1, 1, 2 that become 1, 2, 2 gain 0, 1, 0.
    const gained = levelsOf(row).map(([, level], index) => level - levelsOf(before)[index][1]);
    const star = `${text(row, "英雄名称")} gets his star ${text(row, "星级")}`;
    expect(
      gained.every(more => more === 0 || more === 1),
      star,
    ).toBe(true);
    expect(gained, star).toContain(1);
  }
});

test("no skin has the number of an item, whose picture it would take", () => {
  const items = new Set(rowsOf("mydb_item_base_tbl_utf8").map(row => text(row, "物品编号")));
  // Without a number known to be there, an empty set would let the next check pass for any skin.
  expect(items.has("206051")).toBe(true);
  expect(rowsOf("mydb_fashion_tbl").filter(row => items.has(text(row, "展示模型")))).toEqual([]);
});
