import { type ContestTier, contestTier, tierWith } from "#client/gamePlay/rules/kingsContest";
import type { Tables } from "#server/world/tables";

/** All tiers, the lowest first. */
export const tiersOf = (tables: Tables): readonly ContestTier[] => tables.get("mydb_zhuwang_tbl").as(contestTier);

/** The tier of so many points. */
export const tierOf = (tables: Tables, points: number): ContestTier => tierWith(tiersOf(tables), points)!;

/** So many tiers lower a new season begins. */
const tiersLost = 3;

/** The points with which somebody begins who had so many before. */
export function carriedOver(tables: Tables, points: number, seasons = 1): number {
  const tier = Math.max(tierOf(tables, points).rankId - tiersLost * seasons, 1);
  return tiersOf(tables)[tier - 1].rankPoints;
}
