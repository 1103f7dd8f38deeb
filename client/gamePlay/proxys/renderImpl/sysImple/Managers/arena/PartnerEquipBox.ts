/*
 * Draws a worn piece as an icon and, on a click, picks the tip by the slot that the piece belongs
 * to.
 */
import type { Container } from "#engine/Container";
import { found } from "../found";
import { EquipType } from "../item/EquipType";
import { enter } from "../Others/enter";
import { IconBox } from "../Others/runtime/IconBox";
import type { ShownPiece } from "./info/gear";

/** Something that a shown hero wears. A click opens its tip, on which nothing can be done with it. */
export class PartnerEquipBox extends IconBox<ShownPiece, { ctn: Container }> {
  protected override prepare(): void {
    this.on("click", this, this.openTip);
  }

  protected override render(piece: ShownPiece): void {
    const { ctn } = this.parts;
    // A piece without `dwBaseId` is an empty slot: an icon left from before goes, and a click does
    // nothing.
    if (!piece.dwBaseId) return this.remove(ctn);
    // Copied before the icon is made, so that the jewel already carries it.
    if (piece.equipInfo?.index === EquipType.JEWEL) piece.jewIntens = piece.param1;
    this.checkRemove(ctn, ctn.width, ctn.height).canOperate = false;
  }

  private openTip(): void {
    const piece = this.dataSource;
    if (!piece?.dwBaseId) return;
    // Must be asked first, because the other branches read `equipInfo.index`.
    if (!piece.equipInfo) enter(found("RuneTips"), Tip => Tip.getMe().open(piece));
    else if (piece.equipInfo.index === EquipType.JEWEL) found("JewelTip")?.getMe().openTips(piece, false, false);
    else if (piece.equipInfo.index === EquipType.FAIRY) found("FairyTips")?.getMe().openTips(piece, false, false);
    else found("EquipTip")?.getMe().openTips(piece, true, false, true, piece.cardid);
  }
}
