import {
  type Batch,
  type Batcher,
  type Bounds,
  type DefaultBatchableMeshElement,
  type DefaultBatchableQuadElement,
  ExtensionType,
  extensions,
  type InstructionSet,
  type Matrix,
  Texture as PixiTexture,
  type Renderer,
  type TextureSource,
} from "pixi.js";
import type { Rect } from "../Painter";
import { glyphs } from "./GlyphSheet";
import { setGray } from "./PartBatcher";
import type { PartView } from "./views";

/** Something cut from one page. PixiJS draws all neighbours together, whatever views they belong to. */
abstract class PartBase {
  readonly batcherName = "parts";
  readonly topology = "triangle-list";
  roundPixels: 0 | 1 = 0;
  texture = PixiTexture.EMPTY;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher = null as unknown as Batcher;
  _batch = null as unknown as Batch;
  filling = 0;
  private _batchedSource?: TextureSource;
  private _batchedSize = 0;

  constructor(protected readonly view: PartView) {}

  abstract readonly indexSize: number;

  /** True when its place in the batches doesn't suit it any more. */
  get isNew(): boolean {
    return this._batchedSource !== this.texture.source || this._batchedSize !== this.indexSize;
  }

  /** Called when it gets its place in the batches. */
  placed(): void {
    this._batchedSource = this.texture.source;
    this._batchedSize = this.indexSize;
  }

  get blendMode() {
    return this.view.groupBlendMode;
  }

  get color(): number {
    return this.view.groupColorAlpha;
  }

  get transform(): Matrix {
    return this.view.groupTransform;
  }
}

/** One texture, stretched to a rectangle. */
export class Quad extends PartBase implements DefaultBatchableQuadElement {
  readonly packAsQuad = true;
  readonly attributeSize = 4;
  readonly indexSize = 6;
  readonly bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };

  place(x: number, y: number, width: number, height: number): void {
    const { bounds } = this;
    bounds.minX = x;
    bounds.minY = y;
    bounds.maxX = x + width;
    bounds.maxY = y + height;
  }

  measure(bounds: Bounds): void {
    const { minX, minY, maxX, maxY } = this.bounds;
    bounds.addFrame(minX, minY, maxX, maxY);
  }
}

/** The corners of two triangles, for as many rectangles as one part may have. */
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

/** Any number of rectangles cut from one page. */
export class Quads extends PartBase implements DefaultBatchableMeshElement {
  readonly packAsQuad = false;
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  readonly positions: number[] = [];
  readonly uvs: number[] = [];

  /** Begins anew, with rectangles from this page. */
  begin(texture: PixiTexture): void {
    this.texture = texture;
    this.positions.length = this.uvs.length = 0;
  }

  /** Shows a piece of the page at a place of the view. */
  add(piece: Rect, left: number, top: number, width = piece.width, height = piece.height): void {
    const right = left + width;
    const bottom = top + height;
    this.positions.push(left, top, right, top, right, bottom, left, bottom);
    const { pixelWidth, pixelHeight } = this.texture.source;
    const u0 = piece.x / pixelWidth;
    const v0 = piece.y / pixelHeight;
    const u1 = (piece.x + piece.width) / pixelWidth;
    const v1 = (piece.y + piece.height) / pixelHeight;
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

  measure(bounds: Bounds): void {
    const { positions } = this;
    for (let i = 0; i < positions.length; i += 8)
      bounds.addFrame(positions[i], positions[i + 1], positions[i + 4], positions[i + 5]);
  }
}

export type Part = Quad | Quads;

/** Hands the parts of views to PixiJS's batches. */
class PartPipe {
  static extension = { type: ExtensionType.WebGLPipes, name: "parts" };

  constructor(private readonly _renderer: Renderer) {
    _renderer.runners.prerender.add(this);
  }

  /** Letters that were drawn since the last frame go to the graphics card now. */
  prerender(): void {
    for (const page of glyphs.pages) page.flush();
  }

  /** Says whether the batches must be made anew; what is hidden comes into them when it is shown. */
  validateRenderable({ parts, batchedParts, firstBatched, globalDisplayStatus }: PartView): boolean {
    if (globalDisplayStatus < 7) return false;
    if (parts.length !== batchedParts || parts[0] !== firstBatched) return true;
    for (const part of parts) if (part.isNew) return true;
    return false;
  }

  addRenderable(view: PartView, instructions: InstructionSet): void {
    view.batchedParts = view.parts.length;
    view.firstBatched = view.parts[0];
    for (const part of view.parts) {
      part.placed();
      setGray(part);
      this._renderer.renderPipes.batch.addToBatch(part, instructions);
    }
  }

  updateRenderable(view: PartView): void {
    // the mask of something hidden is on the stage, but never drawn
    if (view.batchedParts < 0) return;
    for (const part of view.parts) part._batcher.updateElement(part);
  }

  destroy(): void {}
}

extensions.add(PartPipe);
