/*
 * Shows one bag piece in the melting list and passes presses on: the icon opens the piece's tip,
 * the check box adds or drops the piece's id in SZMeltTips. The choice lives in SZMeltTips and not
 * in the cell, so each render reads the tick back from there.
 */
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import type { Label } from "#engine/text/Label";
import { ownIdOf } from "../../card/equip/wearer";
import { found } from "../../found";
import { IconGridNameCellL } from "../../Others/IconGridNameCellL";
import type { DivineItem } from "../piece";

interface Parts {
  lev: Label;
  select?: Container;
  checkBox: CheckBox;
}

/** A piece that can be melted. */
export class SZMeltGrid extends IconGridNameCellL<DivineItem, Parts> {
  protected override prepare(): void {
    const { ctn, checkBox } = this.parts;
    ctn.on("click", this, () => found("SZTips")?.getMe().open(this.dataSource!, undefined, false, false, true));
    checkBox.on("click", this, this.toggle);
  }

  protected override render(piece: DivineItem): void {
    super.render({ ...piece, canOperate: true } as DivineItem);
    const { name, lev, checkBox } = this.parts;
    if (name) name.text = "";
    lev.text = piece.swlev || "";
    checkBox.selected = found("SZMeltTips")?.getMe().isSelected(ownIdOf(piece)) === true;
  }

  /**
   * Leaves the box alone: both calls refresh the list, and the render sets the tick, also for a
   * piece refused at the limit.
   */
  private toggle(): void {
    const melting = found("SZMeltTips")?.getMe();
    const id = ownIdOf(this.dataSource!);
    if (melting?.isSelected(id)) melting.delSelect(id);
    else melting?.addSelect(id);
  }
}
