/** Command ids of the altar's conversion. */
export class WishCmd {
  static readonly REQ_TRANS = "3.102";
  static readonly RET_TRANS = "3.103";
  static readonly MSG_TRANS = "3.104";
}
