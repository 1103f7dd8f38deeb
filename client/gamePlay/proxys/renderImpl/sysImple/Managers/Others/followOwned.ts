import { UINotice } from "#client/game/acg/render/UINotice";
import type { Container } from "#engine/Container";
import { guard } from "#engine/report";
import { timer } from "#engine/Timer";
import { ItemCmd } from "../item/ItemCmd";
import { QuickListener } from "./QuickListener";

type Show = () => unknown;

/** What the player sees now that depends on how much he has. */
const seen = new Set<Show>();

function showAnew(): void {
  for (const show of [...seen]) if (seen.has(show)) guard(undefined, show);
}

for (const call of [ItemCmd.UPDATE_BAG_ITEM, UINotice.UPDATE_WEALTH])
  QuickListener.getMe().registerNotice(call, true, seen, () => timer.callLater(seen, showAnew));

/**
 * Shows something again whenever the player has more or less of anything while he looks at it: once a frame, however much
 * changes. The answer to a request may come before what it has used up is gone.
 */
export function followOwned(part: Container, show: Show): void {
  const come = (): unknown => seen.add(show);
  part.on("display", show, come).on("undisplay", show, () => seen.delete(show));
  if (part.onStage) come();
}
