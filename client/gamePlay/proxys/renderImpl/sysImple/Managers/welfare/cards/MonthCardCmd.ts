/** The messages of the month cards. */
export class MonthCardCmd {
  static readonly REQ_GET_PRIZE = "13.20";
  static readonly RET_ACT_CARD = "13.20";
  static readonly MSG_INFO = "13.21";
}
