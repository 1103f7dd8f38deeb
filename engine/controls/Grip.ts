import { pointer, roll } from "../Pointer";
import { stage } from "../Stage";

/** What a finger can drag. */
export interface Grabbed {
  /** Says whether it still waits for the finger to go its way; until then letting go is a click. Without it, it is grabbed at once. */
  waits?(dx: number, dy: number): boolean;
  grabbed?(): void;
  dragged(): void;
  dropped(): void;
}

/**
 * Follows a finger from the press to where it is lifted, wherever it goes.
 * A press may lie in a list in a panel on a map: the first whose way the finger goes takes it, the others let go.
 */
export class Grip {
  private static _taker?: Grip;
  private _x = 0;
  private _y = 0;
  private _holds = false;

  constructor(private readonly _thing: Grabbed) {}

  /** Begins to follow the finger that is on the stage now. */
  follow(atOnce = !this._thing.waits): void {
    if (!pointer.pressed) return;
    this._x = stage.mouseX;
    this._y = stage.mouseY;
    stage.on("mousemove", this, this.move).on("mouseup", this, this.release);
    if (atOnce) this.take();
  }

  private take(): void {
    if (this._thing.waits) pointer.cancelClick();
    Grip._taker = this;
    this._holds = true;
    this._thing.grabbed?.();
  }

  private move(): void {
    if (Grip._taker && Grip._taker !== this) return this.release();
    if (!this._holds) {
      const dx = stage.mouseX - this._x;
      const dy = stage.mouseY - this._y;
      const way = Math.max(Math.abs(dx), Math.abs(dy)) * stage.pageScale;
      if (way < roll || this._thing.waits?.(dx, dy)) return;
      this.take();
    }
    this._thing.dragged();
  }

  /** Lets the finger go before it is lifted. */
  release(): void {
    stage.off("mousemove", this).off("mouseup", this);
    if (Grip._taker === this) Grip._taker = undefined;
    if (!this._holds) return;
    this._holds = false;
    this._thing.dropped();
  }
}
