/** The command ids of the arena. */
export class ArenaCmd {
  static readonly REQ_ARENA_INFO = "16.6";
  static readonly RET_ARENA_INFO = "16.7";
  static readonly RET_ARENE_FIGHT = "16.9";
  static readonly RET_ARENE_RANK = "16.10";
  static readonly RET_FIGHT = "16.12";
  static readonly RET_BOX_RWD = "16.17";
  static readonly RET_LOG = "16.18";
  static readonly RET_WORSHIP = "16.20";
  /** Somebody has challenged the player. */
  static readonly RET_RECORD = "16.21";
  static readonly REQ_RECORD = "16.22";
  static readonly RET_RECORD_LOOK = "16.23";
}
