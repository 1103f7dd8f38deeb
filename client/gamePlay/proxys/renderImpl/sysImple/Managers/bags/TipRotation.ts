import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { timer } from "#engine/Timer";
import type { HtmlText } from "#engine/text/HtmlText";

const PERIOD = 5000;

/** Shows short texts in turn, by chance, and never one twice in a row. */
export class TipRotation {
  private _prev = -1;

  constructor(
    private readonly _label: HtmlText,
    private readonly _texts: readonly string[],
  ) {}

  /** Shows another text at once, and from then on one every five seconds. */
  next(): void {
    timer.loop(PERIOD, this, this.next);
    const last = this._texts.length - 1;
    let index = Math.round(Math.random() * last);
    if (index === this._prev && last > 0) index = last - index === index ? index - 1 : last - index;
    this._prev = index;
    this._label.html = StrTools.formatHTML(this._texts[index] ?? "");
  }
}
