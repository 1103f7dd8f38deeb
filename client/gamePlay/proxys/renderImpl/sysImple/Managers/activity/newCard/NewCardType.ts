/** The kinds of tabs in the hub of a new hero. */
export const NewCardType = {
  TREASURES: 1,
  DRAW: 67,
  PRE_SALE: 70,
  LOGIN: 71,
  TRIAL: 72,
  TRIAL_GIFT: 102,
} as const;
