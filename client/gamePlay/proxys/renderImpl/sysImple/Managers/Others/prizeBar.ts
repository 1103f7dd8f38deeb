/** The counts at which the prizes along a bar are reached, the place of the first on it, and the way from one to the next. */
interface PrizePlaces {
  counts: readonly number[];
  first: number;
  step: number;
  /** The count at which the bar begins. */
  from?: number;
}

/** How far a bar is filled that leads from prize to prize: it ends on a prize when that is just reached. */
export function filledTo(count: number, { counts, first, step, from = 0 }: PrizePlaces): number {
  const next = counts.findIndex(needed => count < needed);
  if (next < 0) return first + (counts.length - 1) * step;
  const last = counts[next - 1] ?? from;
  const share = Math.max(0, (count - last) / (counts[next] - last));
  return next ? first + (next - 1 + share) * step : first * share;
}
