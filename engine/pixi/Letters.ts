import {
  type Batch,
  type Batcher,
  type DefaultBatchableMeshElement,
  ExtensionType,
  extensions,
  type InstructionSet,
  Matrix,
  Texture as PixiTexture,
  type Renderer,
} from "pixi.js";
import type { Rect } from "../Painter";
import { glyphs } from "./GlyphSheet";
import type { PixiText } from "./PixiText";

/** The corners of two triangles, for as many rectangles as one text may have. */
let corners = new Uint32Array(0);

function cornersFor(rectangles: number): Uint32Array {
  if (corners.length < rectangles * 6) {
    corners = new Uint32Array(rectangles * 12);
    for (let i = 0; i < corners.length / 6; i++)
      corners.set(
        [0, 1, 2, 0, 2, 3].map(corner => corner + i * 4),
        i * 6,
      );
  }
  return corners;
}

const snapped = new Matrix();

/** Rectangles cut from one page in one colour; drawn together with the pictures around them. */
export class Letters implements DefaultBatchableMeshElement {
  readonly batcherName = "default";
  readonly packAsQuad = false;
  readonly topology = "triangle-list";
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  readonly roundPixels = 0;
  readonly positions: number[] = [];
  readonly uvs: number[] = [];
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher = null as unknown as Batcher;
  _batch = null as unknown as Batch;

  texture = PixiTexture.EMPTY;
  /** As PixiJS wants it: blue, green, red. */
  tint = 0;
  /** True for outlines, on which other letters stand. */
  isBehind = false;

  constructor(private readonly _owner: PixiText) {}

  /** Begins anew; PixiJS's batch keeps knowing these letters. */
  begin(texture: PixiTexture, tint: number, isBehind: boolean): this {
    this.texture = texture;
    this.tint = tint;
    this.isBehind = isBehind;
    this.positions.length = this.uvs.length = 0;
    return this;
  }

  /** Shows a part of the page at a place of the text. */
  add(part: Rect, x: number, y: number, scale = 1): void {
    this.addRectangle(x, y, part.width * scale, part.height * scale, part);
  }

  /** Draws a line with the page's white corner. */
  addLine(x: number, y: number, width: number, height: number): void {
    this.addRectangle(x, y, width, height, { x: 1, y: 1, width: 2, height: 2 });
  }

  private addRectangle(left: number, top: number, width: number, height: number, part: Rect): void {
    const right = left + width;
    const bottom = top + height;
    this.positions.push(left, top, right, top, right, bottom, left, bottom);
    const { pixelWidth, pixelHeight } = this.texture.source;
    const u0 = part.x / pixelWidth;
    const v0 = part.y / pixelHeight;
    const u1 = (part.x + part.width) / pixelWidth;
    const v1 = (part.y + part.height) / pixelHeight;
    this.uvs.push(u0, v0, u1, v0, u1, v1, u0, v1);
  }

  get attributeSize(): number {
    return this.positions.length / 2;
  }

  get indexSize(): number {
    return (this.positions.length / 8) * 6;
  }

  get indices(): Uint32Array {
    return cornersFor(this.positions.length / 8);
  }

  get blendMode() {
    return this._owner.groupBlendMode;
  }

  /** In a text that fades, the outline fades faster, or it would shine through the letters. */
  get color(): number {
    const alpha = this._owner.groupColorAlpha >>> 24;
    return (((this.isBehind ? (alpha * alpha) / 255 : alpha) << 24) | this.tint) >>> 0;
  }

  /** An unscaled text stands on whole screen pixels, so that its letters stay as sharp as they were drawn. */
  get transform(): Matrix {
    const place = this._owner.groupTransform;
    const { a, b, c, d, tx, ty } = place;
    if (b !== 0 || c !== 0 || Math.abs(a - 1) > 1e-4 || Math.abs(d - 1) > 1e-4) return place;
    const { resolution } = glyphs;
    return snapped.set(1, 0, 0, 1, Math.round(tx * resolution) / resolution, Math.round(ty * resolution) / resolution);
  }
}

/** Hands the letters of texts to PixiJS's batches. */
class LetterPipe {
  static extension = { type: ExtensionType.WebGLPipes, name: "letters" };

  constructor(private readonly _renderer: Renderer) {
    _renderer.runners.prerender.add(this);
  }

  /** Letters that were drawn since the last frame go to the graphics card now. */
  prerender(): void {
    for (const page of glyphs.pages) page.flush();
  }

  validateRenderable(text: PixiText): boolean {
    return text.isNewShape;
  }

  addRenderable(text: PixiText, instructions: InstructionSet): void {
    text.isNewShape = false;
    for (const letters of text.letters) this._renderer.renderPipes.batch.addToBatch(letters, instructions);
  }

  updateRenderable(text: PixiText): void {
    for (const letters of text.letters) letters._batcher.updateElement(letters);
  }

  destroy(): void {}
}

extensions.add(LetterPipe);
