import {
  type Batch,
  type Batcher,
  type DefaultBatchableMeshElement,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Matrix,
  Texture as PixiTexture,
  type Renderer,
} from "pixi.js";
import type { Rect } from "../Painter";
import { glyphs } from "./GlyphSheet";
import type { PixiPicture } from "./views";

/** The corners of two triangles, for as many rectangles as one view may have. */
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

/** Rectangles cut from one page; drawn together with the pictures around them. */
export class Quads implements DefaultBatchableMeshElement {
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

  constructor(protected readonly owner: PixiPicture) {}

  /** Begins anew; PixiJS's batch keeps knowing these rectangles. */
  begin(texture: PixiTexture): this {
    this.texture = texture;
    this.positions.length = this.uvs.length = 0;
    return this;
  }

  /** Shows a part of the page at a place of the view. */
  add(part: Rect, left: number, top: number, width = part.width, height = part.height): void {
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
    return this.owner.groupBlendMode;
  }

  get color(): number {
    return this.owner.groupColorAlpha;
  }

  get transform(): Matrix {
    return this.owner.groupTransform;
  }
}

/** Hands the rectangles of views to PixiJS's batches. */
class QuadPipe {
  static extension = { type: ExtensionType.WebGLPipes, name: "quads" };

  constructor(private readonly _renderer: Renderer) {
    _renderer.runners.prerender.add(this);
  }

  /** Letters that were drawn since the last frame go to the graphics card now. */
  prerender(): void {
    for (const page of glyphs.pages) page.flush();
  }

  validateRenderable(view: PixiPicture): boolean {
    return view.isNewShape;
  }

  addRenderable(view: PixiPicture, instructions: InstructionSet): void {
    view.isNewShape = false;
    for (const quads of view.quads) this._renderer.renderPipes.batch.addToBatch(quads, instructions);
  }

  updateRenderable(view: PixiPicture): void {
    for (const quads of view.quads) quads._batcher.updateElement(quads);
  }

  destroy(): void {}
}

extensions.add(QuadPipe);
