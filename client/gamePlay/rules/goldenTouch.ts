import { inSeconds, onDayOf } from "#client/game/resource/format/times";

// The golden touch: what the server gives is what the button has said.

/** The next round number above an amount. */
export function nextRound(amount: number): number {
  const step = 10 ** (amount >= 100_000 ? 4 : amount >= 10_000 ? 3 : 2);
  return Math.round(amount / step + 0.5) * step;
}

/** The gold that an option brings: that of so many minutes of the hunt, rounded up. */
export const touchedGold = (goldPerMinute: number, minutes: number): number =>
  nextRound(Math.floor(goldPerMinute * minutes));

/** What the next use costs, of the prices of one after the other; an event gives the first ones more often. */
export const touchPrice = (prices: readonly number[], left: number): number =>
  prices[Math.min(Math.max(0, prices.length - left), prices.length - 1)] ?? 0;

/** The constants that say how long before midnight uses begin anew, the earlier one first. */
export const RESETS = [48, 47];

/** When uses begin anew on the day of a second. The last time is midnight. */
export const resetsOf = (second: number, beforeMidnight: readonly number[]): number[] =>
  [...beforeMidnight, 0].map(time => onDayOf(second, inSeconds.day - time));
