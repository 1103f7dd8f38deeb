import { ease, linear } from "../ease";
import type { Track } from "./SkeletonData";

/** How steep the curve is in a key between two others: flat where it turns back, so that it never swings beyond its keys. */
function slope(before: number, after: number): number {
  return before * after <= 0 ? 0 : (2 * before * after) / (before + after);
}

/** Bends through the keys around the stretch that ends with key `i`. */
function bend(keys: readonly number[], i: number, share: number, round: boolean): number {
  const steep = (at: number): number => (keys[at + 1] - keys[at - 1]) / (keys[at] - keys[at - 2] || 1);
  const last = keys.length - 2;
  const own = steep(i);
  const first = i > 2 ? steep(i - 2) : round ? steep(last) : 0;
  const next = i < last ? steep(i + 2) : round ? steep(2) : 0;
  const length = keys[i] - keys[i - 2];
  const [from, to] = [slope(first, own) * length, slope(own, next) * length];
  const [t, t2, t3] = [share, share * share, share ** 3];
  return (
    keys[i - 1] * (2 * t3 - 3 * t2 + 1) + from * (t3 - 2 * t2 + t) + keys[i + 1] * (3 * t2 - 2 * t3) + to * (t3 - t2)
  );
}

/** The value of a track at a time. */
export function valueAt({ keys, ease: name }: Track, time: number): number {
  if (time <= keys[0]) return keys[1];
  const last = keys.length - 2;
  if (time >= keys[last]) return keys[last + 1];
  let i = 2;
  while (keys[i] < time) i += 2;
  const share = (time - keys[i - 2]) / (keys[i] - keys[i - 2]);
  if (name === "smooth" || name === "round") return bend(keys, i, share, name === "round");
  return keys[i - 1] + (keys[i + 1] - keys[i - 1]) * (name ? ease[name] : linear)(share);
}
