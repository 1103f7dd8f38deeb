import type { EquipRow, ItemRow, LevelRowIn, RowIn } from "../rows";

/** What every item record has. Rewards, costs and previews have little more than this. */
export interface ItemRecord {
  /** The template's id. */
  dwBaseId: number;
  dwCount?: number;
  /** The end of the item's time, in seconds of the server's clock; 0 for never. */
  endtime?: number;
  /** The camp of an awakened piece of equipment, negative for none. */
  mark?: number;
  /** The highest level that an artifact has had, and a curio's level. */
  swhislev?: number;
  chipInfo?: { level: number };

  // the rows that `readItemTemplate` adds; the first two hold the same
  baseInfo?: ItemRow;
  templateInfo?: ItemRow;
  equipInfo?: EquipRow;
  /** Of an artifact. */
  szTpl2?: RowIn<"mydb_superweapon_tbl">;
  szTpl?: LevelRowIn<"mydb_superweaponqianghua_tbl">;
  /** Of a hero fragment. */
  fragTpl?: RowIn<"mydb_suipian_tbl">;
  fateTpl?: LevelRowIn<"mydb_yunshi_tbl">;
  /** Of a curio. */
  chipTpl?: RowIn<"mydb_gudongshuxing_tbl">;
  chipTpl2?: LevelRowIn<"mydb_gudongshengji_tbl">;
  gemTpl?: RowIn<"mydb_baoshishuxing_tbl">;
}

/** A record whose template has been read. */
export type Known<T extends ItemRecord> = T & { baseInfo: ItemRow; templateInfo: ItemRow };

/** An item that the player owns, as `ItemCus` makes it of the server's. */
export interface OwnedItem extends ItemRecord {
  /** Its own id; both hold the same. */
  i64Id: number;
  i64ItemID: number;
  /** The same as `dwBaseId`. */
  dwBaseID: number;
  Location: { btLocation: number; btTableID: number; btIndex: number };
  dwCount: number;
  /** The gem in it; both hold the same. */
  gemstoneID: number;
  param1: number;
  endtime: number;
  mark: number;
  /** What `mark` was made of. */
  szSkill2: number;
  /** Of an artifact: level, skill (id times 100 plus level), highest level, preview of a recast. */
  swlev: number;
  swskillinfo: number;
  swhislev: number;
  swrefinepreview: number;
  /** When the record came, in device milliseconds. */
  createTime?: number;
  /** The running cooldown of its use: its start in device milliseconds, and its length. */
  lastCDTime?: number;
  dwRestCDTime?: number;
}

/** An item in a container. */
export type Item = Known<OwnedItem>;
