import type { Rect } from "../Painter";
import { Picture } from "../Picture";
import { Label } from "./Label";
import { pageField } from "./PageField";
import { TextLook } from "./TextLook";
import { allowed, type TypingRules } from "./typing";

/**
 * A text that the player types.
 * Events: "input" with every change by typing, "focus", "blur", and "enter" when that key ends a line.
 */
export class TextInput extends TextLook implements TypingRules {
  type: "text" | "number" | "password" = "text";
  maxChars = 0;
  /** False: it is only read. */
  editable = true;

  private readonly _label = new Label();
  private readonly _background = new Picture();
  private _text = "";
  private _prompt = "";
  private _promptColor = "#a8a8a8";
  private _restrict = "";
  private _multiline: boolean;
  private _focused = false;
  private _scrollY = 0;

  constructor(multiline = false) {
    super(multiline ? { wordWrap: true } : { valign: "middle" });
    this._multiline = multiline;
    this._background.on("resize", this, this.partChanged);
    this._label.on("resize", this, this.partChanged);
    this.on("click", this, this.clicked);
  }

  protected override madeForMouse(): boolean {
    return this.editable;
  }

  // ---- text

  get text(): string {
    return this._text;
  }
  set text(value: string | number | undefined) {
    const text = String(value ?? "");
    if (text === this._text) return;
    this._text = text;
    pageField.show(this);
    this.showText();
  }

  /** Shown while there is no text. */
  get prompt(): string {
    return this._prompt;
  }
  set prompt(value: string | undefined) {
    this._prompt = value ?? "";
    this.showText();
  }

  get promptColor(): string {
    return this._promptColor;
  }
  set promptColor(value: string) {
    this._promptColor = value;
    this.showText();
  }

  /** The characters that may be typed, as in "a-zA-Z0-9"; all when it is empty. */
  get restrict(): string {
    return this._restrict || (this.type === "number" ? "0-9" : "");
  }
  set restrict(value: string | undefined) {
    this._restrict = value ?? "";
  }

  get multiline(): boolean {
    return this._multiline;
  }
  set multiline(value: boolean) {
    this._multiline = value;
    this.wordWrap = value;
    this.valign = value ? "top" : "middle";
  }

  /** How wide the text is, whatever the width of the input. */
  get textWidth(): number {
    return this._text ? this._label.textWidth : 0;
  }

  get textHeight(): number {
    return this._label.textHeight;
  }

  // ---- typing

  /** True while the player types here. Setting it opens the keyboard of a phone only when the player has just tapped. */
  get focus(): boolean {
    return this._focused;
  }
  set focus(value: boolean) {
    if (value === this._focused || (value && !(this.editable && this.onStage))) return;
    this._focused = value;
    if (value) pageField.open(this);
    else pageField.close(this);
    this.showText();
    this.event(value ? "focus" : "blur");
  }

  private clicked(): void {
    this.focus = true;
  }

  /** Takes what the player has typed, as far as it is allowed. */
  typed(text: string): void {
    const before = this._text;
    this.text = allowed(text, this);
    if (this._text !== before) this.event("input");
  }

  /** The player has pressed the enter key. */
  enter(): void {
    this.event("enter");
    if (!this._multiline) this.focus = false;
  }

  protected override undisplayed(): void {
    this.focus = false;
  }

  // ---- look

  get skin(): string {
    return this._background.skin;
  }
  set skin(value: string | undefined) {
    this.showBackground().skin = value;
  }

  /** What lies behind the text; it comes with the first thing to show there. */
  protected showBackground(): Picture {
    if (!this._background.parent) this.addChildAt(this._background, 0);
    return this._background;
  }

  /** Borders of the skin that keep their size: "top,right,bottom,left[,repeat]". */
  set sizeGrid(value: string | undefined) {
    this._background.sizeGrid = value;
  }

  /** How far the text is scrolled up. */
  get scrollY(): number {
    return Math.min(this._scrollY, this.maxScrollY);
  }
  set scrollY(value: number) {
    this._scrollY = Math.max(0, value);
    this.placeParts();
  }

  get maxScrollY(): number {
    return Math.max(0, this.textHeight - this.textBox.height);
  }

  /** Where the text stands. */
  get textBox(): Rect {
    const [top, right, bottom, left] = this.look.padding;
    return {
      x: left,
      y: top,
      width: Math.max(0, this.width - left - right),
      height: Math.max(0, this.height - top - bottom),
    };
  }

  protected override lookChanged(): void {
    this.showText();
  }

  private showText(): void {
    const { _label: label, _text: text } = this;
    if (!label.parent) this.addChildAt(label, this._background.parent ? 1 : 0);
    label.copyLook(this, { padding: [0, 0, 0, 0], color: text ? this.color : this._promptColor });
    label.text = text && this.type === "password" ? "●".repeat(text.length) : text || this._prompt;
    label.visible = !(this._focused && text && pageField.isOpen);
    this.placeParts();
  }

  private partChanged(): void {
    if (this.hasWidth && this.hasHeight) this.placeParts();
    else this.sizeChanged();
  }

  protected override sizeChanged(): void {
    this.placeParts();
    super.sizeChanged();
  }

  private placeParts(): void {
    const { x, y, width, height } = this.textBox;
    const { _label: label, scrollY } = this;
    this._background.width = this.hasWidth ? this.width : undefined;
    this._background.height = this.hasHeight ? this.height : undefined;
    label.width = this.hasWidth ? width : undefined;
    label.height = this.hasHeight ? height : undefined;
    label.pos(x, y - scrollY);
    const fits = label.textWidth <= width && label.textHeight <= height;
    label.clip = fits ? undefined : { x: 0, y: scrollY, width, height };
  }

  protected override measureWidth(): number {
    const [, right, , left] = this.look.padding;
    return this._background.width || this._label.width + left + right;
  }

  protected override measureHeight(): number {
    const [top, , bottom] = this.look.padding;
    return this._background.height || this._label.height + top + bottom;
  }
}
