/*
 * Fails when the displayed text of an attribute stays the same from one level to the next, even if
 * its stored value grew. Stones form a single run of levels, while fates and gems are compared
 * within each kind.
 */
import { expect, test } from "vitest";
import { readPairs } from "#client/game/resource/format/lists";
import { AttrType } from "#sys/Managers/attr/AttrType";
import { fateTables } from "../fates/step";
import { gemTables } from "../gems/step";
import { stoneTables } from "../stones/step";
import type { Cells } from "./tableText";

/** Levels whose attributes read the same as those of the level before. */
function standing(levels: readonly Cells[], heading: string): string[] {
  const texts = levels.map(row =>
    readPairs(String(row[heading])).map(({ type, value }) => AttrType.toStr(type, value)),
  );
  // The slice drops the first level, so index 0 here is the second level and texts[0] the one
  // before it. Attributes are matched by place.
  return texts.slice(1).flatMap((now, level) => now.filter((text, place) => text === texts[level][place]));
}

/** The levels of each kind, in their order. */
const kindsOf = (rows: readonly Cells[], kindOf: (row: Cells) => unknown): Cells[][] =>
  [...new Set(rows.map(kindOf))].map(kind => rows.filter(row => kindOf(row) === kind));

test("each level of stones, fates and gems shows a gain in each attribute", () => {
  const { mydb_fuwendengji_tbl: stones } = stoneTables([]);
  const fates = kindsOf(fateTables([]).mydb_yunshi_tbl, row => row.运势id);
  // Ids 1201 and 1202 both give 12, so they are one kind.
  const gems = kindsOf(gemTables([]).mydb_baoshishuxing_tbl, row => Math.floor(Number(row.宝石ID) / 100));
  // Without rows, the next check would pass on an empty list.
  expect(stones).toHaveLength(50);
  expect(standing(stones, "增加属性")).toEqual([]);
  for (const levels of fates) expect(standing(levels, "基础属性")).toEqual([]);
  for (const levels of gems) expect(standing(levels, "属性")).toEqual([]);
});
