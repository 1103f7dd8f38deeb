import { Matrix, type Texture as PixiTexture } from "pixi.js";
import { glyphs } from "./GlyphSheet";
import { Quads } from "./parts";

const snapped = new Matrix();

/** Letters of one page in one colour. */
export class Letters extends Quads {
  /** As PixiJS wants it: blue, green, red. */
  tint = 0;
  /** True for outlines, on which other letters stand. */
  isBehind = false;

  /** Begins anew in a colour. */
  dye(texture: PixiTexture, tint: number, isBehind: boolean): this {
    this.tint = tint;
    this.isBehind = isBehind;
    this.begin(texture);
    return this;
  }

  /** Draws a line with the page's white corner. */
  addLine(x: number, y: number, width: number, height: number): void {
    this.add({ x: 1, y: 1, width: 2, height: 2 }, x, y, width, height);
  }

  /** In a text that fades, the outline fades faster, or it would shine through the letters. */
  override get color(): number {
    const alpha = this.view.groupColorAlpha >>> 24;
    return (((this.isBehind ? (alpha * alpha) / 255 : alpha) << 24) | this.tint) >>> 0;
  }

  /** An unscaled text stands on whole screen pixels, so that its letters stay as sharp as they were drawn. */
  override get transform(): Matrix {
    const place = this.view.groupTransform;
    const { a, b, c, d, tx, ty } = place;
    if (b !== 0 || c !== 0 || Math.abs(a - 1) > 1e-4 || Math.abs(d - 1) > 1e-4) return place;
    const { resolution } = glyphs;
    return snapped.set(1, 0, 0, 1, Math.round(tx * resolution) / resolution, Math.round(ty * resolution) / resolution);
  }
}
