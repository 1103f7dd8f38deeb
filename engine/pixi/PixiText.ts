import { Color, type Texture as PixiTexture } from "pixi.js";
import type { Ink, Stamp, TextView } from "../Painter";
import { charactersOf, onNewWidths } from "../text/measure";
import { glyphs } from "./GlyphSheet";
import { Letters } from "./Letters";
import { toPixiTexture } from "./textures";
import { PartView } from "./views";

const white = 0xffffff;
const tints = new Map<string, number>();

/** A CSS colour as PixiJS's batches want it; black for one that it doesn't know. */
function toTint(color: string): number {
  let tint = tints.get(color);
  if (tint !== undefined) return tint;
  try {
    tint = new Color(color).toBgrNumber();
  } catch {
    tint = 0;
  }
  tints.set(color, tint);
  return tint;
}

/** Text put together from letters that all texts share, so that a new text costs next to nothing. */
export class PixiText extends PartView implements TextView {
  override readonly parts: Letters[] = [];
  private _inks: readonly Ink[] = [];
  private _used = 0;

  /** Texts on the stage. */
  private static _written = new Set<PixiText>();

  /** Sets the screen pixels for a design pixel. */
  static set resolution(pixels: number) {
    if (pixels === glyphs.resolution) return;
    glyphs.resolution = pixels;
    PixiText.renew();
  }

  /** Draws all letters again, with the fonts that there are now. */
  static renew(): void {
    glyphs.renew(PixiText.writeAll);
  }

  private static writeAll(): void {
    for (const text of PixiText._written) text.compose();
  }

  write(inks: readonly Ink[]): void {
    this._inks = inks;
    if (inks.length) PixiText._written.add(this);
    else PixiText._written.delete(this);
    if (glyphs.isFull) PixiText.renew();
    this.compose();
  }

  private compose(): void {
    this._used = 0;
    for (const ink of this._inks) if (ink.outline) this.add(ink, ink.outlineColor ?? "#000000", ink.outline);
    for (const ink of this._inks) this.add(ink, ink.color);
    this.finish();
  }

  private add({ text, places, x, y, font, underline }: Ink, color: string, outline = 0): void {
    const { resolution } = glyphs;
    const face = glyphs.faceOf(font, outline);
    const tint = toTint(color);
    const baseline = Math.round(y * resolution);
    for (const [index, character] of charactersOf(text).entries()) {
      let glyph = face.get(character);
      if (!glyph && !face.has(character)) face.set(character, (glyph = glyphs.draw(character, font, outline)));
      if (!glyph) continue;
      const left = Math.round((x + places[index]) * resolution) + glyph.left;
      const letters = this.lettersOf(glyph.page.texture, glyph.colored ? white : tint, outline > 0);
      const top = baseline + glyph.top;
      letters.add(glyph, left / resolution, top / resolution, glyph.width / resolution, glyph.height / resolution);
    }
    if (!underline || !glyphs.pages.length) return;
    const letters = this.lettersOf(glyphs.pages[0].texture, tint, outline > 0);
    letters.addLine(x - outline, y + 3 - outline, underline + outline * 2, 1.5 + outline * 2);
  }

  stamp(stamps: readonly Stamp[]): void {
    this._used = 0;
    for (const { texture, x, y } of stamps) {
      const drawn = toPixiTexture(texture);
      if (drawn) this.lettersOf(drawn, white).add(texture.frame, x + texture.trim.x, y + texture.trim.y);
    }
    this.finish();
  }

  /** The letters that the next one joins: those of the same page and colour, when it follows them. */
  private lettersOf(texture: PixiTexture, tint: number, isBehind = false): Letters {
    const last = this._used ? this.parts[this._used - 1] : undefined;
    if (last?.texture.source === texture.source && last.tint === tint && last.isBehind === isBehind) return last;
    const letters = (this.parts[this._used] ??= new Letters(this));
    this._used += 1;
    return letters.dye(texture, tint, isBehind);
  }

  private finish(): void {
    this.parts.length = this._used;
    this.onViewUpdate();
  }

  override free(): void {
    this.write([]);
    super.free();
  }
}

onNewWidths(PixiText.renew);
