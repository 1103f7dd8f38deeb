/** Messages of divination. */
export class DivineCmd {
  static readonly REQ_DIVINATE = "3.65";
  static readonly RET_DIVINATE = "3.66";
  /**
   * Brings the whole state; DivineManager replaces its own with it.
   */
  static readonly MSG_BAG_INFO = "3.67";
}
