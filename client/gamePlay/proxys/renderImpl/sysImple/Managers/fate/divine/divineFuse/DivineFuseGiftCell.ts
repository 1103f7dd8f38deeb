/*
 * Draws one fate in the list of DivineFuseGift and reports a click on its picture back to that
 * panel. The name and level are left blank without a template, and a mark shows whether a hero
 * wears the fate.
 */
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { found } from "../../../found";
import { ListCell } from "../../../Others/ListCell";
import type { FateEntry } from "../../fateEntry";
import { showFrame } from "../../runtime/FateGrid";
import { FatePicture } from "../../runtime/FatePicture";

/** A fate that can be fused. */
export class DivineFuseGiftCell extends ListCell<
  FateEntry,
  { imgRune: Container; FateName: Label; imgisEquip: Container }
> {
  private _picture!: FatePicture;

  protected override prepare(): void {
    this._picture = new FatePicture(this.parts.imgRune);
    // Bound once for the cell; dataSource is read at the click, so it is the fate shown then.
    this.parts.imgRune.on("click", this, () => found("DivineFuseGift")?.getMe().choose(this.dataSource!));
  }

  protected override render(fate: FateEntry): void {
    const { imgRune, FateName, imgisEquip } = this.parts;
    showFrame(imgRune, fate);
    this._picture.show(fate);
    FateName.text = fate.tpl ? `${fate.data!.level}级${fate.tpl.name}` : "";
    imgisEquip.visible = SysRef.fateManager.is_equiped(fate.data!.onlyId!);
  }
}
