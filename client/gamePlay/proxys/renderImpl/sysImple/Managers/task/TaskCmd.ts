/** Messages of the main quest. */
export class TaskCmd {
  static readonly MSG_TASK_INFO = "9.1";
  static readonly MSG_INFO_CHANGE = "9.2";
  static readonly REQ_CPL_TASK = "9.3";
  /** The result of handing a task in comes under this id. */
  static readonly RET_CPL_TASK = "9.4";
}
