/*
 * Draws one gem of the panel's list and lets a click toggle it. The cell holds no choice of its
 * own: both the mask and the click ask `GemOperPanel` whether the gem lies in a place, so the
 * panel has to refresh the list after every change.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import { found } from "../found";
import { ListCell } from "../Others/ListCell";
import type { Gem } from "./gem";

/** A single gem in a list; a press takes it into the synthesis, or out of it. */
export class GemOperBox<Parts extends object = object> extends ListCell<
  Gem,
  { imgIcon: Container; imgMask: Container } & Parts
> {
  protected override prepare(): void {
    this.on("click", this, this.onClick);
  }

  protected override render({ data, overlay }: Gem): void {
    // The count is set to 1 on a copy, so the bag's own data keeps its number.
    const item = overlay === false ? { ...data, dwCount: 1 } : data;
    UITools.showItem(this.parts.imgIcon, item).canOperate = false;
    this.parts.imgMask.visible = this.isChosen;
  }

  protected get isChosen(): boolean {
    return found("GemOperPanel")?.getMe().isInUpArr(this.dataSource!) === true;
  }

  protected onClick(): void {
    const panel = found("GemOperPanel")?.getMe();
    if (this.isChosen) panel?.refreshState(this.dataSource!);
    else panel?.addUpGem(this.dataSource!);
  }
}
