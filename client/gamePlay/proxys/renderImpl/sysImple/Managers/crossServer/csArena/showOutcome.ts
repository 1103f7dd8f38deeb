import { CSArenaFailPanel } from "./CSArenaFailPanel";
import type { Outcome } from "./CSArenaRetPanel";
import { CSArenaSucPanel } from "./CSArenaSucPanel";

/** Tells how a challenge has ended. */
export const showOutcome = (outcome: Outcome): void =>
  (outcome.res.myfinalwin ? CSArenaSucPanel : CSArenaFailPanel).getMe().open(outcome);
