import type { BoneValue } from "#engine/skeleton/SkeletonData";

/** What one bone does: values over time. */
export type Move = Partial<Record<BoneValue, number[]>>;

/** The same size both ways. */
export const sized = (keys: number[]): Move => ({ scaleX: keys, scaleY: keys });

/** Fades in, stays, and fades out. */
export const shown = (from: number, full: number, until: number, gone: number, strength = 1): number[] =>
  from > 0
    ? [0, 0, from, 0, full, strength, until, strength, gone, 0]
    : [0, 0, full, strength, until, strength, gone, 0];

/**
 * Something that lives from 0 to 1 over and over, each time within the whole duration. `ahead` is the share of its life by
 * which it is ahead of the others.
 */
export function living(duration: number, ahead: number, value: (life: number) => number, steps = 6): number[] {
  const keys: number[] = [];
  const turn = (1 - ahead) * duration;
  for (let step = 0; step <= steps; step++) {
    const time = (step / steps) * duration;
    if (ahead && time >= turn && (step - 1) * (duration / steps) < turn) keys.push(turn - 1, value(1), turn, value(0));
    if (time !== turn || !ahead)
      keys.push(time, value(time === duration && !ahead ? 1 : (time / duration + ahead) % 1));
  }
  return keys;
}

/** From nothing to full and back within a life. */
export const swell = (life: number): number => Math.sin(Math.PI * life);
