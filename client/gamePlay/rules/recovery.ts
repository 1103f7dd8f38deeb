import type { Pair } from "#client/game/resource/format/lists";

/** What comes back of missed rewards: all for ingots, else the half; of a single thing that is nothing. */
export const recovered = (rewards: readonly Pair[], isPaid: boolean): Pair[] =>
  rewards
    .map(({ type, value }) => ({ type, value: isPaid ? value : Math.floor(value / 2) }))
    .filter(({ value }) => value > 0);
