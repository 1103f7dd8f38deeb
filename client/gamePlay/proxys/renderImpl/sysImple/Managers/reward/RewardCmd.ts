/** The messages of passes. */
export class RewardCmd {
  /**
   * Heard by both the hub and the window that sells the track.
   */
  static readonly MSG_INFO = "13.39";
  static readonly REQ_RWD = "13.38";
  static readonly MSG_RES = "13.40";
  static readonly REQ_BUY = "13.61";
  static readonly REQ_ALL = "13.62";
}
