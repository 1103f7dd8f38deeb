/** Messages of the rankings and of their milestones. */
export class RankCmd {
  static readonly REQ_RANK_INFO = "16.1";
  static readonly RET_RANK_INFO = "16.2";
  static readonly REQ_REFRESH = "16.3";
  static readonly MSG_PERSON_INFO = "16.4";
  /** Pays respects to the first of all rankings. */
  static readonly REQ_LIKE_AUTO = "16.5";
  static readonly REQ_TOP = "16.11";
  static readonly RET_TOP = "16.11";
  /** The hero for whom a player stands in a ranking of heroes. */
  static readonly REQ_DEV_RANK = "16.13";
  static readonly RET_DEV_RANK = "16.13";

  /** Asks for milestones, or claims one. */
  static readonly REQ_CHARTACH_QUERY = "28.1";
  static readonly RET_CHARTACH_SIMPLE = "28.2";
  static readonly RET_CHARTACH_SINGLE = "28.3";
  static readonly RET_CHARTACH_PRIZE = "28.7";
  /** The kinds that have a milestone to claim. */
  static readonly REQ_SYNC_RANK_REDHOT = "28.8";
  static readonly RET_SYNC_RANK_REDHOT = "28.8";
}
