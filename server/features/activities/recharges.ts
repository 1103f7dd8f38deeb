import { stClickOAItem } from "#messages/codes";
import { feature } from "#server/feature";
import { type Count, counting } from "./counting";
import { activityKind } from "./kinds";

declare global {
  interface Deeds {
    /** Money was paid; it counts ten for a yuan. */
    recharge: object;
  }
}

/** How much a yuan counts. */
export const YUAN = 10;

export const recharges = feature({
  paid: (player, goods) => player.did("recharge", goods.number("需要金额|needMoney") * YUAN),
});

/** Rewards for what is paid while it runs. */
activityKind<Count>({
  tabs: [
    [2, 4],
    [4, 4],
  ],
  // there is no shop yet that sells for money
  isToCome: true,
  ...counting("recharge"),
  refusal: () => stClickOAItem.EC_FAIL,
  details: ({ kept }) => ({ dbindexvalue: kept.times }),
});

/** While it runs, the first purchase of all goods brings its bonus once more. */
activityKind({ tabs: [[2, 48]], isToCome: true });
