import { type Counts, countDeed } from "#server/feature";
import "../../goals";
import { countedKind } from "../loops";

/** The goal that counts draws, and the number by which "13.50" tells how many there were. */
const DRAWS = 19;
const COUNTER = 18;

/** Rewards for having called heroes often, whatever draw they came from. */
countedKind(COUNTER, {
  tabs: [
    [11, 6],
    [45, 6],
    [2, 44],
  ],
  start: () => ({ times: 0 }),
  counts({ kept }, deed) {
    const drawn: Counts = {};
    countDeed(() => drawn, [{ id: DRAWS, type: DRAWS }], deed);
    kept.times += drawn[DRAWS] ?? 0;
    return DRAWS in drawn;
  },
  progress: ({ kept }) => kept.times,
});
