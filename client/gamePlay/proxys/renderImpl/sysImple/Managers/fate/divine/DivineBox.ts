/*
 * Draws one diviner of the list and lights up the one who is present. The list renders its cells
 * anew whenever DivineManager assigns its array, so the cell remembers whether it was lit and
 * starts or clears the effect just when that changes.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { LastingEffect } from "../../Others/LastingEffect";
import { ListCell } from "../../Others/ListCell";

/** A diviner, and who of them is there. */
export interface Diviner {
  tpl: RowIn<"mydb_zhanbujuese_tbl">;
  /**
   * The id of the diviner who is there, the same in every row; render compares it with tpl.id.
   */
  curr: number;
}

const LIGHT = "50033";

/** A diviner in his row. Light spreads around the one who comes. */
export class DivineBox extends ListCell<Diviner, { head: IconApe; select: Container; ring: IconApe; labName: Label }> {
  private readonly _light = new LastingEffect();
  private _isHere = false;

  protected override render({ tpl, curr }: Diviner): void {
    const { head, ring, labName } = this.parts;
    head.resID = `${tpl.res}.png`;
    ring.resID = `${tpl.res}_1.png`;
    labName.text = tpl.name;
    this.select = tpl.id === curr;
  }

  private set select(isHere: boolean) {
    this.parts.select.visible = this.parts.ring.visible = isHere;
    // Without this check each redraw of the list would start the light again.
    if (isHere === this._isHere) return;
    this._isHere = isHere;
    if (isHere) this._light.play(this.parts.select, LIGHT, "kuosan", "changzhu");
    else this._light.clear();
  }
}
