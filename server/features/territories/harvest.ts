import { addUp, type Pair, readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { type Earner, type Harvest, minutesOf } from "#client/gamePlay/rules/territories";
import { happens, pick, seconds } from "#server/feature";

/** How likely something is found in an hour. */
const luck = 0.35;

/** What somebody holds and has not collected from yet. */
export interface Claim {
  since: number;
  /** For how many hours it was searched. */
  searched: number;
  finds: Pair[];
}

export const newClaim = (): Claim => ({ since: seconds(), searched: 0, finds: [] });

/** What has grown until now. The hours that nobody has looked at yet are searched first. */
export function harvest(claim: Claim, row: Earner & { item: string }): Harvest {
  const past = Math.max(0, seconds() - claim.since);
  const hours = Math.floor(Math.min(past, row.max) / inSeconds.hour);
  const things = readPairs(row.item);
  for (; claim.searched < hours; claim.searched++)
    if (things.length && happens(luck)) claim.finds = addUp([...claim.finds, pick(things)]);
  return { seconds: past, minutes: minutesOf(row, past), finds: claim.finds };
}
