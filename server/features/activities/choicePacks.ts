import { activityKind } from "./kinds";

/** Packs of which players choose a part. They are all that these activities have. */
activityKind({
  tabs: [
    [2, 19],
    [21, 51],
  ],
  reaches: () => false,
});
