/** The messages of the privilege cards. */
export class MonCardCmd {
  static readonly REQ_GET_RWD = "13.54";
  static readonly MSG_INFO = "13.55";
  static readonly REQ_BUY = "13.56";
}
