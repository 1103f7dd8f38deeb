/** When an action happens. */
export const SkillActType = {
  NORMAL: 0,
  PRE_ROUND: 1,
  AFTER_DEATH: 2,
  /** A spell, which takes spell energy. */
  RISING: 3,
} as const;
