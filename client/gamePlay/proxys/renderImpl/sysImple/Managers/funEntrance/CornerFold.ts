import type { Container } from "#engine/Container";
import { Tween } from "#engine/Tween";

/** The row and the column of entrances in a screen's lower left corner, and the button between them. */
interface Corner {
  boxLDH: Container;
  boxLDV: Container;
  btnExpend: Container;
  /** The red dot on the button. */
  boxTip: Container;
}

const FOLDING = 300;
/** Where the row and the column go when they are folded. */
const FOLDED = { x: 350, y: 119 };
const TURNED = 45;

/** Folds the entrances in the corner away. Their red dots show on the button then. */
export class CornerFold {
  private readonly _boxLDHX: number;
  private readonly _boxLDVY: number;
  private _isOpen = true;

  constructor(
    private readonly _ui: Corner,
    private readonly _dots: readonly Container[],
  ) {
    const { boxLDH, boxLDV, boxTip } = _ui;
    this._boxLDHX = boxLDH.x;
    this._boxLDVY = boxLDV.y;
    boxTip.visible = false;
  }

  get isOpen(): boolean {
    return this._isOpen;
  }
  set isOpen(show: boolean) {
    if (show === this._isOpen) return;
    this._isOpen = show;
    const { boxLDH, boxLDV, boxTip, btnExpend } = this._ui;
    boxTip.visible = !show && this._dots.some(({ visible }) => visible);
    btnExpend.rotation = show ? 0 : TURNED;
    fade(boxLDH, { x: show ? this._boxLDHX : FOLDED.x }, show);
    fade(boxLDV, { y: show ? this._boxLDVY : FOLDED.y }, show);
  }
}

function fade(box: Container, place: { x?: number; y?: number }, show: boolean): void {
  if (show) box.visible = true;
  const done = (): void => {
    box.visible = show;
  };
  Tween.to(box, { ...place, alpha: Number(show) }, FOLDING, { done });
}
