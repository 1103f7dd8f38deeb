/** Messages about the records of fights. */
export class VideoCmd {
  static readonly REQ_OPER = "2.70";
  static readonly MSG_VIDEO = "2.71";
  static readonly RET_REPLAY = "2.72";
  static readonly RET_OPER = "2.73";
  static readonly MSG_LIKE = "2.74";

  /** The record of a fight that a feature keeps. */
  static readonly REQ_RECORD = "16.22";
  static readonly RET_RECORD_LOOK = "16.23";
}
