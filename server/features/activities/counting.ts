import { today } from "#server/feature";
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

/** On how many days a player was there, whichever days these were. */
export interface Days {
  days: number;
  last: number;
}

/** What kinds have that ask for a number of days; the first key of a line says how many. */
export const countingDays: Partial<Kind<Days>> = {
  // whoever has a part in it is there
  start: () => ({ days: 1, last: today() }),
  counts({ kept }, { name }) {
    if (name !== "dayPlayed" || kept.last === today()) return false;
    kept.days++;
    kept.last = today();
    return true;
  },
  progress: ({ kept }) => kept.days,
};
