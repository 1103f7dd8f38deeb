import { type Pair, readInts } from "#client/game/resource/format/lists";
import type { ActivityPack } from "./activityTables";

/** Each slot has so much room in the number that carries all picks. */
const SLOT = 100;
const NONE = "0";

type Pools = Pick<ActivityPack, "items1" | "items2" | "items3">;

/** From each of these texts the player chooses one entry; packs without a choice have none. */
export const poolsOf = ({ items1, items2, items3 }: Pools): string[] =>
  [items1, items2, items3].filter(pool => pool && pool !== NONE);

const entriesOf = (pool: string): Pair[] =>
  pool.split("|").map(entry => {
    const [type, value] = readInts(entry);
    return { type, value };
  });

/** The entry of a pool that was picked, counted from 1. */
export const pickOf = (pool: string, pick: number): Pair | undefined => entriesOf(pool)[pick - 1];

/** All picks of a pack as one number. */
export const writePicks = (picks: readonly number[]): number =>
  picks.reduce((sum, pick, slot) => sum + pick * SLOT ** slot, 0);

/** What that number means for a pack; nothing unless each slot has a pick. */
export function readPicks(pack: Pools, picks: number): Pair[] | undefined {
  const chosen = poolsOf(pack).map((pool, slot) => pickOf(pool, Math.floor(picks / SLOT ** slot) % SLOT));
  const isWhole = chosen.every(thing => thing !== undefined) && picks < SLOT ** chosen.length;
  return isWhole ? chosen : undefined;
}
