import { valueAt } from "./curve";
import type { Bone, BoneValue, Motion, SkeletonData, Track } from "./SkeletonData";

/** Numbers that one part takes in one frame: its matrix and its alpha. */
export const partSize = 7;

type Matrix = [a: number, b: number, c: number, d: number, x: number, y: number];

const combine = (p: Matrix, m: Matrix): Matrix => [
  p[0] * m[0] + p[2] * m[1],
  p[1] * m[0] + p[3] * m[1],
  p[0] * m[2] + p[2] * m[3],
  p[1] * m[2] + p[3] * m[3],
  p[0] * m[4] + p[2] * m[5] + p[4],
  p[1] * m[4] + p[3] * m[5] + p[5],
];

type BoneTracks = Partial<Record<BoneValue, Track>>;

/** A motion for all that play it. Each frame is worked out when the first of them comes to it. */
export class BakedMotion {
  readonly frames: number;
  private readonly _baked: Float32Array[] = [];
  private readonly _tracks: BoneTracks[];

  constructor(
    private readonly _data: SkeletonData,
    private readonly _motion: Motion,
  ) {
    this.frames = Math.max(1, Math.round((_motion.duration / 1000) * _data.rate)) + 1;
    this._tracks = _data.bones.map(() => ({}));
    for (const track of _motion.tracks) this._tracks[track.bone][track.value] = track;
  }

  /** For each part a, b, c, d, x, y and alpha. */
  at(frame: number): Float32Array {
    return (this._baked[frame] ??= this.bake((frame / (this.frames - 1)) * this._motion.duration));
  }

  private bake(time: number): Float32Array {
    const { bones, parts } = this._data;
    const matrices: Matrix[] = [];
    for (const [index, bone] of bones.entries()) {
      const own = placeBone(bone, this._tracks[index], time);
      matrices.push(bone.parent === undefined ? own : combine(matrices[bone.parent], own));
    }
    const values = new Float32Array(parts.length * partSize);
    for (const [index, { bone, pivot, scale = 1 }] of parts.entries()) {
      const place: Matrix = [scale, 0, 0, scale, -pivot[0] * scale, -pivot[1] * scale];
      const { alpha } = this._tracks[bone];
      values.set(combine(matrices[bone], place), index * partSize);
      values[index * partSize + 6] = alpha ? valueAt(alpha, time) : (bones[bone].alpha ?? 1);
    }
    return values;
  }
}

/** Where a bone is, beside its parent. */
function placeBone(bone: Bone, moved: BoneTracks, time: number): Matrix {
  const add = (track: Track | undefined, rest = 0): number => rest + (track ? valueAt(track, time) : 0);
  const times = (track: Track | undefined, rest = 1): number => rest * (track ? valueAt(track, time) : 1);
  const turn = (add(moved.rotation, bone.rotation) * Math.PI) / 180;
  const [scaleX, scaleY] = [times(moved.scaleX, bone.scaleX), times(moved.scaleY, bone.scaleY)];
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  return [cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, add(moved.x, bone.x), add(moved.y, bone.y)];
}
