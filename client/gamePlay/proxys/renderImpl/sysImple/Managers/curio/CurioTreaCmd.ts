/**
 * Message numbers that client and server share for treasure hunts.
 */
export class CurioTreaCmd {
  static readonly MSG_INFO = "3.180";
  static readonly REQ_SUMMON = "3.181";
  static readonly REQ_RWD = "3.182";
}
