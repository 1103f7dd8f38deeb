import { stClickOAItem } from "#messages/codes";
import { today } from "#server/feature";
import { activityKind } from "./kinds";
import type { Part } from "./Part";

const dayOf = ({ run }: Part): number => today() - run.begin + 1;

/** Rewards for being there: line 1 on the first day only, line 2 on the second. */
export const weekend = activityKind({
  tabs: [[2, 70]],
  reaches: (part, { subID }) => subID === dayOf(part),
  refusal: (part, { subID }) => (subID > dayOf(part) ? stClickOAItem.EC_NODAY : stClickOAItem.EC_VAL),
});
