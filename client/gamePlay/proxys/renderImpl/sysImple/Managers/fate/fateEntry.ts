import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ItemRow } from "#client/gamePlay/proxys/logicImpl/rows";
import type { FateLevel } from "#client/gamePlay/rules/fates";
import { AttrType } from "../attr/AttrType";

export type Fate = netData.stItemForFate;

/** A fate as lists, cells and tips pass it around; an empty cell has none of the three rows. */
export interface FateEntry {
  data?: Partial<Fate> & {
    /** Its place on the chart of the diviners. */
    pos?: number;
  };
  item?: ItemRow;
  /** Its row at its level. */
  tpl?: FateLevel;
  /** Only shown: it lies in nobody's bag. */
  isItem?: boolean;
  /** The cell of a hero that it is meant for, from 1. */
  gridIndex?: number;
}

/** A fate's row at a level; nothing when there is none. */
export const findFate = (id: number, level = 1): FateLevel | undefined =>
  QueryTools.findTpl(id, "mydb_yunshi_tbl")?.[level];

const rowsOf = (id: number, level?: number): FateEntry => ({
  item: QueryTools.findTpl(id, "mydb_item_base_tbl_utf8"),
  tpl: findFate(id, level),
});

/** A fate that somebody has. */
export const entryOf = (data: Fate): FateEntry => ({ data, ...rowsOf(data.baseId, data.level) });

/** A kind of fate, as it would be at a level. */
export const sampleOf = (baseId: number, level = 1): FateEntry => ({
  data: { baseId, level },
  ...rowsOf(baseId, level),
});

/** The best first: by quality, by level, by number. */
export const byRank = (a: FateEntry, b: FateEntry): number =>
  (b.item?.quality ?? -1) - (a.item?.quality ?? -1) ||
  (b.data?.level ?? 0) - (a.data?.level ?? 0) ||
  (b.item?.id ?? 0) - (a.item?.id ?? 0);

/** The combat power that a fate adds. */
export const powerOf = ({ attr, exCP }: FateLevel): number => AttrType.getCPByAttrs(attr) + exCP;
