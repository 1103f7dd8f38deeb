/** Messages of the daily instances. */
export class DailyInsCmd {
  static readonly MSG_INFO = "7.17";
  static readonly REQ_CHLG = "7.18";
}
