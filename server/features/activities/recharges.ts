import { stClickOAItem } from "#messages/codes";
import { type Count, counting } from "./counting";
import { activityKind } from "./kinds";

/** Rewards for what is paid while it runs. */
activityKind<Count>({
  tabs: [
    [2, 4],
    [4, 4],
  ],
  ...counting("recharge"),
  refusal: () => stClickOAItem.EC_FAIL,
  details: ({ kept }) => ({ dbindexvalue: kept.times }),
});
