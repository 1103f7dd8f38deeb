import { create } from "#engine/create";
import { gudongmojin2UI } from "#ui/gudongmojin2UI";
import { CardTableRwd } from "../activity/cardTable/CardTableRwd";
import { single } from "../Others/single";
import type { HuntPrize } from "./CurioRwdCell";

/** The prizes of a treasure hunt, over its screen. */
export class CurioRwdPanel extends CardTableRwd<gudongmojin2UI> {
  static override readonly getMe = single(() => create(CurioRwdPanel, gudongmojin2UI));

  /** Shows the prizes with the hunts of this cycle, or without these with all hunts. */
  override showPanel(
    prizes: readonly HuntPrize[],
    total: number,
    heading: string,
    line: string,
    refreshOnly = false,
    count = -1,
  ): void {
    if (!refreshOnly || this.isOpen) super.showPanel(prizes, count < 0 ? total : count, heading, line);
  }

  protected override renderPanel(): void {
    super.renderPanel();
    this._ui.imgProBg.width = this._ui.proVal.width;
  }
}
