import { Container, Graphics, Texture as PixiTexture, Sprite } from "pixi.js";
import type { Filter } from "../filters";
import type { PictureView, Rect, Shape, ShapeView, Slice, View } from "../Painter";
import { cutPieces } from "../slice";
import type { Texture } from "../Texture";
import { toPixiFilters } from "./filters";
import { Quads } from "./Quads";
import { toPixiTexture } from "./textures";

type Made = new (...args: never[]) => Container;

/** Gives a PixiJS class what every view needs. Own helpers, such as a clip shape, stand before the children. */
function asView<T extends Made>(Base: T) {
  return class extends (Base as unknown as new (...args: unknown[]) => Container) implements View {
    protected helpers = 0;
    private _clipShape?: Graphics;

    // PixiJS warns when its leaf classes get children, though it draws them well
    override allowChildren = true;

    protected addHelper(helper: Container): void {
      this.addChildAt(helper, 0);
      this.helpers += 1;
    }

    protected removeHelper(helper: Container): void {
      this.removeChild(helper);
      this.helpers -= 1;
    }

    place(child: View, index: number): void {
      this.addChildAt(child as unknown as Container, Math.min(index + this.helpers, this.children.length));
    }

    remove(child: View): void {
      this.removeChild(child as unknown as Container);
    }

    clip(rect: Rect | undefined): void {
      if (!rect) {
        if (this._clipShape) {
          this.mask = null;
          this.removeHelper(this._clipShape);
          this._clipShape.destroy();
          this._clipShape = undefined;
        }
        return;
      }
      if (!this._clipShape) {
        this._clipShape = new Graphics();
        this.addHelper(this._clipShape);
        this.mask = this._clipShape;
      }
      this._clipShape.clear().rect(rect.x, rect.y, rect.width, rect.height).fill(0xffffff);
    }

    maskBy(view: View | undefined): void {
      // by default a dark picture would cover less than a bright one
      if (view) this.setMask({ mask: view as unknown as Container, channel: "alpha" });
      else this.mask = null;
    }

    filterBy(filters: readonly Filter[]): void {
      this.filters = toPixiFilters(filters);
    }

    blend(mode: "normal" | "add" | "multiply"): void {
      this.blendMode = mode;
    }

    free(): void {
      if (this.destroyed) return;
      this.clip(undefined);
      for (const helper of this.children.slice(0, this.helpers)) helper.destroy();
      this.destroy();
    }
  };
}

/** A container that draws nothing itself. */
export class BoxView extends asView(Container) {}

const noBounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
const noBorders = { top: 0, right: 0, bottom: 0, left: 0 };

/** A texture stretched to a size of its own, so that the container's scale stays free for the container. */
export class PixiPicture extends (asView(Sprite) as unknown as new () => Sprite & BoxView) implements PictureView {
  /** What draws it: "sprite", or "quads" for one that is put together from several parts. */
  override renderPipeId = "sprite";
  readonly quads: Quads[] = [];
  /** True until PixiJS has put the quads into its batches in this number. */
  isNewShape = true;
  private _shape = "";
  private _place = noBounds;

  show(texture: Texture | undefined, width: number, height: number, slice?: Slice): void {
    const drawn = texture && toPixiTexture(texture);
    this.texture = drawn ?? PixiTexture.EMPTY;
    this._place = noBounds;
    if (texture && drawn) {
      const { trim, frame } = texture;
      const x = width / (trim.width || 1);
      const y = height / (trim.height || 1);
      this._place = {
        minX: trim.x * x,
        minY: trim.y * y,
        maxX: (trim.x + frame.width) * x,
        maxY: (trim.y + frame.height) * y,
      };
    }
    if (slice || this.quads.length) this.cut(drawn && texture, width, height, slice);
    this.onViewUpdate();
  }

  /** Puts it together from its borders and its middle. From then on it is drawn so. */
  private cut(texture: Texture | undefined, width: number, height: number, slice = noBorders): void {
    this.renderPipeId = "quads";
    const quads = (this.quads[0] ??= new Quads(this)).begin(this.texture);
    if (texture)
      for (const { from, to } of cutPieces(texture, width, height, slice))
        quads.add(from, to.x, to.y, to.width, to.height);
    this.quadsChanged();
  }

  /** Shows the quads as they are now; others or more of them need new batches. */
  protected quadsChanged(): void {
    const shape = this.quads.map(({ texture, indexSize }) => `${texture.source.uid}:${indexSize}`).join();
    this.isNewShape ||= shape !== this._shape;
    this._shape = shape;
    this.onViewUpdate();
  }

  tintBy(color: number): void {
    this.tint = color;
  }

  override get visualBounds() {
    return this._place;
  }

  protected override updateBounds(): void {
    Object.assign(this._bounds, this._place);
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
