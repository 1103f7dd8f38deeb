/** The messages of the week cards. */
export class WeekCardCmd {
  static readonly REQ_ACT = "13.59";
  static readonly RET_ACT = "13.59";
  static readonly MSG_INFO = "13.60";
}
