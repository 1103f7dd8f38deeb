import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { Panel } from "#engine/controls/Panel";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";

/** What a scene shows at the ends of a strip of tabs. */
type Hints = { readonly [Name in "imgArrowL" | "imgArrowR" | "imgTipPrev" | "imgTipNext"]: Container };

/** Tabs in sight. */
const IN_SIGHT = 5;

/** Milliseconds that a strip takes to show its next tabs. */
const TURN = 250;

/** Lets the arrows at the ends of a strip bring the tabs that are out of sight there. */
export function turnByArrows(strip: Panel | List, back: Container, onwards: Container): void {
  const { scrollBar } = strip;
  const turn = (way: number): void => {
    const value = scrollBar.value + way * strip.width;
    Tween.to(scrollBar, { value: Math.max(scrollBar.min, Math.min(scrollBar.max, value)) }, TURN, {
      ease: ease.circOut,
    });
  };
  back.on("click", strip, () => turn(-1));
  onwards.on("click", strip, () => turn(1));
}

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
