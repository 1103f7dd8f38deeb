/**
 * Holds the message ids of the luck-god event; requests with `opttype` and `prizeindex` use 28.65.
 */
export class LuckGodCmd {
  static readonly MSG_INFO = "28.64";
  static readonly REQ_OPER = "28.65";
}
