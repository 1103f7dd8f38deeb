import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell, partsOf } from "../Others/ListCell";

/** A combat power, and behind it, in screens that have room for it, how much it would grow: that blinks. */
export class CPBox extends ListCell<unknown, { labCP: Label; boxAddCP?: Container }> {
  private _cp = 0;
  private _addCP = -1;

  get cp(): number {
    return this._cp;
  }
  set cp(value: number) {
    if (value === this._cp) return;
    this._cp = value;
    const { labCP, boxAddCP } = this.parts;
    labCP.text = Math.floor(value);
    if (boxAddCP) boxAddCP.x = labCP.x + labCP.textWidth + 10;
  }

  get addCP(): number {
    return this._addCP;
  }
  set addCP(value: number) {
    const { boxAddCP } = this.parts;
    if (value === this._addCP || !boxAddCP) return;
    this._addCP = value;
    boxAddCP.visible = value > 0;
    if (value > 0) {
      YYBling.register(boxAddCP, 500);
      partsOf<{ labAddCP: Label }>(boxAddCP).labAddCP.text = Math.floor(value);
    } else YYBling.unregister(boxAddCP);
  }
}
