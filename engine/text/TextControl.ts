import type { Ink, Painter, TextView } from "../Painter";
import { guard } from "../report";
import { timer } from "../Timer";
import { type Block, layoutText, type Run, type TextStyle } from "./layout";
import { cssFont, onNewWidths } from "./measure";
import { TextLook } from "./TextLook";

/** Texts that changed in this frame; each is drawn once, at its end. */
const changed = new Set<TextControl>();

function drawChanged(): void {
  for (const text of changed) guard(text, text.draw);
  changed.clear();
}

/** Texts on the stage. */
const shown = new Set<TextControl>();

onNewWidths(() => {
  for (const text of shown) text.textChanged();
});

/**
 * A text on the stage, laid out in lines. Its sizes are right at once after every change,
 * and without a width of its own it grows with its content.
 */
export abstract class TextControl<R extends Run = Run> extends TextLook {
  declare protected _view?: TextView;
  private _block?: Block<R>;

  /** The text as runs of one style each. */
  protected abstract makeRuns(style: TextStyle): R[];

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
      const { wordWrap, lineHeight, padding } = this.look;
      const [, right, , left] = padding;
      const width = wordWrap && this.hasWidth ? Math.max(0, this.width - left - right) : undefined;
      this._block = layoutText(this.makeRuns(this.look), { width, lineHeight, leading: this.leading });
    }
    return this._block;
  }

  protected override measureWidth(): number {
    return this.look.padding[3] + this.textWidth + this.look.padding[1];
  }

  protected override measureHeight(): number {
    return this.look.padding[0] + this.textHeight + this.look.padding[2];
  }

  /** To be called when the text is another. */
  textChanged(): void {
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

  protected override lookChanged(): void {
    this.textChanged();
  }

  protected override makeView(painter: Painter): TextView {
    return painter.text();
  }

  protected override displayed(): void {
    shown.add(this);
    this.drawLater();
  }

  /** Gives its pixels back until it is shown again. */
  protected override undisplayed(): void {
    shown.delete(this);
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
    const { align, valign, padding } = this.look;
    const [top, right, bottom, left] = padding;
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
          underline: style.underline ? width : undefined,
        });
      }
    }
    this._view?.write(inks);
  }
}
