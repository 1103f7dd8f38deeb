import { activityKind } from "./kinds";

/** Draws in which some heroes or treasures come more often. */
activityKind({
  tabs: [
    [2, 14],
    [4, 14],
    [2, 76],
    [2, 49],
    [2, 78],
  ],
  // nobody can draw yet
  isToCome: true,
  reaches: () => false,
});
