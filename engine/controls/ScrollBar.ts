import type { ClickEvent } from "../ClickEvent";
import type { Container } from "../Container";
import { Picture } from "../Picture";
import { stage } from "../Stage";
import { Tween } from "../Tween";
import { Glide } from "./Glide";
import { type Grabbed, Grip } from "./Grip";

/** So quickly a list may glide while a finger still aims at a row in it, in pixels a millisecond. */
const aimable = 0.15;

export type ScrollWay = "vertical" | "horizontal" | "";

/** A control whose content a scroll bar moves. */
export interface Scrolled extends Container {
  /** Called with every move of the bar. */
  scrolled(): void;
  /** Puts the bar's picture before the content. */
  addThumb?(thumb: Picture): void;
}

/**
 * How far a panel, list or text area is scrolled. The finger scrolls by dragging the area itself, the wheel works too.
 * `value` counts the pixels from the content's start; it can be set and tweened. Event "change" with every move.
 */
export class ScrollBar extends Glide implements Grabbed {
  private _hide = false;
  private _way: ScrollWay = "";
  private _thumb?: Picture;
  private readonly _grip = new Grip(this);
  private _from = 0;

  constructor(private readonly _area: Scrolled) {
    super();
  }

  /** The direction in which the area can be dragged. */
  get way() {
    return this._way;
  }
  set way(value: ScrollWay) {
    if (value === this._way) return;
    this._way = value;
    this._area.off("mousedown", this).off("mousewheel", this);
    if (value) this._area.on("mousedown", this, this.press).on("mousewheel", this, this.turn);
  }

  /** The picture that shows how far the content is scrolled; there is none unless it is set. */
  get skin(): string {
    return this._thumb?.skin ?? "";
  }
  set skin(value: string) {
    if (!this._thumb) {
      this._thumb = new Picture();
      this._area.addThumb?.(this._thumb);
    }
    this._thumb.skin = value;
    this.placeThumb();
  }

  /** True: the bar isn't drawn; the area can still be dragged. */
  get hide() {
    return this._hide;
  }
  set hide(value: boolean) {
    this._hide = value;
    this.placeThumb();
  }

  protected override moved(): void {
    this._area.scrolled();
    this.placeThumb();
    super.moved();
  }

  /** Puts the bar's picture at the area's edge, as long as the part that is in sight. */
  placeThumb(): void {
    const thumb = this._thumb;
    if (!thumb) return;
    const range = this.max - this.min;
    thumb.visible = !this._hide && range > 0;
    const { width, height } = this._area;
    const room = this._way === "horizontal" ? width : height;
    const length = Math.max(30, (room * room) / (room + range));
    const at = range && ((room - length) * (Math.max(this.min, Math.min(this.max, this.value)) - this.min)) / range;
    if (this._way === "horizontal") {
      thumb.width = length;
      thumb.pos(at, height - thumb.height);
    } else {
      thumb.height = length;
      thumb.pos(width - thumb.width, at);
    }
  }

  private turn(event: ClickEvent): void {
    const before = this.value;
    this.value += event.delta;
    // the area outside of this one scrolls when this one is at its end
    if (this.value !== before) event.stopPropagation();
  }

  private press(): void {
    if (this.max <= this.min) return;
    Tween.clearAll(this);
    const rushes = this.pace > aimable;
    this.stop();
    // a finger that stops a rushing list means no click
    this._grip.follow(rushes);
  }

  waits(dx: number, dy: number): boolean {
    return this._way === "horizontal" ? Math.abs(dx) < Math.abs(dy) : Math.abs(dy) < Math.abs(dx);
  }

  grabbed(): void {
    this._from = this.finger();
    this.grab();
  }

  /** The finger's place along the way, in the area's own pixels. */
  private finger(): number {
    const place = this._area.globalToLocal({ x: stage.mouseX, y: stage.mouseY });
    return this._way === "horizontal" ? place.x : place.y;
  }

  dragged(): void {
    this.pull(this._from - this.finger());
  }

  dropped(): void {
    this.drop();
  }

  /** Lets go of the finger and ends; called when the area is destroyed. */
  free(): void {
    this._grip.release();
    this.stop();
    Tween.clearAll(this);
    this.offAll();
  }
}
