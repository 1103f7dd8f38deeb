import { Color, type Matrix } from "pixi.js";
import type { Ink, Stamp, TextView } from "../Painter";
import { charactersOf } from "../text/measure";
import { GlyphSheet } from "./GlyphSheet";
import { Letters } from "./LetterPipe";
import { toPixiTexture } from "./textures";
import { PixiPicture } from "./views";

const white = 0xffffff;
const tints = new Map<string, number>();

/** A CSS colour as PixiJS wants it; black when there is no such colour. */
function toTint(color: string): number {
  let tint = tints.get(color);
  if (tint === undefined) {
    const known = Color.isColorLike(color) && (CSS.supports("color", color) || color.startsWith("#"));
    tints.set(color, (tint = known ? new Color(color).toBgrNumber() : 0));
  }
  return tint;
}

const sheet = new GlyphSheet();
/** Texts that hold letters now. */
const written = new Set<PixiText>();

/** Text made of letters that all texts share. */
export class PixiText extends PixiPicture implements TextView {
  override readonly renderPipeId = "letters";
  letters: Letters[] = [];
  private _used = 0;
  private _inks: readonly Ink[] = [];
  private _shape = "";
  private _newShape = false;

  static set resolution(pixels: number) {
    if (pixels === sheet.resolution) return;
    sheet.resolution = pixels;
    PixiText.writeAgain();
  }

  private static writeAgain(): void {
    sheet.clear();
    for (const text of written) text.compose();
    sheet.settle();
  }

  write(inks: readonly Ink[]): void {
    this._inks = inks;
    if (inks.length) written.add(this);
    else written.delete(this);
    if (sheet.isFull) PixiText.writeAgain();
    else this.compose();
    for (const page of sheet.pages) page.flush();
  }

  private compose(): void {
    this._used = 0;
    for (const ink of this._inks) if (ink.outline) this.addInk(ink, ink.outline, ink.outlineColor ?? "#000000");
    for (const ink of this._inks) this.addInk(ink, 0, ink.color);
    this.showLetters();
  }

  private addInk({ text, places, x, y, font, underline }: Ink, outline: number, color: string): void {
    const { resolution } = sheet;
    const lettering = { font, outline, color };
    const tint = toTint(color);
    const baseline = Math.round(y * resolution);
    for (const [index, character] of charactersOf(text).entries()) {
      const glyph = sheet.find(character, lettering);
      if (!glyph) continue;
      const { page, width, height, colored } = glyph;
      const left = (Math.round((x + places[index]) * resolution) + glyph.left) / resolution;
      const top = (baseline + glyph.top) / resolution;
      const letters = this.lettersOf(page.texture, colored ? white : tint);
      letters.add(left, top, width / resolution, height / resolution, glyph.x, glyph.y, width, height);
    }
    if (!underline) return;
    const letters = this.lettersOf(sheet.pages[0].texture, tint);
    letters.add(x - outline, y + 3 - outline, underline + outline * 2, 1.5 + outline * 2, 1, 1, 2, 2);
  }

  stamp(stamps: readonly Stamp[]): void {
    this._used = 0;
    for (const { texture, x, y } of stamps) {
      const drawn = toPixiTexture(texture);
      const { frame, trim } = texture;
      if (drawn) this.lettersOf(drawn, white).add(x + trim.x, y + trim.y, frame.width, frame.height, frame.x, frame.y);
    }
    this.showLetters();
  }

  private lettersOf(texture: Letters["texture"], tint: number): Letters {
    const last = this.letters[this._used - 1];
    if (last?.texture.source === texture.source && last.tint === tint) return last;
    const letters = (this.letters[this._used] ??= new Letters(this));
    this._used += 1;
    return letters.begin(texture, tint);
  }

  private showLetters(): void {
    this.letters.length = this._used;
    const shape = this.letters.map(({ texture, indexSize }) => `${texture.source.uid}:${indexSize}`).join();
    if (shape !== this._shape) this._newShape = true;
    this._shape = shape;
    this.onViewUpdate();
  }

  takeNewShape() {
    const is = this._newShape;
    this._newShape = false;
    return is;
  }

  isSharpAt(place: Matrix): boolean {
    return (
      place.b === 0 &&
      place.c === 0 &&
      Math.abs(place.a - sheet.resolution) < 1e-4 &&
      Math.abs(place.d - sheet.resolution) < 1e-4
    );
  }

  override free(): void {
    this.write([]);
    super.free();
  }
}
