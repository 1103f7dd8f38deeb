/*
 * Hands its own controls to the general pack cell, which works with them under common names, and
 * adds a shine for the buy button.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { List } from "#engine/controls/List";
import { timer } from "#engine/Timer";
import type { HtmlText } from "#engine/text/HtmlText";
import { PackCell, type PackControls } from "../../PackCell";

const SHINE = "1166";

/** A pack in the window of packs. Its button calls for attention when that opens. */
export class LotteGiftBox extends PackCell<{ item: List; html: HtmlText; buy: ScaleButton }> {
  protected override get controls(): PackControls {
    const { item, html, buy } = this.parts;
    return { things: item, left: html, button: buy };
  }

  protected override get soldOut(): string {
    return "已售空";
  }

  /**
   * The parts are read a frame later, not at the call, so a button that is missing or disabled by
   * then gets no shine.
   */
  playEff(): void {
    timer.frameOnce(1, this, () => {
      const { buy } = this.parts;
      if (buy && !buy.disabled) UITools.playBtnEff(buy, SHINE, "texiao", false);
    });
  }
}
