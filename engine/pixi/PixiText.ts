import { CanvasSource, Texture as PixiTexture } from "pixi.js";
import type { Ink, TextView } from "../Painter";
import { PixiPicture } from "./views";

/** Room around the text for outlines and overhanging letters. */
const border = 4;

/** Text, written on a canvas in the screen's own resolution. */
export class PixiText extends PixiPicture implements TextView {
  /** Screen pixels for a design pixel. */
  static resolution = 1;

  private _written?: PixiTexture;
  private _area = { minX: 0, minY: 0, maxX: 0, maxY: 0 };

  write(inks: readonly Ink[], width: number, height: number): void {
    this.erase();
    const shown = inks.filter(ink => ink.text || ink.underline);
    if (!shown.length || width <= 0 || height <= 0) return;
    const resolution = Math.min(PixiText.resolution, 3);
    const canvas = document.createElement("canvas");
    canvas.width = Math.ceil((width + border * 2) * resolution);
    canvas.height = Math.ceil((height + border * 2) * resolution);
    const pen = canvas.getContext("2d")!;
    pen.scale(resolution, resolution);
    pen.translate(border, border);
    for (const ink of shown) drawInk(pen, ink);
    this._written = new PixiTexture({ source: new CanvasSource({ resource: canvas }) });
    this.texture = this._written;
    this._area = {
      minX: -border,
      minY: -border,
      maxX: canvas.width / resolution - border,
      maxY: canvas.height / resolution - border,
    };
    this.onViewUpdate();
  }

  private erase(): void {
    this.texture = PixiTexture.EMPTY;
    this._written?.destroy(true);
    this._written = undefined;
    this._area = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  }

  override free(): void {
    this.erase();
    super.free();
  }

  override get visualBounds() {
    return this._area;
  }

  protected override updateBounds(): void {
    Object.assign(this._bounds, this._area);
  }
}

/** Draws one piece of text; any canvas will do. */
export function drawInk(pen: CanvasRenderingContext2D, ink: Ink): void {
  pen.font = ink.font;
  pen.textBaseline = "alphabetic";
  pen.letterSpacing = `${ink.letterSpacing ?? 0}px`;
  if (ink.outline) {
    pen.lineWidth = ink.outline * 2;
    pen.lineJoin = "round";
    pen.strokeStyle = ink.outlineColor ?? "#000000";
    pen.strokeText(ink.text, ink.x, ink.y);
  }
  pen.fillStyle = ink.color;
  pen.fillText(ink.text, ink.x, ink.y);
  if (ink.underline) pen.fillRect(ink.x, ink.y + 3, ink.underline, 1.5);
}
