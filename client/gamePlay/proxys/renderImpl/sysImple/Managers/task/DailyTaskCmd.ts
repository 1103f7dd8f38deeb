/** Messages of achievements, and the call that tells of their progress. */
export class DailyTaskCmd {
  static readonly REQ_CPL_ACH = "9.44";
  static readonly ACH_INFO = "9.45";
  static readonly UPDATE_ACH_INFO = "updateActInfo";
}
