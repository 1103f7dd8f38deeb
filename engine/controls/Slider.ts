import { Container } from "../Container";
import { Picture } from "../Picture";
import { stage } from "../Stage";
import { type Grabbed, Grip } from "./Grip";
import { ProgressBar, partSkin } from "./ProgressBar";

/**
 * A knob on a bar that sets a number, by dragging it or by pressing on the bar.
 * The pictures beside its skin "bar.png" are "bar$bar.png" for the filled part and "bar$knob.png".
 * Event "change" whenever the value is another.
 */
export class Slider extends Container implements Grabbed {
  /** Called with the new value, whoever changed it. */
  changeHandler?: (value: number) => void;

  protected readonly bar = new ProgressBar();
  protected readonly knob = new Picture();
  private readonly _grip = new Grip(this);
  private _min = 0;
  private _max = 100;
  private _step = 1;
  private _value = 0;

  constructor() {
    super();
    this.on("mousedown", this, this.press);
    this.bar.on("resize", this, this.placeKnob);
    this.knob.on("resize", this, this.placeKnob);
  }

  get skin(): string {
    return this.bar.skin;
  }
  set skin(value: string) {
    if (!this.bar.parent) this.addChildren(this.bar, this.knob);
    this.bar.skin = value;
    this.knob.skin = partSkin(value, "knob");
  }

  set sizeGrid(value: string | undefined) {
    this.bar.sizeGrid = value;
  }

  // ---- value

  get min() {
    return this._min;
  }
  set min(value: number) {
    this._min = value;
    this.value = this._value;
    this.showValue();
  }

  get max() {
    return this._max;
  }
  set max(value: number) {
    this._max = value;
    this.value = this._value;
    this.showValue();
  }

  /** The value moves in steps of this size from `min` on; 0 lets it stand anywhere. */
  get step() {
    return this._step;
  }
  set step(value: number) {
    this._step = value;
    this.value = this._value;
  }

  get value() {
    return this._value;
  }
  set value(value: number) {
    const next = this.allowed(value);
    if (next === this._value) return;
    this._value = next;
    this.showValue();
    this.event("change");
    if (next === this._value) this.changeHandler?.(next);
  }

  private allowed(value: number): number {
    const { _min: min, _max: max, _step: step } = this;
    const stepped = step > 0 ? min + Math.round((value - min) / step) * step : value;
    // steps like 0.1 don't add up to round numbers by themselves
    return Math.max(min, Math.min(max, Number(stepped.toFixed(6)) || 0));
  }

  private get share(): number {
    return this._max > this._min ? (this._value - this._min) / (this._max - this._min) : 0;
  }

  private showValue(): void {
    this.bar.value = this.share;
    this.placeKnob();
  }

  // ---- the finger

  protected press(): void {
    this._grip.follow();
  }

  grabbed(): void {
    this.dragged();
  }

  /** Sets the value that lies under the finger. */
  dragged(): void {
    const { x } = this.globalToLocal({ x: stage.mouseX, y: stage.mouseY });
    const room = this.width - this.knob.width;
    if (room > 0) this.value = this._min + ((x - this.knob.width / 2) / room) * (this._max - this._min);
  }

  dropped(): void {}

  // ---- size

  private placeKnob(): void {
    const { knob, width, height } = this;
    knob.pos((width - knob.width) * this.share, (height - knob.height) / 2);
  }

  protected override sizeChanged(): void {
    this.bar.width = this.hasWidth ? this.width : undefined;
    this.bar.height = this.hasHeight ? this.height : undefined;
    this.placeKnob();
    super.sizeChanged();
  }

  protected override measureWidth(): number {
    return this.bar.width;
  }

  protected override measureHeight(): number {
    return this.bar.height;
  }
}
