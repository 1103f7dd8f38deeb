import type { AniGraphics } from "./AniGraphics";

/** The pictures of one motion, by the number of the direction. */
export class MotionPack {
  /** The atlases that the pictures are from. */
  readonly urls: string[] = [];
  readonly frms: AniGraphics[][] = [];
}
