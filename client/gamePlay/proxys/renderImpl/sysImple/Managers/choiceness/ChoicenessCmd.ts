/** The messages of the daily selection. */
export class ChoicenessCmd {
  static readonly REQ_DAILY = "13.34";
  static readonly MSG_CHOICE = "13.35";
}
