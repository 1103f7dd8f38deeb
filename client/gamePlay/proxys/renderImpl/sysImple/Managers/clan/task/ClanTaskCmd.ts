/** Messages about the activity of members. */
export class ClanTaskCmd {
  static readonly MSG_TASK_INFO = "6.116";
  static readonly REQ_GET_RWD = "6.123";
}
