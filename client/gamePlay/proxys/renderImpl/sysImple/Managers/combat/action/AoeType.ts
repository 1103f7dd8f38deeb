/** Where a skill for several aims. */
export const AoeType = {
  /** Each target is hit by itself. */
  SINGLE: 0,
  ROW: 1,
  COL: 2,
  TOTAL_FRONT: 3,
  TOTAL_CENTER: 4,
} as const;
