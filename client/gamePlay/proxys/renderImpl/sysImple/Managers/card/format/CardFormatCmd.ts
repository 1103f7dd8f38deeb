/** Messages of line-ups. */
export class CardFormatCmd {
  static readonly MSG_FORMAT = "7.1";
  static readonly REQ_FORMAT = "7.2";
  static readonly RET_FORMAT = "7.3";
  static readonly REQ_DEL_CARD_FROM_ALL_FMT = "7.8";
  static readonly REQ_FORMAT_MULTI = "7.20";
  static readonly RET_FORMAT_MULTI = "7.21";
  /** Line-ups of modes whose heroes bring their own life. */
  static readonly REQ_FULL_FORMAT = "7.4";
  static readonly MSG_FULL_FORMAT = "7.5";
  /** The combat power of all line-ups. */
  static readonly MSG_ABI_CHANGE = "2.60";
}
