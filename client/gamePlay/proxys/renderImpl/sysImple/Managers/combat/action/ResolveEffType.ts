/** What an effect of a skill is: one of the record's effect types. */
export const ResolveEffType = {
  NORMAL: 0,
  /** Somebody takes a share of the blow for another. */
  SHARE_PAIN: 1,
  /** The blow comes back. */
  REFLECT_DMG: 2,
  /** Only statuses change. */
  BUFF_ONLY: 3,
  LEECH: 4,
  /** Life for a kill. */
  KILL_REG: 5,
  REVIVE: 6,
  /** A puppet takes a share of the blow. */
  SHARE_PAIN_PUPPET: 7,
  /** Hits those beside the target. */
  SPLASH: 8,
} as const;
