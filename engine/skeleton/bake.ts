import { ease, linear } from "../ease";
import type { BoneValue, Motion, SkeletonData, Track } from "./SkeletonData";

/** Numbers that one part takes in one frame: its matrix and its alpha. */
export const partSize = 7;

/** A motion worked out frame by frame: for each frame and part a, b, c, d, x, y and alpha. */
export interface BakedMotion {
  frames: number;
  values: Float32Array;
}

const restOf: Record<BoneValue, number> = { x: 0, y: 0, rotation: 0, scaleX: 1, scaleY: 1, alpha: 1 };

/** The value of a track at a time. */
export function valueAt({ keys, ease: name }: Track, time: number): number {
  if (time <= keys[0]) return keys[1];
  const last = keys.length - 2;
  if (time >= keys[last]) return keys[last + 1];
  let i = 2;
  while (keys[i] < time) i += 2;
  const share = (time - keys[i - 2]) / (keys[i] - keys[i - 2]);
  return keys[i - 1] + (keys[i + 1] - keys[i - 1]) * (name ? ease[name] : linear)(share);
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
  const tracks = new Map<string, Track>();
  for (const track of motion.tracks) tracks.set(`${track.bone}${track.value}`, track);

  for (let frame = 0; frame < frames; frame++) {
    const time = (frame / (frames - 1)) * motion.duration;
    const read = (bone: number, value: BoneValue): number => {
      const track = tracks.get(`${bone}${value}`);
      return track ? valueAt(track, time) : restOf[value];
    };
    const matrices: Matrix[] = [];
    data.bones.forEach((bone, index) => {
      const turn = (((bone.rotation ?? 0) + read(index, "rotation")) * Math.PI) / 180;
      const scaleX = (bone.scaleX ?? 1) * read(index, "scaleX");
      const scaleY = (bone.scaleY ?? 1) * read(index, "scaleY");
      const own: Matrix = [
        Math.cos(turn) * scaleX,
        Math.sin(turn) * scaleX,
        -Math.sin(turn) * scaleY,
        Math.cos(turn) * scaleY,
        (bone.x ?? 0) + read(index, "x"),
        (bone.y ?? 0) + read(index, "y"),
      ];
      matrices.push(bone.parent === undefined ? own : combine(matrices[bone.parent], own));
    });
    data.parts.forEach((part, index) => {
      const scale = part.scale ?? 1;
      const place: Matrix = [scale, 0, 0, scale, -part.pivot[0] * scale, -part.pivot[1] * scale];
      const at = (frame * data.parts.length + index) * partSize;
      values.set(combine(matrices[part.bone], place), at);
      values[at + 6] = read(part.bone, "alpha");
    });
  }
  return { frames, values };
}
