import { Sprite } from "pixi.js";
import type { SkeletonView } from "../Painter";
import { type BakedMotion, partSize } from "../skeleton/bake";
import type { SkeletonTemplate } from "../skeleton/SkeletonTemplate";
import { toPixiTexture } from "./textures";
import { BoxView } from "./views";

/** A piece of a skeleton, placed by a matrix that is worked out already. */
class PartSprite extends Sprite {
  /** Takes the matrix between two frames. */
  follow(values: Float32Array, from: number, to: number, share: number): void {
    const matrix = this.localTransform;
    const at = (i: number): number => values[from + i] + (values[to + i] - values[from + i]) * share;
    this.alpha = at(6);
    // what can't be seen takes no room, so that the graphics card doesn't fill it
    if (this.alpha <= 0) {
      matrix.a = matrix.b = matrix.c = matrix.d = 0;
      return this._onUpdate();
    }
    matrix.a = at(0);
    matrix.b = at(1);
    matrix.c = at(2);
    matrix.d = at(3);
    matrix.tx = at(4);
    matrix.ty = at(5);
    this._onUpdate();
  }

  // the matrix is set directly, there is nothing to work out
  override updateLocalTransform(): void {}
}

export class PixiSkeleton extends BoxView implements SkeletonView {
  private _parts: PartSprite[] = [];

  dress(template: SkeletonTemplate | undefined): void {
    for (const part of this._parts) {
      this.removeHelper(part);
      part.destroy();
    }
    this._parts = (template?.parts ?? []).map((texture, index) => {
      const part = new PartSprite({ texture: toPixiTexture(texture) });
      if (template?.data.parts[index].blend) part.blendMode = "add";
      return part;
    });
    for (const part of [...this._parts].reverse()) this.addHelper(part);
  }

  pose({ values, frames }: BakedMotion, frame: number): void {
    const first = Math.min(Math.floor(frame), frames - 1);
    const next = Math.min(first + 1, frames - 1);
    const size = this._parts.length * partSize;
    for (let i = 0; i < this._parts.length; i++)
      this._parts[i].follow(values, first * size + i * partSize, next * size + i * partSize, frame - first);
  }

  tintBy(color: number): void {
    this.tint = color;
  }
}
