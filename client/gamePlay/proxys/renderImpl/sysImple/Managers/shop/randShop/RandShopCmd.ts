/** The messages of the shops whose goods are drawn, and what a request asks for. */
export class RandShopCmd {
  static readonly MSG_INFO = "2.51";
  static readonly REQ_OPER = "2.52";
  static readonly RET_OPER = "2.53";
  static readonly OPER_REFRESH = 0;
  static readonly OPER_BUY = 1;
}
