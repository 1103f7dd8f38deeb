import { world } from "#client/game/acg/logic/world";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { collectionOf, isValidSkin, type OwnedSkins, type SkinBook } from "#client/gamePlay/rules/skins";

export type SkinRow = RowIn<"mydb_fashion_tbl">;

const asMap = (entries: readonly netData.stBaseItemInfo[]): Map<number, number> =>
  new Map(entries.map(({ itemid, itemcount }) => [itemid, itemcount]));

/** A skin has its family and three digits more. */
const FIRST_SKIN = 1000;

/** What the tables say of skins. */
export const skinBook = (): SkinBook => ({
  skins: QueryTools.getTplList("mydb_fashion_tbl") ?? [],
  levels: QueryTools.getTplList("mydb_shizhuangshengji_tbl") ?? [],
  collection: QueryTools.getTplList("mydb_shizhuangdengji_tbl") ?? [],
});

export const findSkin = (id: number): SkinRow | undefined => QueryTools.findTpl(id, "mydb_fashion_tbl");

/** The player's skins, as the server has told them. */
export class SkinStore implements OwnedSkins {
  /** When each one ends; 0 for good. */
  ends: ReadonlyMap<number, number> = new Map();
  levels = new Map<number, number>();
  /** What each family of heroes wears. */
  private _worn: ReadonlyMap<number, number> = new Map();
  private _everActive: ReadonlySet<number> = new Set();

  sync({ cardselects, fashions, acedfashions, fashionlev }: netData.pbSyncFashionInfo): void {
    // servers differ in which list has the skins and which has what families wear
    const entries = [...cardselects, ...fashions];
    this.ends = asMap(entries.filter(({ itemid }) => itemid > FIRST_SKIN));
    this.levels = asMap(fashionlev);
    this._worn = asMap(entries.filter(({ itemid }) => itemid < FIRST_SKIN));
    this._everActive = new Set(acedfashions);
  }

  get collection(): number {
    return collectionOf(this);
  }

  levelOf(skin: number): number {
    return this.levels.get(skin) ?? 0;
  }

  /** Whether the player has a skin that isn't over. */
  isValid(skin: number): boolean {
    const row = findSkin(skin);
    return row !== undefined && isValidSkin(row, this.ends.get(skin), world.data.srvSysSec);
  }

  isActive(skin: number): boolean {
    return this._everActive.has(skin) && this.isValid(skin);
  }

  /** The skin of a family, over or not; 0 for none. */
  wornBy(family: number): number {
    return this._worn.get(family) ?? 0;
  }
}
