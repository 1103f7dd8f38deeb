/** What happens to a status, as fight records say it. */
export const BuffUpdateType = {
  /** The status acts as usual. */
  UPDATE: 0,
  ADD: 1,
  EXPIRED: 2,
  /** The status goes early, without a show. */
  DELETE: 3,
  /** The status is stacked another time. */
  MERGE: 4,
  ROUND_CHANGE: 5,
} as const;
