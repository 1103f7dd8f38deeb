import type { Kind, PlainDeed } from "./kinds";

/** How often a player has done what an activity counts. */
export interface Count {
  times: number;
}

/** What kinds have that add up one deed; the first key of a line is its goal. */
export const counting = (deed: PlainDeed): Partial<Kind<Count>> => ({
  deed,
  start: () => ({ times: 0 }),
  counts({ kept }, { name, count }) {
    if (name === deed) kept.times += count;
    return name === deed;
  },
  progress: ({ kept }) => kept.times,
});
