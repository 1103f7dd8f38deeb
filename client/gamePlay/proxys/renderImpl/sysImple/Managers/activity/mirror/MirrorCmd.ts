/** Commands of the match-3 event. */
export class MirrorCmd {
  /** How far the player is with the stages. */
  static readonly MSG_INFO = "28.135";
  /** A stage was played. */
  static readonly REQ_SUBMIT = "28.135";
  /** What that has brought. */
  static readonly RET_GET_RWD = "28.136";
}
