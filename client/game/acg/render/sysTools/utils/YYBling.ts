import type { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { YYTween } from "./YYTween";

/** Lets things blink, all in step. */
export class YYBling {
  private static readonly _alphaT = { alpha: 1 };
  private static _inited = false;
  private static readonly _blings = new Set<Container>();

  /** Lets a thing blink while it is to be seen. The first one sets for all how long a way takes. */
  static register(display: Container, halfPeriod = 500): void {
    YYBling._blings.add(display);
    if (YYBling._inited) return;
    YYBling._inited = true;
    YYTween.to(YYBling._alphaT, { alpha: 0 }, halfPeriod);
    timer.frameLoop(1, YYBling, YYBling.blingLoop);
  }

  static unregister(display: Container): void {
    YYBling._blings.delete(display);
    display.alpha = 1;
  }

  static blingLoop(): void {
    for (const display of YYBling._blings) {
      if (display.destroyed) YYBling._blings.delete(display);
      else if (display.onStage && display.visible) display.alpha = YYBling._alphaT.alpha;
    }
  }
}
