/** Messages of the trial tower. */
export class PracticeTowerCmd {
  /**
   * Sent with a `querytype` that picks the action, such as asking for the state, challenging,
   * sweeping or claiming, while `parm1` carries the floor or goal index.
   */
  static readonly REQ_INFO = "16.24";
  static readonly RET_INFO_UI = "16.25";
  static readonly REDPOINT_INFO = "16.26";
  static readonly RET_CHA = "16.27";
  static readonly MSG_RANK_INFO = "16.28";
  static readonly RET_FIGHT_INFO = "16.30";
  static readonly MSG_VIDOE_SELF = "16.31";
  static readonly MSG_FLOOR_INFO = "16.32";
  static readonly RET_TIME_BUY = "16.33";
  static readonly RET_WIPE = "16.34";
  static readonly RET_RWD_GET = "16.35";
}
