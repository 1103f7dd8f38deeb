import { UINotice } from "#client/game/acg/render/UINotice";
import type { Container } from "#engine/Container";
import { guard } from "#engine/report";
import { timer } from "#engine/Timer";
import { ItemCmd } from "../item/ItemCmd";
import { QuickListener } from "./QuickListener";

type Show = () => unknown;

/** How often the player had more or less of anything, his combat power among it. */
let changes = 0;
/** What he sees now that depends on it, and how many changes that has shown. */
const seen = new Map<Show, number>();

function showAnew(): void {
  for (const [show, shown] of [...seen])
    if (shown !== changes && seen.has(show)) {
      seen.set(show, changes);
      guard(undefined, show);
    }
}

for (const call of [ItemCmd.UPDATE_BAG_ITEM, UINotice.UPDATE_WEALTH, UINotice.MASTER_ABILITY_CHANGE])
  QuickListener.getMe().registerNotice(call, true, seen, () => {
    changes += 1;
    timer.callLater(seen, showAnew);
  });

/**
 * Shows something again when the player has more or less of anything than when he saw it last: once a frame, however much
 * changes, and not while nobody looks.
 */
export function followOwned(part: Container, show: Show): void {
  let shown = changes;
  const come = (): void => {
    seen.set(show, shown);
    if (shown !== changes) timer.callLater(seen, showAnew);
  };
  const go = (): void => {
    shown = seen.get(show) ?? shown;
    seen.delete(show);
  };
  part.on("display", show, come).on("undisplay", show, go);
  if (part.onStage) come();
}
