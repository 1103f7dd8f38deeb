/*
 * Shows two lines of HTML in a small panel. showMe packs them into a pair, and renderInfo unpacks
 * it in the same order, so reason and time must not change places.
 */
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { tishi9UI } from "#ui/tishi9UI";
import { TipsBase } from "../../tips/TipsBase";

/** Says in two lines why something is still closed. */
export class CardPracTipPanel extends TipsBase<tishi9UI, readonly [string, string]> {
  static readonly getMe = single(() => create(CardPracTipPanel, tishi9UI));

  showMe(reason: string, time: string): void {
    this.open([reason, time]);
  }

  override renderInfo(): void {
    [this._ui.htmlDesc.html, this._ui.htmlTime.html] = this._info;
  }
}
