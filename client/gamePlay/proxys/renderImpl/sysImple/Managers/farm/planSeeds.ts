import { SysRef } from "#sys/SysRef";
import { gainOf, type SeedRow, seedsOf } from "./farmRows";

/** What sowing one seed on many plots takes and brings. */
export interface SeedPlan {
  /** Seed, quality and plot, as requests name them. */
  entries: netData.Body<netData.stThreeVal>[];
  /** On how many plots it grows now. */
  eligible: number;
  /** How many things the quality takes, and what the harvest brings. */
  things: number;
  gain: number;
}

/** How many things raise a seed from one quality to another. */
const thingsFor = (seed: number, from: number, to: number): number =>
  seedsOf(seed)
    .slice(from - 1, Math.max(to, from) - 1)
    .reduce((sum, { itemCost }) => sum + itemCost[0].value, 0);

/** Finds the plots for a seed of a quality, the best land first: those where it can be sown now, or with `isNext` later. */
export function planSeeds(seed: SeedRow, isNext: boolean): SeedPlan {
  const { farmManager: farm } = SysRef;
  const plan: SeedPlan = { entries: [], eligible: 0, things: 0, gain: 0 };
  const left = farm.timesLeft(seed);
  const fields = [...farm.fields].sort((a, b) => b.fieldlandindex - a.fieldlandindex);
  for (const { fieldindex, fieldlandindex, prepireseed, growupseed } of fields) {
    const isTaken = isNext ? prepireseed : farm.isCd(fieldindex);
    if (isTaken || !farm.grows(seed, fieldlandindex)) continue;
    plan.eligible++;
    if (plan.entries.length >= left || (!isNext && growupseed)) continue;
    // a quality that was raised for the plot before is paid for
    const from = isNext ? farm.qualityOf(fieldindex, seed.id, true) : 1;
    const quality = Math.max(from, seed.quality);
    plan.entries.push({ val1: seed.id, val2: seed.quality, val3: fieldindex });
    plan.things += thingsFor(seed.id, from, seed.quality);
    plan.gain += gainOf(fieldlandindex, { id: seed.id, quality }, farm.isAct).dwCount ?? 0;
  }
  return plan;
}
