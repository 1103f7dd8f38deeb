/**
 * Holds the message ids for the day's state and for claiming tasks.
 */
export class FindGodCmd {
  static readonly BASE_INFO = "28.75";
  static readonly TASK_INFO = "28.76";
}
