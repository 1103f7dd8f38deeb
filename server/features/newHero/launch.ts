import { countingDays, type Days } from "../activities/counting";
import { activityKind } from "../activities/kinds";

/** The first lines of the sale only show what the launch will bring; behind them stand the packs of the days. */
const WEEK = 7;

/** Before a new hero comes, each day on which the player is there lets him buy another pack. */
activityKind<Days>({
  tabs: [[34, 70]],
  ...countingDays,
  reaches: ({ kept }, { subID, param1 }) => subID > WEEK && kept.days >= param1,
  goods: ({ param2 }) => param2,
  tell(part) {
    const { player, kept, run, lines } = part;
    const bought = lines.filter(line => part.claimsOf(line));
    const buylog = bought.reduce((bits, { subID }) => bits | (1 << (subID - WEEK)), 0);
    player.send("28.94", { logindays: kept.days, ver: run.row.verNo, buylog });
  },
});

/** Since he is here, each of these days has a reward; the last one is the hero. */
activityKind<Days>({ tabs: [[34, 71]], ...countingDays });
