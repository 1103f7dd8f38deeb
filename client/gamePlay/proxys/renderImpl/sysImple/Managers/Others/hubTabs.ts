import type { Container } from "#engine/Container";
import type { Panel } from "#engine/controls/Panel";
import type { TabBar } from "#engine/controls/TabBar";
import { timer } from "#engine/Timer";
import { turnByArrows } from "./stripHints";

/** The strip of tabs that the kit's `PageHub` gives a screen, and the signs at its ends. */
type Strip = { readonly pTab: Panel } & {
  readonly [Name in "imgLeft" | "imgRight" | "imgTipLeft" | "imgTipRight"]: Container;
};

/** Dots come and go; while the screen is open they are looked for this often. */
const PERIOD = 1000;

/** Shows at the ends of a strip whether there are more tabs, and whether something waits there. */
export function watchTabs({ pTab, imgLeft, imgRight, imgTipLeft, imgTipRight }: Strip, bar: TabBar): void {
  const show = (): void => {
    const { value, max } = pTab.scrollBar;
    imgLeft.visible = value > 0;
    imgRight.visible = value < max;
    const dotted = bar.items.filter(tab => tab.visible && tab.getChildByName("tip")?.visible);
    imgTipLeft.visible = dotted.some(({ x, width }) => x + width < value);
    imgTipRight.visible = dotted.some(({ x }) => x > value + pTab.width);
  };
  turnByArrows(pTab, imgLeft, imgRight);
  pTab.scrollBar.on("change", pTab, show);
  pTab.on("undisplay", pTab, () => timer.clear(pTab, show));
  pTab.on("display", pTab, () => {
    timer.callLater(imgLeft, show);
    timer.loop(PERIOD, pTab, show);
  });
}
