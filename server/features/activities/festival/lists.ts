import { activityKind } from "../kinds";

/** What the page of another activity shows: packs for its heroes, and the finest prizes of the wheel. */
activityKind({
  tabs: [
    [11, 10],
    [11, 86],
    [45, 86],
  ],
  reaches: () => false,
});
