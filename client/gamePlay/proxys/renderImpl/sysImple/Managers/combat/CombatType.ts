/** What is asked for with "7.14". */
export const CombatType = {
  NORMAL: 0,
  QUICK: 1,
  ELITE: 2,
  ROUND: 3,
  STEP: 4,
  NOOB: 5,
} as const;
