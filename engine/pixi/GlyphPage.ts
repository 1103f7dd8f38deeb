import { ExtensionType, extensions, type GlTexture, Texture as PixiTexture, TextureSource } from "pixi.js";

export const pageSize = 1024;
/** Empty pixels between two characters, so that neither bleeds into the other. */
const gap = 2;

/** What draws the pieces of pages that go to the graphics card. */
let piece: CanvasRenderingContext2D | undefined;

/** A canvas full of characters. What is new on it goes to the graphics card in one piece before the next frame. */
export class GlyphPage extends TextureSource<HTMLCanvasElement> {
  readonly texture = new PixiTexture({ source: this });
  readonly pen: CanvasRenderingContext2D;
  /** What the graphics card doesn't have yet. */
  private _fresh?: { left: number; top: number; right: number; bottom: number };
  private _x = 0;
  private _y = 0;
  private _rowHeight = 0;

  constructor() {
    const canvas = document.createElement("canvas");
    canvas.width = canvas.height = pageSize;
    super({ resource: canvas, alphaMode: "premultiply-alpha-on-upload", autoGarbageCollect: false });
    this.uploadMethodId = "glyphs";
    this.pen = canvas.getContext("2d", { willReadFrequently: true })!;
    this.clear();
  }

  /** Empties the page, but for a white corner of which lines are made. */
  clear(): void {
    this.pen.resetTransform();
    this.pen.clearRect(0, 0, pageSize, pageSize);
    this.pen.fillStyle = "#ffffff";
    this.pen.fillRect(0, 0, 4, 4);
    this._fresh = { left: 0, top: 0, right: 4, bottom: 4 };
    this._x = 4 + gap;
    this._y = 0;
    this._rowHeight = 4;
  }

  /** Gives a free place, row by row; nothing when the page is full. */
  take(width: number, height: number): { x: number; y: number } | undefined {
    if (this._x + width > pageSize) {
      this._x = 0;
      this._y += this._rowHeight + gap;
      this._rowHeight = 0;
    }
    if (this._y + height > pageSize) return undefined;
    const place = { x: this._x, y: this._y };
    this._x += width + gap;
    this._rowHeight = Math.max(this._rowHeight, height);
    const { left = pageSize, top = pageSize, right = 0, bottom = 0 } = this._fresh ?? {};
    // with the gap around it, where an older character may still be
    this._fresh = {
      left: Math.max(0, Math.min(left, place.x - gap)),
      top: Math.max(0, Math.min(top, place.y - gap)),
      right: Math.min(pageSize, Math.max(right, place.x + width + gap)),
      bottom: Math.min(pageSize, Math.max(bottom, place.y + height + gap)),
    };
    return place;
  }

  /** Sends what is new to the graphics card. */
  flush(): void {
    if (this._fresh) this.update();
  }

  /**
   * A piece of the page, for the graphics card. It is drawn, not read: whoever reads a canvas gets false pixels from browsers
   * that protect their users from being recognised.
   */
  private copy(x: number, y: number, width: number, height: number): HTMLCanvasElement {
    piece ??= document.createElement("canvas").getContext("2d", { willReadFrequently: true })!;
    // this empties it as well
    Object.assign(piece.canvas, { width, height });
    piece.drawImage(this.pen.canvas, -x, -y);
    return piece.canvas;
  }

  /** Called by PixiJS to fill its texture; a new one gets everything that was drawn so far. */
  upload(texture: GlTexture, gl: WebGL2RenderingContext): void {
    const { target, format, type, internalFormat } = texture;
    if (texture.width !== pageSize) {
      gl.texImage2D(target, 0, internalFormat, pageSize, pageSize, 0, format, type, null);
      texture.width = texture.height = pageSize;
      this._fresh = { left: 0, top: 0, right: pageSize, bottom: Math.min(pageSize, this._y + this._rowHeight) };
    }
    if (!this._fresh) return;
    const { left, top, right, bottom } = this._fresh;
    gl.texSubImage2D(target, 0, left, top, format, type, this.copy(left, top, right - left, bottom - top));
    this._fresh = undefined;
  }
}

extensions.add({
  extension: { type: ExtensionType.TextureUploaderWebGL, name: "glyphs" },
  id: "glyphs",
  upload: (page: GlyphPage, texture: GlTexture, gl: WebGL2RenderingContext) => page.upload(texture, gl),
});
