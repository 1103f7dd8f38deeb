/*
 * Draws one stone of the fodder list and lets the player choose it. The choice itself belongs to
 * RuneIntensPanel: a click on the box goes to setSelect, and the cell then draws the box from
 * isSelect. The panel is looked up when needed, and without it the box stays unticked.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import { ItemTips } from "../tips/ItemTips";
import type { Stone } from "./stone";

/** A stone that can be fodder for another; a click on its icon opens its tip. */
export class RuneIntenBagCell extends ListCell<Stone, { ctn: Container; select: CheckBox }> {
  protected override prepare(): void {
    const { ctn, select } = this.parts;
    // The box must not flip by itself, because the panel can refuse a stone once the last level is
    // reached; the render after the click shows what the panel decided.
    select.toggles = false;
    select.on("click", this, this.change);
    ctn.on("click", this, this.onClick);
  }

  protected override render(stone: Stone): void {
    const { ctn, select } = this.parts;
    UITools.showItem(ctn, stone.data).canOperate = false;
    select.selected = found("RuneIntensPanel")?.getMe().isSelect(stone) === true;
  }

  private change(): void {
    const panel = found("RuneIntensPanel")?.getMe();
    panel?.setSelect(this.dataSource!);
    this.render(this.dataSource!);
  }

  private onClick(): void {
    const { data, tpl } = this.dataSource!;
    if (tpl.isExp) ItemTips.getIns().openTips(data);
    else found("RuneTips")?.getMe().open(data, undefined, false);
  }
}
