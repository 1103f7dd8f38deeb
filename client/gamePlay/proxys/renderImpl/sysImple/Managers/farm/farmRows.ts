/*
 * Finds rows of the farm's land, seed and prize tables, and turns a prize row into the one item
 * that a harvest yields. Nothing is kept here: each function asks the table when it is called.
 * Look-ups of a single row can come back empty, so callers have to reckon with undefined.
 */
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { ItemTool, type KnownItem } from "../item/ItemTool";

export type SeedRow = RowIn<"mydb_farm_seed_tbl">;
export type LandRow = RowIn<"mydb_farm_land_tbl">;

/** All grades of land, from the poorest to the best. */
export const allLand = (): LandRow[] => TplTable.getTbl("mydb_farm_land_tbl").getTplUnits();

export const landOf = (grade: number): LandRow | undefined => TplTable.getTbl("mydb_farm_land_tbl").getTplInfo(grade);

/** A seed in all its qualities, the lowest first. */
export const seedsOf = (id: number): SeedRow[] => TplTable.getTbl("mydb_farm_seed_tbl").getTplUnits({ id });

export const seedOf = (id: number, quality: number): SeedRow | undefined =>
  TplTable.getTbl("mydb_farm_seed_tbl").getTplUnits({ id, quality })[0];

/**
 * The grade is matched against the column `index`. gainOf destructures the row at once, so it
 * needs a grade, id and quality that the prize table has.
 */
export const harvestOf = (grade: number, { id, quality }: Pick<SeedRow, "id" | "quality">) =>
  TplTable.getTbl("mydb_farm_prize_tbl").getTplUnits({ index: grade, id, quality })[0];

/** The thing that a harvest brings. */
export function gainOf(grade: number, seed: Pick<SeedRow, "id" | "quality">, withCard: boolean): KnownItem {
  const { rwd, preRwd } = harvestOf(grade, seed);
  // Just the first item of the reward counts; further ones would be ignored.
  return ItemTool.splitAsItems(withCard ? preRwd : rwd)[0];
}

export const farmPicture = (file: string): string => getFullResUrl("uiAtlasClip", "farm", file);
