/** Messages of targets and achievements, and the call that tells of the achievements' progress. */
export class DailyTaskCmd {
  static readonly MSG_TASK_INFO = "9.6";
  static readonly CHANGE_TASK_INFO = "9.7";
  static readonly REQ_CPL_TASK = "9.11";
  static readonly TASK_INFO = "9.12";
  /** Opens the chests of a page. */
  static readonly REQ_GET_LIVELESS = "9.13";
  static readonly REQ_CPL_ACH = "9.44";
  static readonly ACH_INFO = "9.45";
  /** Opens the chests of the achievements. */
  static readonly REQ_ACH_LIVELESS = "9.46";
  static readonly UPDATE_ACH_INFO = "updateActInfo";
}
