import { activityKind } from "../activities/kinds";

/** The packs of lotteries stand on tabs of their own; what is in them is up to ../activities/packs. */
activityKind({
  tabs: [
    [2, 73],
    [12, 43],
    [16, 3],
    [36, 85],
    [38, 92],
    [46, 109],
  ],
  reaches: () => false,
});
