import { paint } from "../art/brush";
import { effectOf } from "./effects/catalogue";
import { makeEffect } from "./effects/effect";
import { paintPose } from "./paintPose";

/** Effects that are shown picture by picture: how many, and how large each is. */
const count = 12;
const frameSize = 256;
/**
 * Their middle, for the game: an effect without a row in the table hangs there too. The empty border around the picture takes
 * no room on the page.
 */
export const frameMiddle = 256;
const border = frameMiddle - frameSize / 2;
const perRow = 4;
const quality = 85;
/** Skeleton effects are drawn a little smaller, so that their sparks find room. */
const scale = 0.9;

/**
 * The pictures of "effect/215/start/A1.json": the effect of that id, moment by moment. It looks the same in all directions,
 * since those who play it turn it.
 */
export function drawFrames(address: string): Map<string, Buffer> | undefined {
  const [, path, id, direction] = /^(effect\/([\w-]+)\/\w+\/A(\d))\.(?:json|webp)$/.exec(address) ?? [];
  if (!path) return undefined;
  const made = makeEffect(effectOf(id)).make();
  const [{ name }] = made.data.motions;
  const places = Array.from({ length: count }, (_, i) => ({
    x: (i % perRow) * frameSize,
    y: Math.floor(i / perRow) * frameSize,
  }));
  const page = paint(perRow * frameSize, (count / perRow) * frameSize, pen => {
    for (const [i, { x, y }] of places.entries()) {
      pen.save();
      pen.beginPath();
      pen.rect(x, y, frameSize, frameSize);
      pen.clip();
      pen.translate(x + frameSize / 2, y + frameSize / 2);
      pen.scale(scale, scale);
      paintPose(pen, made, name, (i + 0.5) / count);
      pen.restore();
    }
  });
  const frames = Object.fromEntries(
    places.map((place, i) => [
      `${i}`,
      {
        frame: { ...place, w: frameSize, h: frameSize },
        spriteSourceSize: { x: border, y: border },
        sourceSize: { w: 2 * frameMiddle, h: 2 * frameMiddle },
      },
    ]),
  );
  return new Map([
    [`${path}.json`, Buffer.from(JSON.stringify({ frames, meta: { image: `A${direction}.webp` } }))],
    [`${path}.webp`, page.encodeSync("webp", quality)],
  ]);
}
