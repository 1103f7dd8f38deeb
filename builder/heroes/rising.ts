import type { Pair } from "#client/game/resource/format/lists";
import { attributesById } from "#client/gamePlay/rules/attributes";

/** The least gain that players see: percentages are shown in tenths, and kept in hundredths of a percent. */
const leastGain = (attribute: number): number => (attributesById.get(attribute)?.percent ? 10 : 1);

/** What each level gives of some attributes, as a share of their best. Every level is seen to give more than the one before. */
export function rising(best: readonly Pair[], shares: readonly number[]): Pair[][] {
  const levels: Pair[][] = [];
  for (const [level, share] of shares.entries()) {
    const before = levels[level - 1];
    levels.push(
      best.map(({ type, value }, place) => ({
        type,
        value: Math.max(Math.round(value * share), (before?.[place].value ?? 0) + leastGain(type)),
      })),
    );
  }
  return levels;
}
