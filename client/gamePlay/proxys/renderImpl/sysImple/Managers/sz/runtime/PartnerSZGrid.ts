import { type ClickableItem, IconGridNameCellL } from "../../Others/IconGridNameCellL";

/** A place for divine gear on a hero whom somebody shows. */
export class PartnerSZGrid extends IconGridNameCellL<ClickableItem & { empty?: boolean }> {
  protected override render(piece: ClickableItem & { empty?: boolean }): void {
    const { ctn, name } = this.parts;
    ctn.visible = !piece.empty;
    if (!piece.empty) super.render(piece);
    else if (name) name.text = "";
  }
}
