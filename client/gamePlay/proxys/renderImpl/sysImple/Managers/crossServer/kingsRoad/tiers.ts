import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Tier } from "./KRLevTpl";

export const findTier = (id: number): Tier | undefined => QueryTools.findTpl(id, "mydb_duanwei_tbl");

/** Of the points of a season those that belong to a tier. */
export const pointsIn = (tier: number, points: number): number => points - (findTier(tier - 1)?.totalPoints ?? 0);

/** The next tier from which a player can have the first prize, once he has claimed that of another; else that one. */
export function prizeTier(claimed: number): Tier | undefined {
  for (let tier = findTier(claimed + 1); tier; tier = findTier(tier.id + 1)) if (tier.levRwd.length) return tier;
  return findTier(claimed);
}
