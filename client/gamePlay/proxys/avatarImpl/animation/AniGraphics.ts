import type { Texture } from "#engine/Texture";

/** One picture of an animation. */
export class AniGraphics {
  constructor(readonly texture: Texture) {}

  /** Its width with the empty border that the atlas has cut off; mirrored pictures turn around its middle. */
  get sourceWidth(): number {
    return this.texture.width;
  }
}
