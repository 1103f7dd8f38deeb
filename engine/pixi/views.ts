import { AlphaMask, Container, Graphics, Texture as PixiTexture, StencilMask, ViewContainer } from "pixi.js";
import { type Filter, grayFilter } from "../filters";
import type { PictureView, Rect, Shape, ShapeView, Slice, View } from "../Painter";
import { cutPieces } from "../slice";
import type { Texture } from "../Texture";
import { toPixiFilters } from "./filters";
import { collectGray } from "./PartBatcher";
import { type Part, Quad, Quads } from "./parts";
import { toPixiTexture } from "./textures";

type Made = new (...args: never[]) => Container;

/** Gives a PixiJS class what every view needs. */
function asView<T extends Made>(Base: T) {
  return class extends (Base as unknown as new (...args: unknown[]) => Container) implements View {
    private _clipShape?: ClipShape;
    private _clip?: StencilMask;
    private _mask?: StencilMask | AlphaMask;
    private _filters: readonly Filter[] = [];
    private _isGray = false;
    private _isInGray = false;

    // PixiJS warns when its leaf classes get children, though it draws them well
    override allowChildren = true;

    place(child: View, index: number): void {
      const first = this._clipShape ? 1 : 0;
      this.addChildAt(child as unknown as Container, Math.min(index + first, this.children.length));
    }

    remove(child: View): void {
      this.removeChild(child as unknown as Container);
    }

    clip(rect: Rect | undefined): void {
      if (rect) {
        if (!this._clipShape) {
          this._clipShape = this.addChildAt(new ClipShape(), 0);
          this.addEffect((this._clip = new StencilMask({ mask: this._clipShape })));
        }
        this._clipShape.cover(rect);
      } else if (this._clipShape) {
        this.removeEffect(this._clip!);
        this._clipShape.destroy();
        this._clipShape = undefined;
      }
    }

    maskBy(view: View | undefined): void {
      if (this._mask) {
        this.removeEffect(this._mask);
        this._mask.mask.includeInBuild = true;
        this._mask.reset();
        this._mask = undefined;
      }
      if (!view) return;
      const mask = view as unknown as Container;
      this._mask = mask instanceof Graphics ? new StencilMask({ mask }) : new AlphaMask({ mask });
      // by default a dark picture would cover less than a bright one
      this.setMask({ channel: "alpha" });
      this.addEffect(this._mask);
    }

    filterBy(filters: readonly Filter[]): void {
      const isGray = filters.length === 1 && filters[0] === grayFilter;
      if (isGray !== this._isGray) this._markStructureAsChanged();
      this._isGray = isGray;
      this._filters = isGray ? [] : filters;
      this.showFilters();
    }

    private showFilters(): void {
      const { _filters: filters } = this;
      this.filters = toPixiFilters(this._isInGray && filters.length ? [...filters, grayFilter] : filters);
    }

    /** What lies in a grey view is drawn grey at once; only what filters make of a view is grey by one more filter. */
    override collectRenderables(...args: Parameters<Container["collectRenderables"]>): void {
      if (!this._isGray && !this._filters.length) return super.collectRenderables(...args);
      const isInGray = collectGray(this._isGray);
      if (isInGray !== this._isInGray) {
        this._isInGray = isInGray;
        this.showFilters();
      }
      super.collectRenderables(...args);
      collectGray(isInGray);
    }

    blend(mode: "normal" | "add" | "multiply"): void {
      this.blendMode = mode;
    }

    free(): void {
      if (this.destroyed) return;
      this.clip(undefined);
      this.maskBy(undefined);
      this.destroy();
    }
  };
}

/** A container that draws nothing itself. */
export class BoxView extends asView(Container) {}

/** A view that is drawn together with its neighbours. */
export abstract class PartView extends (asView(ViewContainer as never) as unknown as abstract new (
  options: object,
) => ViewContainer & BoxView) {
  override readonly renderPipeId = "parts";
  override batched = true;
  parts: readonly Part[] = [];
  /** How many parts are in PixiJS's batches. */
  batchedParts = -1;
  /** The first of them: a picture has one part while it is whole, and another while it is sliced. */
  firstBatched?: Part;

  constructor() {
    super({});
  }

  tintBy(color: number): void {
    this.tint = color;
  }

  /** Filters and masks ask for the room that it takes. */
  protected override updateBounds(): void {
    const bounds = this._bounds.clear();
    for (const part of this.parts) part.measure(bounds);
    if (!bounds.isValid) bounds.set(0, 0, 0, 0);
  }
}

/** Covers what its parent shows. */
class ClipShape extends PartView {
  private readonly _quad = new Quad(this);

  cover({ x, y, width, height }: Rect): void {
    this._quad.texture = PixiTexture.WHITE;
    this._quad.place(x, y, width, height);
    this.parts = [this._quad];
    this.onViewUpdate();
  }
}

/** Leaves out the outer half of the pixels at the edges of a stretched piece: they would mix with those beyond it. */
function within({ x, y, width, height }: Rect, to: Rect): Rect {
  const aside = to.width > width ? Math.min(0.5, width / 2) : 0;
  const above = to.height > height ? Math.min(0.5, height / 2) : 0;
  return { x: x + aside, y: y + above, width: width - 2 * aside, height: height - 2 * above };
}

/** A texture stretched to a size of its own, so that the container's scale stays free for the container. */
export class PixiPicture extends PartView implements PictureView {
  private readonly _whole = new Quad(this);
  private readonly _pieces = new Quads(this);

  show(texture: Texture | undefined, width: number, height: number, slice?: Slice): void {
    const drawn = texture && toPixiTexture(texture);
    if (!texture || !drawn) this.parts = [];
    else if (slice) {
      this._pieces.begin(drawn);
      for (const { from, to } of cutPieces(texture, width, height, slice))
        this._pieces.add(within(from, to), to.x, to.y, to.width, to.height);
      this.parts = [this._pieces];
    } else {
      const { trim, frame } = texture;
      const x = width / (trim.width || 1);
      const y = height / (trim.height || 1);
      this._whole.texture = drawn;
      this._whole.place(trim.x * x, trim.y * y, frame.width * x, frame.height * y);
      this.parts = [this._whole];
    }
    this.onViewUpdate();
  }
}

/** Filled shapes. */
export class PixiShape extends (asView(Graphics) as unknown as new () => Graphics & BoxView) implements ShapeView {
  draw(shapes: readonly Shape[]): void {
    this.clear();
    for (const shape of shapes) {
      if (shape.kind === "rect" && shape.radius)
        this.roundRect(shape.x, shape.y, shape.width, shape.height, shape.radius);
      else if (shape.kind === "rect") this.rect(shape.x, shape.y, shape.width, shape.height);
      else if (shape.kind === "circle") this.circle(shape.x, shape.y, shape.radius);
      else if (shape.kind === "polygon") this.poly(shape.points);
      else this.moveTo(shape.x, shape.y).arc(shape.x, shape.y, shape.radius, shape.from, shape.to).closePath();
      this.fill({ color: shape.color, alpha: shape.alpha ?? 1 });
    }
  }
}
