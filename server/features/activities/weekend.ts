import { stClickOAItem } from "#messages/codes";
import { activityKind } from "./kinds";

/** Rewards for being there: line 1 on the first day only, line 2 on the second. */
export const weekend = activityKind({
  tabs: [[2, 70]],
  reaches: ({ day }, { subID }) => subID === day,
  refusal: ({ day }, { subID }) => (subID > day ? stClickOAItem.EC_NODAY : stClickOAItem.EC_VAL),
});
