import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";

/** What a scene shows at the ends of a strip of tabs. */
type Hints = { readonly [Name in "imgArrowL" | "imgArrowR" | "imgTipPrev" | "imgTipNext"]: Container };

/** Tabs in sight. */
const IN_SIGHT = 5;

/** Shows whether a strip of tabs goes on out of sight, and whether something waits there. */
export function showStripHints<Entry>(strip: List, hints: Hints, hasDot: (entry: Entry) => boolean): void {
  const { value, max } = strip.scrollBar;
  const entries = strip.array as readonly Entry[];
  const first = entries.length ? strip.startIndex : 0;
  hints.imgArrowL.visible = value > 0;
  hints.imgArrowR.visible = value < max;
  hints.imgTipPrev.visible = entries.some((entry, index) => index < first && hasDot(entry));
  hints.imgTipNext.visible = entries.some((entry, index) => index >= first + IN_SIGHT && hasDot(entry));
}
