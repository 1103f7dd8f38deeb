import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell, partsOf } from "./ListCell";

interface Parts {
  labCP: Label;
  /** Stands behind the number. */
  boxAddCP?: Container;
  /** Shows how much more it becomes, with the label "labAddCP" inside. */
  CPbox?: Container;
}

const GAP = 10;

/** A combat power, and what the next step adds to it. */
export class CPBox extends ListCell<unknown, Parts> {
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
    if (boxAddCP) boxAddCP.x = labCP.x + labCP.textWidth + GAP;
  }

  get addCP(): number {
    return this._addCP;
  }
  set addCP(value: number) {
    const box = this.gainBox;
    if (value === this._addCP || !box) return;
    this._addCP = value;
    this.showGain(box, value);
  }

  protected get gainBox(): Container | undefined {
    return this.parts.CPbox;
  }

  protected showGain(box: Container, gain: number): void {
    box.visible = gain > 0;
    if (gain > 0) partsOf<{ labAddCP: Label }>(box).labAddCP.text = Math.floor(gain);
  }
}
