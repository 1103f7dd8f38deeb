/** Messages about red packets in the guild. */
export class ClanRBCmd {
  /** There is no such request: whoever pays sends one. */
  static readonly REQ_SEND = "6.117";
  static readonly RET_SEND = "6.117";
  static readonly REQ_GET = "6.118";
  static readonly RET_GET = "6.119";
  static readonly MSG_INFO = "6.120";
  static readonly MSG_MY_INFO = "6.121";
  static readonly RET_RANK_LIST = "6.122";
  static readonly REQ_RANK_LIST = "6.122";
}
