/*
 * Checks column definitions of the hero rules against the game's tables: each table is looked up
 * by name, its headings are compared first, then its rows are read through the same columns and
 * searched for NaN.
 */
import { expect, test } from "vitest";
import type { Columns } from "#client/game/resource/format/columns";
import { TplBase } from "#client/game/resource/pattern/resource/templates/TplBase";
import { Table } from "#server/world/tables";
import { giveGameTables } from "#test/kit/tables";
import * as hero from "./heroTables";

/**
 * A table's name must match a key of `TplBase.templates`, as the lookup below has no fallback.
 */
const tables: readonly [name: string, columns: Columns][] = [
  ["mydb_cardobj_tbl", hero.heroForm],
  ["mydb_cardgrowattr_tbl", hero.heroFamily],
  ["mydb_yingxiongshengji_tbl", hero.heroLevel],
  ["mydb_yingxiongjinjie_tbl", hero.heroRank],
  ["mydb_yingxiongshengxing_tbl", hero.heroStarUp],
  ["mydb_shengxingrenwu_tbl", hero.starTask],
  ["mydb_yingxiongka_tbl", hero.starCard],
  ["mydb_juexue_tbl", hero.learnedSkill],
  ["mydb_yingxiongxianji_tbl", hero.sacrifice],
  ["mydb_yingxionghuitui_tbl", hero.rollBack],
  ["mydb_yingxiongbeibao_tbl", hero.heroCells],
];

test("the tables have every column that the rules read, and numbers where they count", () => {
  giveGameTables();
  for (const [name, columns] of tables) {
    const table = TplBase.templates.get(name)!;
    const missing = Object.values(columns).filter(({ heading }) => table.indexOf(heading) < 0);
    // The name stands on both sides so that a failure tells which table it concerns.
    expect([name, missing]).toEqual([name, []]);
    // `Number.isNaN` doesn't convert its argument, so texts and lists never make a row count as
    // broken.
    const broken = new Table(table).rows
      .map(row => row.as(columns))
      .filter(row => Object.values(row).some(Number.isNaN));
    expect([name, broken]).toEqual([name, []]);
  }
});
