import { valueAt } from "./curve";
import type { BoneValue, Motion, SkeletonData, Track } from "./SkeletonData";

/** Numbers that one part takes in one frame: its matrix and its alpha. */
export const partSize = 7;

/** A motion worked out frame by frame: for each frame and part a, b, c, d, x, y and alpha. */
export interface BakedMotion {
  frames: number;
  values: Float32Array;
}

type Matrix = [a: number, b: number, c: number, d: number, x: number, y: number];

const combine = (p: Matrix, m: Matrix): Matrix => [
  p[0] * m[0] + p[2] * m[1],
  p[1] * m[0] + p[3] * m[1],
  p[0] * m[2] + p[2] * m[3],
  p[1] * m[2] + p[3] * m[3],
  p[0] * m[4] + p[2] * m[5] + p[4],
  p[1] * m[4] + p[3] * m[5] + p[5],
];

/** Works out a motion once for all that will play it. */
export function bakeMotion(data: SkeletonData, motion: Motion): BakedMotion {
  const frames = Math.max(1, Math.round((motion.duration / 1000) * data.rate)) + 1;
  const values = new Float32Array(frames * data.parts.length * partSize);
  const tracks: Partial<Record<BoneValue, Track>>[] = data.bones.map(() => ({}));
  for (const track of motion.tracks) tracks[track.bone][track.value] = track;
  const matrices: Matrix[] = [];
  const alphas: number[] = [];

  for (let frame = 0; frame < frames; frame++) {
    const time = (frame / (frames - 1)) * motion.duration;
    for (const [index, bone] of data.bones.entries()) {
      const moved = tracks[index];
      const add = (track: Track | undefined, rest = 0): number => rest + (track ? valueAt(track, time) : 0);
      const times = (track: Track | undefined, rest = 1): number => rest * (track ? valueAt(track, time) : 1);
      const turn = (add(moved.rotation, bone.rotation) * Math.PI) / 180;
      const [scaleX, scaleY] = [times(moved.scaleX, bone.scaleX), times(moved.scaleY, bone.scaleY)];
      const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
      const own: Matrix = [
        ...([cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY] as const),
        ...([add(moved.x, bone.x), add(moved.y, bone.y)] as const),
      ];
      matrices[index] = bone.parent === undefined ? own : combine(matrices[bone.parent], own);
      alphas[index] = moved.alpha ? valueAt(moved.alpha, time) : (bone.alpha ?? 1);
    }
    for (const [index, { bone, pivot, scale = 1 }] of data.parts.entries()) {
      const place: Matrix = [scale, 0, 0, scale, -pivot[0] * scale, -pivot[1] * scale];
      const at = (frame * data.parts.length + index) * partSize;
      values.set(combine(matrices[bone], place), at);
      values[at + 6] = alphas[bone];
    }
  }
  return { frames, values };
}
