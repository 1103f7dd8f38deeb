/**
 * Names the message codes exchanged with the server about peaches.
 */
export class PeachCmd {
  static readonly REQ_CHA = "7.24";
  static readonly RET_CHA = "7.25";
  static readonly MSG_PEACH = "7.26";
  static readonly REQ_RWD = "7.27";
  static readonly RET_RWD = "7.28";
}
