import { type Bounds, Matrix, Texture as PixiTexture } from "pixi.js";
import type { SkeletonView } from "../Painter";
import { type BakedMotion, partSize } from "../skeleton/bake";
import type { SkeletonTemplate } from "../skeleton/SkeletonTemplate";
import { Quad } from "./parts";
import { toPixiTexture } from "./textures";
import { PartView } from "./views";

const onStage = new Matrix();

/** A piece of a skeleton, placed by a matrix that is worked out already. */
class Limb extends Quad {
  private readonly _place = new Matrix();
  private _alpha = 1;
  /** True for light. */
  adds = false;

  /** Takes the matrix between two frames. */
  follow(from: Float32Array, to: Float32Array, start: number, share: number): void {
    const at = (i: number): number => from[start + i] + (to[start + i] - from[start + i]) * share;
    this._alpha = at(6);
    // what can't be seen takes no room, so that the graphics card doesn't fill it
    if (this._alpha > 0) this._place.set(at(0), at(1), at(2), at(3), at(4), at(5));
    else this._place.set(0, 0, 0, 0, 0, 0);
  }

  override get blendMode() {
    return this.adds ? "add" : super.blendMode;
  }

  override get color(): number {
    const { groupColor, groupAlpha } = this.view;
    return (groupColor | ((groupAlpha * this._alpha * 255) << 24)) >>> 0;
  }

  override get transform(): Matrix {
    return onStage.appendFrom(this._place, super.transform);
  }

  override measure(bounds: Bounds): void {
    const { minX, minY, maxX, maxY } = this.bounds;
    bounds.addFrame(minX, minY, maxX, maxY, this._place);
  }
}

/** The pieces of a skeleton at a moment of its motion. */
export class PixiSkeleton extends PartView implements SkeletonView {
  override parts: Limb[] = [];

  dress(template: SkeletonTemplate | undefined): void {
    this.parts = (template?.parts ?? []).map((texture, index) => {
      const limb = new Limb(this);
      limb.texture = toPixiTexture(texture) ?? PixiTexture.EMPTY;
      limb.place(0, 0, texture.width, texture.height);
      limb.adds = template!.data.parts[index].blend === "add";
      return limb;
    });
    this.onViewUpdate();
  }

  pose(motion: BakedMotion, frame: number): void {
    const last = motion.frames - 1;
    const first = Math.min(Math.floor(frame), last);
    const [from, to] = [motion.at(first), motion.at(Math.min(first + 1, last))];
    for (let i = 0; i < this.parts.length; i++) this.parts[i].follow(from, to, i * partSize, frame - first);
    this.onViewUpdate();
  }
}
