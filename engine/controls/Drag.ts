import type { Container, Point } from "../Container";
import type { Rect } from "../Painter";
import { stage } from "../Stage";
import { Glide } from "./Glide";
import { type Grabbed, Grip } from "./Grip";

/** So quickly a map may glide while a finger still aims at a house on it, in pixels a millisecond. */
const aimable = 0.4;

export interface DragOptions {
  /** Where the container's x and y may go; anywhere when it is left out. */
  area?: Rect;
  /** The content glides on when the finger leaves it. */
  inertia?: boolean;
  /** How far it can be pulled out of its area, and the milliseconds that it takes to spring back. */
  elasticDistance?: number;
  elasticBackTime?: number;
  /** Nothing else feels the finger once it drags, so that letting go clicks nothing. A tap that trembles is still a tap. */
  alone?: boolean;
  /** It stays under the finger, which has gone some way already before it drags. */
  catchesUp?: boolean;
}

/**
 * Lets a finger move a container: `start` on a press, and it follows until it is let go.
 * The container tells "dragmove" with every step and "dragend" when it has come to rest.
 */
export class Drag implements Grabbed {
  area?: Rect;
  /** Set when it waits for a real movement. */
  readonly waits?: () => boolean;
  private readonly _grip = new Grip(this);
  private _axes: Glide[] = [];
  private _moving = 0;
  /** Where the finger has taken hold. */
  private _from: Point = { x: 0, y: 0 };

  constructor(
    private readonly _target: Container,
    private readonly _options: DragOptions = {},
  ) {
    this.area = _options.area;
    if (_options.alone) this.waits = () => false;
  }

  /** To be called while a finger presses. */
  start(): void {
    const rushes = this._axes.some(({ pace }) => pace > aimable);
    for (const axis of this._axes) axis.stop();
    this._from = this.finger();
    // a finger that stops a rushing map means no click
    this._grip.follow(rushes || !this.waits);
  }

  /** Lets it go before the finger is lifted. */
  stop(): void {
    this._grip.release();
  }

  grabbed(): void {
    const { x, y, width, height } = this.area ?? { x: -1e6, y: -1e6, width: 2e6, height: 2e6 };
    this._axes = [this.makeAxis(this._target.x, x, width), this.makeAxis(this._target.y, y, height)];
    if (!this._options.catchesUp) this._from = this.finger();
  }

  private makeAxis(value: number, start: number, length: number): Glide {
    const { inertia = false, elasticDistance = 0, elasticBackTime = 300 } = this._options;
    const axis = Object.assign(new Glide(), { inertia, elasticDistance, elasticBackTime });
    axis.setRange(start, start + length);
    axis.value = value;
    axis.grab();
    return axis.on("change", this, this.moved).on("rest", this, this.rested);
  }

  /** Where the finger is among the container's neighbours. */
  private finger(): Point {
    const place = { x: stage.mouseX, y: stage.mouseY };
    return this._target.parent?.globalToLocal(place) ?? place;
  }

  dragged(): void {
    const { x, y } = this.finger();
    const [alongX, alongY] = this._axes;
    alongX.pull(x - this._from.x);
    alongY.pull(y - this._from.y);
  }

  dropped(): void {
    this._moving = this._axes.length;
    for (const axis of this._axes) axis.drop();
  }

  private moved(): void {
    const [x, y] = this._axes;
    this._target.pos(x.value, y.value);
    this._target.event("dragmove");
  }

  private rested(): void {
    this._moving -= 1;
    if (!this._moving) this._target.event("dragend");
  }
}
