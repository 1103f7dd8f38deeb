/** The messages of the farm. */
export class FarmCmd {
  static readonly MSG_INFO = "2.77";
  static readonly REQ_INFO = "2.78";
  static readonly RET_INFO = "2.79";
}
