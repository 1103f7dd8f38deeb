import { activityKind } from "./kinds";
import { tellDots } from "./news";
import { hasFreePack } from "./packs";

/** Packs of which players choose a part. They are all that these activities have. */
activityKind({
  tabs: [
    [2, 19],
    [21, 51],
  ],
  reaches: () => false,
  dot: hasFreePack,
  packs: { sold: ({ player }) => tellDots(player) },
});
