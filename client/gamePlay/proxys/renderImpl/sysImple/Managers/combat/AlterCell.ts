/*
 * Draws a fighter's portrait from its template row and lays one of two marks over it, depending on
 * health and on whether it is in combat.
 */
import type { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { FellowGrid, type FellowInfo } from "../grid/FellowGrid";
import { ListCell } from "../Others/ListCell";

const SIZE = 106;

/** A fighter who waits beside the field, has come in, or has fallen. */
export class AlterCell extends ListCell<Cret, { imgDeadTip: Container; imgCombat: Container }> {
  private _grid?: FellowGrid;

  protected override render(cret: Cret): void {
    const { imgDeadTip, imgCombat } = this.parts;
    const row = cret.getTplInfo();
    const info: FellowInfo = { baseInfo: row, templateInfo: row };
    // The grid is made once and then only given new info; it goes in at index 0 to lie beneath the
    // marks.
    if (this._grid) this._grid.info = info;
    else this._grid = this.addChildAt(create(FellowGrid, info, SIZE, SIZE), 0);
    imgDeadTip.visible = cret.curHP <= 0;
    // A fallen fighter shows only the mark of death, even if onCombat is still set.
    imgCombat.visible = cret.curHP > 0 && cret.onCombat;
  }
}
