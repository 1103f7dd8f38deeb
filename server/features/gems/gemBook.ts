import type { Pair } from "#client/game/resource/format/lists";
import { type GemKind, gemKind } from "#client/gamePlay/rules/gems";
import type { Item, World } from "#server/feature";

export const gemRows = ({ tables }: World): readonly GemKind[] => tables.get("mydb_baoshishuxing_tbl").as(gemKind);

export const findGem = ({ tables }: World, id: number): GemKind | undefined =>
  tables.get("mydb_baoshishuxing_tbl").find(id)?.as(gemKind);

/** The slots whose pieces can hold a gem. What other slots have in the same field is something else. */
const lastSlot = 3;

/** The piece's slot, if it can hold a gem. */
export function socketOf({ tables }: World, { dwBaseID }: Item): number | undefined {
  const row = tables.get("mydb_item_equip_tbl").find(dwBaseID);
  const slot = row?.number("装备部位") ?? lastSlot + 1;
  return row?.number("是否可镶嵌宝石") && slot <= lastSlot ? slot : undefined;
}

/** The gem in a piece of equipment. */
export const gemIn = (world: World, item: Item): GemKind | undefined =>
  item.gemstoneID && socketOf(world, item) !== undefined ? findGem(world, item.gemstoneID) : undefined;

/** What a piece gives by its gem. */
export function gemAttributes(world: World, item: Item): readonly Pair[] {
  const gem = gemIn(world, item);
  return gem ? [...gem.attr, ...gem.specialAttr] : [];
}
