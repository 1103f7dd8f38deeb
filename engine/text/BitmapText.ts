/*
 * Shows one line of text as stamps, one for each letter that the picture font has. Changes of text
 * or font go through textChanged, which draws anew and, unless both sizes are set, reports a new
 * size. Until the font arrives the text measures 0 and stamps nothing. Drawing needs a view, so
 * showAll draws again what was changed before there was one.
 */
import { Container } from "../Container";
import { loader } from "../load/Loader";
import type { Painter, Stamp, TextView } from "../Painter";
import { BitmapFont } from "./BitmapFont";
import type { Align } from "./TextLook";

/** One line in a picture font, which may still be on its way. Event "loaded" when the font is there. */
export class BitmapText extends Container {
  /**
   * Only narrows the type; a real field here would be set up after the parent's constructor and
   * could overwrite what that stored.
   */
  declare protected _view?: TextView;
  private _text: string;
  private _font = "";
  private _align: Align = "left";
  private _letters?: BitmapFont;

  constructor(text = "") {
    super();
    this._text = text;
  }

  get text(): string {
    return this._text;
  }
  set text(value: string | number | undefined) {
    const text = String(value ?? "");
    if (text === this._text) return;
    this._text = text;
    this.textChanged();
  }

  /** The name of the font. */
  get font(): string {
    return this._font;
  }
  set font(value: string | undefined) {
    const font = value ?? "";
    if (font === this._font) return;
    this._font = font;
    // Drops the old letters at once, so the text never shows or measures with a font that is no
    // longer its own.
    this.useFont(undefined);
    if (font) this.findFont(font);
  }

  /** Where a font's description lies. */
  protected fontUrl(font: string): string {
    return font;
  }

  /**
   * A font that the loader already has is used before this returns, so "loaded" can fire within
   * the setter of `font`.
   */
  private findFont(font: string): void {
    const url = this.fontUrl(font);
    const use = (found: unknown): void => {
      // The font may have been changed while this one was loading; a late answer for the earlier
      // name is ignored, as is anything that isn't a font.
      if (font === this._font && found instanceof BitmapFont) this.useFont(found);
    };
    const known = loader.find(url);
    if (known) use(known);
    else loader.load(url, { kind: "font", done: use });
  }

  private useFont(letters: BitmapFont | undefined): void {
    this._letters = letters;
    // Comes before the event, so that listeners already find the new size.
    this.textChanged();
    if (letters) this.event("loaded");
  }

  /** Where the text stands in the width that was set. */
  get align() {
    return this._align;
  }
  set align(value: Align) {
    this._align = value;
    this.drawText();
  }

  get textWidth(): number {
    let width = 0;
    if (this._letters) for (const character of this._text) width += this._letters.advanceOf(character);
    return width;
  }

  protected override measureWidth(): number {
    return this.textWidth;
  }

  protected override measureHeight(): number {
    return this._letters?.lineHeight ?? 0;
  }

  /**
   * With both sizes set the text can't change them, so drawing is enough; otherwise sizeChanged
   * draws too.
   */
  private textChanged(): void {
    if (this.hasWidth && this.hasHeight) this.drawText();
    else this.sizeChanged();
  }

  protected override sizeChanged(): void {
    this.drawText();
    super.sizeChanged();
  }

  protected override makeView(painter: Painter): TextView {
    return painter.text();
  }

  protected override showAll(): void {
    super.showAll();
    this.drawText();
  }

  private drawText(): void {
    if (!this._view) return;
    const stamps: Stamp[] = [];
    // Negative when the text is wider than the width that was set; "right" and "center" then begin
    // left of 0.
    const free = this.width - this.textWidth;
    let at = this._align === "left" ? 0 : this._align === "right" ? free : Math.round(free / 2);
    for (const character of this._letters ? this._text : "") {
      const letter = this._letters!.letters.get(character);
      // A letter that the font lacks stamps nothing, but the pen still moves on, just as textWidth
      // counts it.
      if (letter) stamps.push({ texture: letter.texture, x: at + letter.x, y: letter.y });
      at += this._letters!.advanceOf(character);
    }
    this._view.stamp(stamps);
  }
}
