import { type Canvas, createCanvas, Path2D, type SKRSContext2D } from "@napi-rs/canvas";
import type { ColorFilter, Filter } from "#engine/filters";
import type {
  Ink,
  Painter,
  PictureView,
  Rect,
  Shape,
  ShapeView,
  SkeletonView,
  Slice,
  Stamp,
  TextView,
  View,
} from "#engine/Painter";
import { type BakedMotion, partSize } from "#engine/skeleton/bake";
import type { SkeletonTemplate } from "#engine/skeleton/SkeletonTemplate";
import { cutPieces } from "#engine/slice";
import type { Texture } from "#engine/Texture";
import { charactersOf } from "#engine/text/measure";

/** A view on a canvas without a browser; enough to see how a screen looks. */
class CanvasView implements View {
  x = 0;
  y = 0;
  alpha = 1;
  visible = true;
  rotation = 0;
  scale = { x: 1, y: 1 };
  skew = { x: 0, y: 0 };
  pivot = { x: 0, y: 0 };
  private _children: CanvasView[] = [];
  private _clip?: Rect;
  private _filters: readonly Filter[] = [];
  private _blend = "normal";

  /**
   * The child is taken out first, so placing it again moves it instead of doubling it. `index`
   * counts in the list without it: with A, B, C, placing A at 2 gives B, C, A.
   */
  place(child: View, index: number): void {
    this.remove(child);
    this._children.splice(index, 0, child as CanvasView);
  }

  remove(child: View): void {
    this._children = this._children.filter(other => other !== child);
  }

  clip(rect: Rect | undefined): void {
    this._clip = rect;
  }

  maskBy(): void {}

  filterBy(filters: readonly Filter[]): void {
    this._filters = filters;
  }

  blend(mode: "normal" | "add" | "multiply"): void {
    this._blend = mode;
  }

  free(): void {}

  paint(pen: SKRSContext2D): void {
    // Returning here skips the children too.
    if (!this.visible || this.alpha <= 0) return;
    pen.save();
    // Angles are in radians, one for each axis. Without skew both are equal and the matrix is a
    // plain rotation. A `skew.x` of 0.1 alone turns only the y axis, by -0.1, which shifts lower
    // points to the right.
    const alongX = this.rotation + this.skew.y;
    const alongY = this.rotation - this.skew.x;
    pen.translate(this.x, this.y);
    pen.transform(
      Math.cos(alongX) * this.scale.x,
      Math.sin(alongX) * this.scale.x,
      -Math.sin(alongY) * this.scale.y,
      Math.cos(alongY) * this.scale.y,
      0,
      0,
    );
    // This comes after the matrix, so the pivot is in the view's own units and lands exactly on
    // `x`, `y`. With `x` 100, scale 2 and pivot 20, local 20 falls on 100 and local 0 on 60.
    pen.translate(-this.pivot.x, -this.pivot.y);
    // Multiplying keeps the parents' opacity: 0.5 inside 0.5 draws at 0.25.
    pen.globalAlpha *= this.alpha;
    if (this._blend === "add") pen.globalCompositeOperation = "lighter";
    const color = this._filters.find(filter => filter.kind === "color");
    if (color) pen.filter = likeness(color);
    // Set after the transform, so the rectangle is in local coordinates; it also cuts the children
    // and narrows any clip of the parents.
    if (this._clip) {
      const area = new Path2D();
      area.rect(this._clip.x, this._clip.y, this._clip.width, this._clip.height);
      pen.clip(area);
    }
    this.paintSelf(pen);
    for (const child of this._children) child.paint(pen);
    pen.restore();
  }

  protected paintSelf(_pen: SKRSContext2D): void {}
}

/** What a canvas can do of a colour filter: it brightens as much, or else takes the colours away. */
function likeness({ matrix }: ColorFilter): string {
  // Only the offset in the first row of the matrix is read, on a scale of 255. An offset of 51
  // gives 0.2 and so `brightness(1.6)`; zero or less gives grayscale.
  const added = matrix[4] / 255;
  return added > 0 ? `brightness(${1 + 3 * added})` : "grayscale(1)";
}

class CanvasPicture extends CanvasView implements PictureView {
  private _shown?: { texture: Texture; width: number; height: number; slice?: Slice };

  show(texture: Texture | undefined, width: number, height: number, slice?: Slice): void {
    // Without a texture nothing is kept, and only the children are painted.
    this._shown = texture && { texture, width, height, slice };
  }

  tintBy(): void {}

  protected override paintSelf(pen: SKRSContext2D): void {
    if (!this._shown) return;
    const { texture, width, height, slice } = this._shown;
    const { frame, trim, page } = texture;
    const bitmap = page.bitmap as Canvas | undefined;
    if (!bitmap || width <= 0 || height <= 0) return;
    if (!slice) {
      // `width` and `height` stand for the untrimmed picture. If `trim` is 100 wide with `x` 10
      // and the frame is 80 wide, showing it 200 wide draws the frame at 20 and 160 wide, leaving
      // its margins in proportion.
      const [x, y] = [width / trim.width, height / trim.height];
      const place = [trim.x * x, trim.y * y, frame.width * x, frame.height * y] as const;
      pen.drawImage(bitmap, frame.x, frame.y, frame.width, frame.height, ...place);
      return;
    }
    for (const { from, to } of cutPieces(texture, width, height, slice))
      pen.drawImage(bitmap, from.x, from.y, from.width, from.height, to.x, to.y, to.width, to.height);
  }
}

class CanvasShape extends CanvasView implements ShapeView {
  private _shapes: readonly Shape[] = [];

  draw(shapes: readonly Shape[]): void {
    this._shapes = shapes;
  }

  protected override paintSelf(pen: SKRSContext2D): void {
    for (const shape of this._shapes) {
      pen.save();
      pen.globalAlpha *= shape.alpha ?? 1;
      pen.fillStyle = shape.color;
      pen.beginPath();
      if (shape.kind === "rect") pen.roundRect(shape.x, shape.y, shape.width, shape.height, shape.radius ?? 0);
      else if (shape.kind === "circle") pen.arc(shape.x, shape.y, shape.radius, 0, Math.PI * 2);
      else if (shape.kind === "pie") {
        // Starting at the centre makes a wedge; the arc alone would fill only the part cut off by
        // its chord.
        pen.moveTo(shape.x, shape.y);
        pen.arc(shape.x, shape.y, shape.radius, shape.from, shape.to);
      } else for (let i = 0; i < shape.points.length; i += 2) pen.lineTo(shape.points[i], shape.points[i + 1]);
      pen.fill();
      pen.restore();
    }
  }
}

class CanvasText extends CanvasView implements TextView {
  private _inks: readonly Ink[] = [];
  private _stamps: readonly Stamp[] = [];

  write(inks: readonly Ink[]): void {
    this._inks = inks;
  }

  stamp(stamps: readonly Stamp[]): void {
    this._stamps = stamps;
  }

  protected override paintSelf(pen: SKRSContext2D): void {
    for (const ink of this._inks) {
      pen.font = ink.font;
      const characters = charactersOf(ink.text);
      if (ink.outline) {
        // A stroke lies half inside the glyph, where the fill covers it, so the width is doubled.
        // All outlines are drawn before any fill, or they would cover neighbouring characters.
        pen.lineWidth = ink.outline * 2;
        pen.lineJoin = "round";
        pen.strokeStyle = ink.outlineColor ?? "#000000";
        for (const [i, character] of characters.entries()) pen.strokeText(character, ink.x + ink.places[i], ink.y);
      }
      pen.fillStyle = ink.color;
      for (const [i, character] of characters.entries()) pen.fillText(character, ink.x + ink.places[i], ink.y);
      if (ink.underline) pen.fillRect(ink.x, ink.y + 3, ink.underline, 1.5);
    }
    for (const { texture, x, y } of this._stamps) {
      const { frame, trim, page } = texture;
      const size = [frame.width, frame.height] as const;
      pen.drawImage(page.bitmap as Canvas, frame.x, frame.y, ...size, x + trim.x, y + trim.y, ...size);
    }
  }
}

class CanvasSkeleton extends CanvasView implements SkeletonView {
  private _template?: SkeletonTemplate;
  private _motion?: BakedMotion;
  private _frame = 0;

  dress(template: SkeletonTemplate | undefined): void {
    this._template = template;
  }

  pose(motion: BakedMotion, frame: number): void {
    this._motion = motion;
    this._frame = Math.floor(frame);
  }

  tintBy(): void {}

  protected override paintSelf(pen: SKRSContext2D): void {
    if (!this._template || !this._motion) return;
    const values = this._motion.at(this._frame);
    this._template.parts.forEach(({ frame, page }, index) => {
      // Parts follow each other in the order of the template, `partSize` numbers apart: part 2
      // begins at `2 * partSize`. The first six are its matrix, the seventh its opacity.
      const [a, b, c, d, x, y, alpha] = values.subarray(index * partSize);
      pen.save();
      pen.transform(a, b, c, d, x, y);
      pen.globalAlpha *= alpha;
      const size = [frame.width, frame.height] as const;
      pen.drawImage(page.bitmap as Canvas, frame.x, frame.y, ...size, 0, 0, ...size);
      pen.restore();
    });
  }
}

/** Draws the stage on canvases, for pictures made by tools and tests. */
export class CanvasPainter implements Painter {
  canvas: Canvas = createCanvas(750, 1334);

  box(): View {
    return new CanvasView();
  }
  picture(): PictureView {
    return new CanvasPicture();
  }
  shape(): ShapeView {
    return new CanvasShape();
  }
  text(): TextView {
    return new CanvasText();
  }
  skeleton(): SkeletonView {
    return new CanvasSkeleton();
  }
  freeTexture(): void {}

  render(root: View): void {
    const pen = this.canvas.getContext("2d");
    // Clears both the last picture and the context's state.
    pen.reset();
    (root as CanvasView).paint(pen);
  }

  resize(width: number, height: number, scale: number): void {
    // The new canvas is blank until the next `render`, and a reference to the old one no longer
    // follows the painter. A width of 1500 at scale 2 gives 750 pixels.
    this.canvas = createCanvas(Math.round(width / scale), Math.round(height / scale));
  }
}
