import { ownsPack } from "../dailySelection";
import { activityKind } from "./kinds";

/** More for those who have a pack of the daily selection: the first key names it. */
activityKind({
  tabs: [[4, 32]],
  counts: ({ lines }, deed) => deed.name === "packBought" && lines.some(({ param1 }) => param1 === deed.pack),
  reaches: ({ player }, { param1 }) => ownsPack(player, param1),
});
