/** What happens to a status, as fight records say it. */
export const BuffUpdateType = {
  /** It acts as usual. */
  UPDATE: 0,
  ADD: 1,
  EXPIRED: 2,
  /** It goes early, without a show. */
  DELETE: 3,
  /** It is stacked another time. */
  MERGE: 4,
  ROUND_CHANGE: 5,
} as const;
