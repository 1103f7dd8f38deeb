import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ItemInfo } from "../item/ItemInfo";
import type { KnownItem } from "../item/ItemTool";

export type GemRow = RowIn<"mydb_baoshishuxing_tbl">;

/** A gem as an item: what cells take. */
export interface GemItem extends KnownItem {
  isGem: true;
  index?: number;
  onlyid?: number;
}

/** Gems of a kind in the bag, or a single one of them. */
export interface Gem {
  isGem: true;
  tpl: GemRow;
  data: GemItem;
  /** False: it stands for a single gem. */
  overlay?: boolean;
  /** Its place in the list that shows it. */
  index?: number;
  onlyid?: number;
  /** A piece of equipment holds one like it. */
  inlay?: boolean;
}

/** Worn pieces have their own id in `i64ItemID`. */
export type Gear = ItemInfo & { i64ItemID?: number };

/** A gem in a piece of equipment. */
export interface SocketedGem extends GemItem {
  tpl: GemRow;
  piece: Gear;
}

export const findGem = (id: number): GemRow | undefined => QueryTools.findTpl(id, "mydb_baoshishuxing_tbl");

export const gemItem = ({ dwBaseId }: GemRow, dwCount = 1): GemItem =>
  Object.assign(QueryTools.readItemTemplate<ItemInfo>({ dwBaseId, dwCount }), { isGem: true as const });

/** The item of a gem, however it comes: an entry of the bag, or the item itself. */
export const itemOf = (gem: Gem | ItemInfo): ItemInfo =>
  "data" in gem && gem.data ? (gem.data as ItemInfo) : (gem as ItemInfo);

export const rowOf = (gem: Gem | ItemInfo): GemRow | undefined =>
  (gem.tpl as GemRow | undefined) ?? findGem((gem as ItemInfo).dwBaseId);

/** The same gem apart from the equipment that holds it, as cells show it. */
export const aloneItem = (gem: Gem | ItemInfo): ItemInfo => ({ ...itemOf(gem), dwCount: 1, gemgrid: true });

export const pieceOf = (gem: Gem | ItemInfo): Gear | undefined => (gem as Partial<SocketedGem>).piece;

export const idOfGear = ({ i64ItemID, i64Id = 0 }: Gear): number => i64ItemID || i64Id;

/** Whether two gems can be merged, or one be used up for the other. */
export function canJoin(gem: Gem, other: Gem | undefined): boolean {
  if (!other) return true;
  const { tpl, data } = other;
  return (
    tpl.upItemCost.includes(String(gem.tpl.id)) &&
    tpl.lev === gem.tpl.lev &&
    tpl.pos === gem.tpl.pos &&
    data.baseInfo.quality === gem.data.baseInfo.quality
  );
}

export const byLevel = (a: Gem, b: Gem): number => a.tpl.lev - b.tpl.lev || a.tpl.id - b.tpl.id;

/** Sorts gems by level and kind, and numbers them; without `overlay` each stands for a single one. */
export function sortGems(list: Gem[], descending = true, overlay = true): Gem[] {
  list.sort((a, b) => (descending ? byLevel(b, a) : byLevel(a, b)));
  for (const [place, gem] of list.entries()) {
    Object.assign(gem, { overlay, index: place + 1 });
    Object.assign(gem.data, { index: place + 1, onlyid: gem.onlyid });
  }
  return list;
}
