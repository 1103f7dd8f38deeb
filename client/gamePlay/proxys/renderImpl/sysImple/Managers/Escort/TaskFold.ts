import type { Container } from "#engine/Container";
import { ease } from "#engine/ease";
import { Tween } from "#engine/Tween";

const TIME = 300;
/** So much of a part still stands over the edge when it has gone. */
const SUNK = 1.8;

/** Folds the box with the player's task away, so that the road is seen, and brings it back. */
export class TaskFold {
  private readonly _places: ReadonlyMap<Container, number>;
  private _isSpread = true;
  private _moves = false;

  constructor(
    private readonly _box: Container,
    private readonly _arrow: Container,
  ) {
    this._places = new Map(_box.children.map(part => [part, part.y]));
  }

  /** Where the arrow stands: over the box, or over the lower edge. */
  private get arrowPlace(): number {
    const { y, height } = this._box;
    return y - (this._isSpread ? height : 0) - this._arrow.height / 2;
  }

  /** The screen opens, perhaps higher than before. */
  place(): void {
    this._arrow.y = this.arrowPlace;
  }

  toggle(): void {
    if (this._moves) return;
    this._moves = true;
    this._isSpread = !this._isSpread;
    const isSpread = this._isSpread;
    const way = { ease: isSpread ? ease.backOut : undefined };
    this._box.visible = true;
    Tween.to(this._arrow, { rotation: isSpread ? 0 : 180, y: this.arrowPlace }, TIME, {
      ...way,
      done: () => {
        this._moves = false;
        this._box.visible = isSpread;
      },
    });
    for (const [part, place] of this._places) {
      const sunk = this._box.height - part.height / SUNK;
      Tween.to(part, { y: isSpread ? place : sunk, alpha: isSpread ? 1 : -1 }, TIME, way);
    }
  }
}
