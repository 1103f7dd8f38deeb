import { Container } from "../Container";
import type { Ink, Painter, TextView } from "../Painter";
import { timer } from "../Timer";
import { type Block, layoutText, type Run, type TextStyle } from "./layout";
import { cssFont } from "./measure";

export type Align = "left" | "center" | "right";
export type Valign = "top" | "middle" | "bottom";

/** The letters' style, and how the whole text stands in its box. */
interface Look extends TextStyle {
  align: Align;
  valign: Valign;
  wordWrap: boolean;
  leading?: number;
  lineHeight: number;
}

const plain: Look = {
  font: "Body",
  fontSize: 22,
  color: "#000000",
  bold: false,
  underline: false,
  letterSpacing: 0,
  stroke: 0,
  strokeColor: "#000000",
  align: "left",
  valign: "top",
  wordWrap: false,
  lineHeight: 0,
};

/** Texts that changed in this frame; each is drawn once, at its end. */
const changed = new Set<TextControl>();

function drawChanged(): void {
  for (const text of changed) text.draw();
  changed.clear();
}

/**
 * What all texts on the stage share: their look, their layout and when they are drawn.
 * Sizes are right at once after every change; a text without a width of its own grows with its content.
 */
export abstract class TextControl<R extends Run = Run> extends Container {
  declare protected _view?: TextView;
  private _look = { ...plain };
  private _padding = [0, 0, 0, 0];
  private _block?: Block<R>;

  /** The text as runs of one style each. */
  protected abstract makeRuns(style: TextStyle): R[];

  /** The family: "Body", "Title" or one of the device. */
  get font() {
    return this._look.font;
  }
  set font(value: string) {
    this.change("font", value);
  }

  get fontSize() {
    return this._look.fontSize;
  }
  set fontSize(value: number) {
    this.change("fontSize", value);
  }

  get color() {
    return this._look.color;
  }
  set color(value: string) {
    this.change("color", value);
  }

  get bold() {
    return this._look.bold;
  }
  set bold(value: boolean) {
    this.change("bold", value);
  }

  get underline() {
    return this._look.underline;
  }
  set underline(value: boolean) {
    this.change("underline", value);
  }

  get letterSpacing() {
    return this._look.letterSpacing;
  }
  set letterSpacing(value: number) {
    this.change("letterSpacing", value);
  }

  /** Width of the outline. */
  get stroke() {
    return this._look.stroke;
  }
  set stroke(value: number) {
    this.change("stroke", value);
  }

  get strokeColor() {
    return this._look.strokeColor;
  }
  set strokeColor(value: string) {
    this.change("strokeColor", value);
  }

  get align() {
    return this._look.align;
  }
  set align(value: Align) {
    this.change("align", value);
  }

  get valign() {
    return this._look.valign;
  }
  set valign(value: Valign) {
    this.change("valign", value);
  }

  /** Breaks lines that are longer than the width that was set. */
  get wordWrap() {
    return this._look.wordWrap;
  }
  set wordWrap(value: boolean) {
    this.change("wordWrap", value);
  }

  /** The least height of a line. */
  get lineHeight() {
    return this._look.lineHeight;
  }
  set lineHeight(value: number) {
    this.change("lineHeight", value);
  }

  /** Room between two lines: 4, or none beside a line height, unless it is set. */
  get leading(): number {
    return this._look.leading ?? (this._look.lineHeight ? 0 : 4);
  }
  set leading(value: number | undefined) {
    this.change("leading", value);
  }

  /** Room around the text: "top,right,bottom,left". */
  get padding(): string {
    return this._padding.join();
  }
  set padding(value: string) {
    const [top = 0, right = 0, bottom = 0, left = 0] = value.split(",").map(Number);
    this._padding = [top, right, bottom, left];
    this.textChanged();
  }

  private change<K extends keyof Look>(key: K, value: Look[K]): void {
    if (this._look[key] === value) return;
    this._look[key] = value;
    this.textChanged();
  }

  /** How wide the text itself is, without padding. */
  get textWidth(): number {
    return this.block.width;
  }

  get textHeight(): number {
    return this.block.height;
  }

  /** The text in lines. */
  protected get block(): Block<R> {
    if (!this._block) {
      const { wordWrap, lineHeight } = this._look;
      const [, right, , left] = this._padding;
      const width = wordWrap && this.hasWidth ? Math.max(0, this.width - left - right) : undefined;
      this._block = layoutText(this.makeRuns(this._look), { width, lineHeight, leading: this.leading });
    }
    return this._block;
  }

  protected override measureWidth(): number {
    return this._padding[3] + this.textWidth + this._padding[1];
  }

  protected override measureHeight(): number {
    return this._padding[0] + this.textHeight + this._padding[2];
  }

  /** To be called when the text or its look is another. */
  protected textChanged(): void {
    if (this.hasWidth && this.hasHeight) {
      this._block = undefined;
      this.drawLater();
    } else this.sizeChanged();
  }

  protected override sizeChanged(): void {
    this._block = undefined;
    this.drawLater();
    super.sizeChanged();
  }

  protected override makeView(painter: Painter): TextView {
    return painter.text();
  }

  protected override displayed(): void {
    this.drawLater();
  }

  /** Gives its pixels back until it is shown again. */
  protected override undisplayed(): void {
    changed.delete(this);
    this._view?.write([]);
  }

  private drawLater(): void {
    if (!this.onStage || !this._view) return;
    if (!changed.size) timer.callLater(changed, drawChanged);
    changed.add(this);
  }

  /** Where a line begins in the control. */
  protected lineStart(line: { width: number; y: number }): { x: number; y: number } {
    const [top, right, bottom, left] = this._padding;
    const { align, valign } = this._look;
    const freeX = this.width - left - right - line.width;
    const freeY = this.height - top - bottom - this.textHeight;
    return {
      x: left + (align === "left" ? 0 : align === "right" ? freeX : Math.round(freeX / 2)),
      y: line.y + top + (valign === "top" ? 0 : valign === "bottom" ? freeY : Math.round(freeY / 2)),
    };
  }

  /** Draws the text as it is now. */
  draw(): void {
    const inks: Ink[] = [];
    for (const line of this.block.lines) {
      const start = this.lineStart(line);
      for (const { run, text, places, x, width } of line.pieces) {
        if (!text || run.picture) continue;
        const { style } = run;
        inks.push({
          text,
          places,
          x: start.x + x,
          y: start.y + line.baseline,
          font: cssFont(style.font, style.fontSize, style.bold),
          color: style.color,
          outline: style.stroke,
          outlineColor: style.strokeColor,
          letterSpacing: style.letterSpacing,
          underline: style.underline ? width : undefined,
        });
      }
    }
    this._view?.write(inks);
  }
}
