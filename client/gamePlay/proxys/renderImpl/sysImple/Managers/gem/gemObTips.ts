/*
 * Turns the gem tip into one with a single button, shown only if the gem may be taken off. A press
 * hands the gem to GemOperPanel, which refreshes its state, and closes the tip. The click handler
 * replaces the inherited one, so the other buttons have no effect here.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { fuwentipsUI } from "#ui/fuwentipsUI";
import { found } from "../found";
import { single } from "../Others/single";
import { GemTips } from "./GemTips";

/** The tip of a gem that lies in a place of the synthesis: it can be taken out again. */
export class gemObTips extends GemTips {
  static override readonly getMe = single(() => create(gemObTips, fuwentipsUI, "fuwentips", "", false));

  protected override refreshBtn(): void {
    const { boxAct, btnAct, btnRoll, btnMelt, btnCom } = this._ui;
    boxAct.visible = btnCom.visible = this._takeOff;
    for (const button of [btnAct, btnRoll, btnMelt]) button.visible = false;
    btnCom.label = "卸 下";
    this.placeButtons([btnCom]);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCom) this.takeOff();
  }

  private takeOff(): void {
    // The panel is looked up by name; if it isn't found, the tip still closes.
    found("GemOperPanel")
      ?.getMe()
      .refreshState(this._info as { index?: number });
    this.closeMe();
  }
}
