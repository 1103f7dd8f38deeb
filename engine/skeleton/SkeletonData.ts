import type { ease } from "../ease";

/** What a track may change on a bone. Rotation in degrees; `alpha` reaches the bone's own parts only. */
export type BoneValue = "x" | "y" | "rotation" | "scaleX" | "scaleY" | "alpha";

/** A joint. Its values are those of its rest, relative to its parent; tracks add to place and rotation, multiply the scale and set alpha. */
export interface Bone {
  name: string;
  /** Index of the parent; it stands earlier in the list. None hangs on the skeleton's origin. */
  parent?: number;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  alpha?: number;
}

/** A piece of the picture that hangs on a bone; parts are drawn in the order of their list. */
export interface Part {
  bone: number;
  /** The part's place on the page. */
  frame: [x: number, y: number, width: number, height: number];
  /** The point of the piece that sits on the bone. */
  pivot: [x: number, y: number];
  blend?: "add";
  /** Size of the piece for one pixel of the page; pages may hold it larger for sharpness. */
  scale?: number;
}

/** One value of one bone over time. */
export interface Track {
  bone: number;
  value: BoneValue;
  /** Time in milliseconds and value, in turn. */
  keys: number[];
  /** The way from key to key: straight without one; "smooth" bends through the keys, "round" also from the last to the first. */
  ease?: keyof typeof ease | "smooth" | "round";
}

export interface Motion {
  name: string;
  /** Milliseconds of one run. */
  duration: number;
  tracks: Track[];
  /** Named moments, told as "label". */
  marks?: { name: string; time: number }[];
}

/** The content of a `.sk` file; its page is the picture of the same name beside it. */
export interface SkeletonData {
  /** Frames a second at which its motions are worked out. */
  rate: number;
  bones: Bone[];
  parts: Part[];
  motions: Motion[];
}
