/*
 * Keeps two pictures in one place, the entry's normal and selected look. `render` fills both, and
 * the hub's `onTabRender` shows one by the selected index.
 */
import { EditorImg } from "#client/game/acg/render/sysTools/comp/EditorImg";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { ListCell } from "../Others/ListCell";
import type { TabEntry } from "./listTabs";

const GLOW = "1030";

/** A tab of a hub: the picture of its activity, another one while it is selected, and its dot. */
export class ActTabCell extends ListCell<TabEntry, { icon: EditorImg; dot: Container; selectBox: Container }> {
  private readonly _selected = create(EditorImg);

  protected override prepare(): void {
    const { icon, selectBox } = this.parts;
    // `onTabRender` of the hub finds the picture by this name; under another one its lookup would
    // give nothing to show or hide.
    this._selected.name = "icon2";
    this._selected.pos(icon.x, icon.y).size(icon.width, icon.height);
    // Index 0 lays it beneath the cell's other children, so it doesn't cover the dot.
    this.addChildAt(this._selected, 0);
    this.once("display", this, () => ResGetTools.playSkEffect(selectBox, GLOW, "texiao", true));
  }

  protected override render({ tpl, dot }: TabEntry): void {
    this.parts.icon.resID = tpl.btnRes;
    this._selected.resID = tpl.btnRes2;
    this.parts.dot.visible = dot;
  }
}
