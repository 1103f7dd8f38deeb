/*
 * Tells PackCell which parts of this look hold the things, the time left and the button, and what
 * a sold-out pack says; the rest is inherited.
 */
import type { ScaleButton } from "#client/customUI/ScaleButton";
import type { List } from "#engine/controls/List";
import type { HtmlText } from "#engine/text/HtmlText";
import { PackCell, type PackControls } from "../../PackCell";

/** A pack on the page of an activity. */
export class RMBGiftCell extends PackCell<{ rwds: List; time: HtmlText; done: ScaleButton }> {
  protected override get controls(): PackControls {
    const { rwds, time, done } = this.parts;
    return { things: rwds, left: time, button: done };
  }

  protected override get soldOut(): string {
    return "已售罄";
  }
}
