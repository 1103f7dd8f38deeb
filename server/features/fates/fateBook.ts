import { type FateLevel, type FateLevels, fateLevel } from "#client/gamePlay/rules/fates";
import type { World } from "#server/feature";

/** All levels of a fate; nothing for what is no fate. */
export function levelsOf({ tables }: World, fate: number): FateLevels {
  const rows = tables.get("mydb_yunshi_tbl").findAll(fate);
  return Object.fromEntries(rows.map(row => row.as(fateLevel)).map(row => [row.level, row]));
}

/** A fate at its level. */
export function rowOf({ tables }: World, { baseId = 0, level = 1 }: netData.Body<netData.stItemForFate>): FateLevel {
  const row = tables
    .get("mydb_yunshi_tbl")
    .findAll(baseId)
    .find(one => one.number("等级") === level);
  if (!row) throw new Error(`no fate ${baseId} of level ${level}`);
  return row.as(fateLevel);
}
