/** The messages of the passes that run for some days. */
export class TimeZLCmd {
  static readonly REQ_GET_TASK_RWD = "13.51";
  static readonly UPDATE_ALL_TASK = "13.52";
  static readonly UPDATE_SINGLE = "13.53";
  static readonly REQ_LOCK = "13.65";
}
