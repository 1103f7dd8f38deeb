/** How a skill takes its caster to the target. */
export const MoveType = {
  NORMAL: 0,
  /** With a motion of its own. */
  MOTION: 1,
  /** The hero vanishes with the motion and is there. */
  MOMENT_MOTION: 2,
} as const;
