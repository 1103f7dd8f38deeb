/*
 * Draws a gem in the list of RecastPanel, which owns the choice. The cell keeps no tick of its
 * own: it asks the panel whether its gem is chosen, and a click on the check box asks the panel to
 * change that. The panel then refreshes its list, and the tick is drawn anew.
 */
import type { CheckBox } from "#engine/controls/CheckBox";
import { found } from "../found";
import { GemOperBox } from "./GemOperBox";
import type { Gem } from "./gem";

/** A gem that can be decomposed or recast; its icon opens its tip. */
export class RecastBox extends GemOperBox<{ checkBox: CheckBox }> {
  protected override prepare(): void {
    const { checkBox, imgIcon } = this.parts;
    // The box mustn't flip by itself: when the panel refuses a gem at its limit, nothing is
    // redrawn, and a wrong tick would stay.
    checkBox.toggles = false;
    checkBox.on("click", this, this.onClick);
    imgIcon.on("click", this, () => found("GemTips")?.getMe().open(this.dataSource!, undefined, false, false, true));
  }

  protected override render(gem: Gem): void {
    super.render(gem);
    this.parts.imgMask.visible = false;
    this.parts.checkBox.selected = this.isChosen;
  }

  protected override get isChosen(): boolean {
    return found("RecastPanel")?.getMe().isInUpArr(this.dataSource!) === true;
  }

  protected override onClick(): void {
    found("RecastPanel")?.getMe().setInUpArr(this.dataSource!);
  }
}
