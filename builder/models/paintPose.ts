/*
 * Draws one still of a skeleton motion: the motion is baked into frames, the nearest one is
 * picked, and the parts are drawn in the order of the data, so later ones cover earlier ones.
 */
import type { Canvas } from "@napi-rs/canvas";
import { BakedMotion, partSize } from "#engine/skeleton/bake";
import type { SkeletonData } from "#engine/skeleton/SkeletonData";
import type { Pen } from "../art/brush";

/** Draws a moment of a motion around the pen's origin. */
export function paintPose(
  pen: Pen,
  { data, page }: { data: SkeletonData; page: Canvas },
  name: string,
  share: number,
): void {
  const motion = data.motions.find(one => one.name === name);
  if (!motion) return;
  const baked = new BakedMotion(data, motion);
  // A share of 0 is the first frame and 1 the last; of 31 frames, 0.5 picks number 15.
  const values = baked.at(Math.round(share * (baked.frames - 1)));
  for (const [
    index,
    {
      frame: [left, top, width, height],
      blend,
    },
  ] of data.parts.entries()) {
    const [a, b, c, d, x, y, alpha] = values.subarray(index * partSize);
    if (alpha <= 0) continue;
    pen.save();
    pen.transform(a, b, c, d, x, y);
    pen.globalAlpha *= Math.min(alpha, 1);
    if (blend) pen.globalCompositeOperation = "lighter";
    pen.drawImage(page, left, top, width, height, 0, 0, width, height);
    pen.restore();
  }
}
