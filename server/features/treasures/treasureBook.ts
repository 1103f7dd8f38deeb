import type { Pair } from "#client/game/resource/format/lists";
import {
  type TreasureLevel,
  type TreasureRow,
  treasure,
  treasureKinds,
  treasureLevel,
} from "#client/gamePlay/rules/treasures";
import type { Item, World } from "#server/feature";

export const findTreasure = ({ tables }: World, { dwBaseID }: Item): TreasureRow | undefined =>
  tables.get("mydb_yibao_tbl_utf8").find(dwBaseID)?.as(treasure);

/** The row of a level; the beginning has none, since it adds nothing. */
export function findLevel({ tables }: World, { dwBaseID }: Item, wanted: number): TreasureLevel | undefined {
  const rows = tables.get("mydb_yibaoqianghua_tbl_utf8").findAll(dwBaseID);
  return rows.map(row => row.as(treasureLevel)).find(({ level }) => level === wanted);
}

/** Treasures keep their level where equipment has its gem. */
export const levelOf = ({ gemstoneID = 0 }: Item): number => gemstoneID;
export function setLevel(item: Item, level: number): void {
  if (level) item.gemstoneID = level;
  else delete item.gemstoneID;
}

export const levelRowOf = (world: World, item: Item): TreasureLevel | undefined =>
  findLevel(world, item, levelOf(item));

/** What a piece gives by being a treasure: its level adds something, and heroes of other camps have half of it all. */
export function treasureShare(world: World, item: Item, camp: number): { level?: readonly Pair[]; foreign?: boolean } {
  const row = findTreasure(world, item);
  if (!row) return {};
  return { level: levelRowOf(world, item)?.attrs, foreign: row.type === treasureKinds.camp && row.camp !== camp };
}
