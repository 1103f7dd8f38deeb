import { YUAN } from "#server/feature";
import { countingDays, type Days } from "../counting";
import { activityKind } from "../kinds";

/** Something for each day on which the player was there: lines with a second key are bought for money, the others are free. */
activityKind<Days>({
  tabs: [
    [3, 2],
    [11, 4],
    [45, 4],
  ],
  ...countingDays,
  goods: ({ param2 }) => param2,
});

/** A gift for everybody. */
activityKind({ tabs: [[3, 3]], reaches: () => true });

/** A reward for each day on which something was paid, on that day only. The first key is its least amount in yuan. */
activityKind({
  tabs: [[3, 4]],
  start: () => ({ paid: 0, day: 0 }),
  counts({ kept, day }, { name, count }) {
    if (name !== "recharge") return false;
    kept.paid = count + (kept.day === day ? kept.paid : 0);
    kept.day = day;
    return true;
  },
  reaches: ({ kept, day }, { subID, param1 }) => subID === day && kept.day === day && kept.paid >= param1 * YUAN,
  tell: ({ player, kept, day }) =>
    player.send("28.104", { day, rmbnum: kept.day === day ? Math.floor(kept.paid / YUAN) : 0 }),
});

/** Packs for money, which its lines name. */
activityKind({
  tabs: [
    [3, 6],
    [11, 5],
    [45, 5],
    [11, 88],
    [45, 88],
  ],
  reaches: () => false,
});
