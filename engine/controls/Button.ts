import type { ClickEvent } from "../ClickEvent";
import { Container } from "../Container";
import { Label } from "../text/Label";
import { StatePicture } from "./StatePicture";

/** How a button looks; tab bars and radio groups take the same for the items that they make. */
export interface ButtonLook {
  skin?: string;
  /** The looks that the skin holds, from the top: normal, hovered, pressed. With two, the second is the pressed one. */
  stateNum?: number;
  sizeGrid?: string;
  labelFont?: string;
  labelSize?: number;
  /** Colours when normal, hovered and pressed, separated by commas; the last one serves the rest. */
  labelColors?: string;
  labelStroke?: number;
  labelStrokeColor?: string;
}

/**
 * A picture to click, with a text on it. A button that stays selected keeps the look of a pressed one.
 * Anything may stand on a button; its own picture and text never take the pointer.
 */
export class Button extends Container implements ButtonLook {
  /** Called with every click. */
  clickHandler?: (event: ClickEvent) => void;
  override needsLook = true;

  protected readonly face = new StatePicture();
  protected readonly text = new Label();
  private _state = 0;
  private _selected = false;
  private _labelColors = ["#ffffff"];

  constructor() {
    super();
    this.text.color = "#ffffff";
    this.text.on("resize", this, this.partChanged);
    this.face.on("resize", this, this.partChanged);
    this.on("mouseover", this, this.hover).on("mousedown", this, this.press);
    this.on("mouseup", this, this.leave).on("mouseout", this, this.leave);
    this.on("click", this, this.clicked);
  }

  protected override madeForMouse(): boolean {
    return true;
  }

  // ---- look

  get skin(): string {
    return this.face.skin;
  }
  set skin(value: string | undefined) {
    if (!this.face.parent) this.addChildAt(this.face, 0);
    this.face.skin = value;
  }

  get stateNum(): number {
    return this.face.count;
  }
  set stateNum(value: number) {
    this.face.count = value;
    this.showState();
  }

  set sizeGrid(value: string | undefined) {
    this.face.sizeGrid = value;
  }

  get label(): string {
    return this.text.text;
  }
  set label(value: string | number | undefined) {
    const text = String(value ?? "");
    if (text && !this.text.parent) this.addChildAt(this.text, this.face.parent ? 1 : 0);
    this.text.text = text;
  }

  get labelFont(): string {
    return this.text.font;
  }
  set labelFont(value: string) {
    this.text.font = value;
  }

  get labelSize(): number {
    return this.text.fontSize;
  }
  set labelSize(value: number) {
    this.text.fontSize = value;
  }

  get labelColors(): string {
    return this._labelColors.join();
  }
  set labelColors(value: string) {
    this._labelColors = value.split(",");
    this.showState();
  }

  get labelStroke(): number {
    return this.text.stroke;
  }
  set labelStroke(value: number) {
    this.text.stroke = value;
  }

  get labelStrokeColor(): string {
    return this.text.strokeColor;
  }
  set labelStrokeColor(value: string) {
    this.text.strokeColor = value;
  }

  // ---- size

  /** Puts picture and text in their places: the picture fills the button, the text stands in its middle. */
  protected placeParts(): void {
    this.face.width = this.hasWidth ? this.width : undefined;
    this.face.height = this.hasHeight ? this.height : undefined;
    this.text.pos((this.width - this.text.width) / 2, (this.height - this.text.height) / 2);
  }

  private partChanged(): void {
    if (this.hasWidth && this.hasHeight) this.placeParts();
    else this.sizeChanged();
  }

  protected override sizeChanged(): void {
    this.placeParts();
    super.sizeChanged();
  }

  protected override measureWidth(): number {
    return this.face.width || this.text.width;
  }

  protected override measureHeight(): number {
    return this.face.height || this.text.height;
  }

  // ---- state

  /** 0 normal, 1 hovered, 2 pressed or selected. */
  get state(): number {
    return this._state;
  }
  set state(value: number) {
    this._state = value;
    this.showState();
  }

  get selected(): boolean {
    return this._selected;
  }
  set selected(value: boolean) {
    this._selected = Boolean(value);
    this.state = this._selected ? 2 : 0;
  }

  private showState(): void {
    const { face, text, _state: state, _labelColors: colors } = this;
    const last = face.count - 1;
    face.look = state === 2 ? last : Math.min(state, Math.max(0, last - 1));
    text.color = colors[Math.min(state, colors.length - 1)];
  }

  private hover(): void {
    if (!this._selected) this.state = 1;
  }

  private press(): void {
    if (!this._selected) this.state = 2;
  }

  private leave(): void {
    if (!this._selected) this.state = 0;
  }

  /** What the button itself does when it is clicked. */
  protected clicked(event: ClickEvent): void {
    this.clickHandler?.(event);
  }
}
