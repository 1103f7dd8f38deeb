import type { Pair } from "#client/game/resource/format/lists";
import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import type { BeastRank } from "#client/gamePlay/rules/companionTables";
import type { AttrEntry } from "../../attr/AttrEntry";
import { AttrType } from "../../attr/AttrType";

const WHOLE = 10_000;

const boostOf = (rank: BeastRank | undefined, type: number): number | undefined =>
  rank?.perAttr.find(boost => boost.type === type)?.value;

/** All that a beast gives, in whole numbers. */
export const totals = (own: readonly Pair[], rank?: BeastRank): Pair[] => [
  ...own.map(({ type, value }) => {
    const boost = boostOf(rank, type);
    return { type, value: boost ? Math.round(value * (1 + boost / WHOLE)) : value };
  }),
  ...(rank?.fixAttr ?? []),
];

/** A boost, as the percentage of what it raises. */
const asPercentage = ({ type, value }: Pair): AttrEntry => ({
  type: AttrType.base2Percent(type),
  value,
  showBaseName: true,
});

/** What a rank gives: boosts of the beast's own attributes, and others. */
export const rankGains = ({ perAttr, fixAttr }: BeastRank): AttrEntry[] =>
  sumAttributes(perAttr.map(asPercentage), fixAttr).map(entry => ({ ...entry, showBaseName: true }));

/** What the present rank gives, and what the next one will. */
export function ranksWithNext(own: readonly Pair[], rank?: BeastRank, next?: BeastRank): AttrEntry[] {
  const boosts = own.flatMap(({ type }) => {
    const value = boostOf(rank, type);
    return value === undefined ? [] : [asPercentage({ type, value })];
  });
  const entries = [...boosts, ...(rank?.fixAttr ?? []).map((pair): AttrEntry => ({ ...pair }))];
  if (!next) return entries;
  const coming = [...next.perAttr.map(asPercentage), ...next.fixAttr.map((pair): AttrEntry => ({ ...pair }))];
  for (const { type, value, showBaseName } of coming) {
    const entry = entries.find(one => one.type === type && one.nextValue === undefined);
    if (entry) entry.nextValue = value;
    else entries.push({ type, value: 0, nextValue: value, showBaseName });
  }
  return entries;
}
