import type { Pair } from "#client/game/resource/format/lists";
import {
  type DivineLevel,
  type DivineMaster,
  type DivinePiece,
  divineLevel,
  divineMaster,
  divinePiece,
  isDivineMaster,
} from "#client/gamePlay/rules/divineGear";
import type { Item, Row, World } from "#server/feature";

export const findPieceRow = ({ tables }: World, id: number): DivinePiece | undefined =>
  tables.get("mydb_superweapon_tbl").find(id)?.as(divinePiece);

export const equipRowOf = ({ tables }: World, id: number): Row | undefined =>
  tables.get("mydb_item_equip_tbl").find(id);

/** The row of a level; pieces have one for each, beginning with 0. */
export const levelRow = ({ tables }: World, { dwBaseID }: Item, level: number): DivineLevel | undefined =>
  tables.get("mydb_superweaponqianghua_tbl").findAll(dwBaseID)[level]?.as(divineLevel);

/** The row that tells what a piece gives and takes: that of its highest level. */
export const bestRow = (world: World, item: Item): DivineLevel | undefined => levelRow(world, item, item.swhislev ?? 0);

export const mastersOf = ({ tables }: World): readonly DivineMaster[] =>
  tables.get("mydb_qianghuadashi_tbl").as(divineMaster).filter(isDivineMaster);

/** What comes of a piece that is melted. */
export function returnsOf(world: World, item: Item): readonly Pair[] | undefined {
  const row = bestRow(world, item);
  return row && [...row.meltItem, ...row.meltCoin];
}
