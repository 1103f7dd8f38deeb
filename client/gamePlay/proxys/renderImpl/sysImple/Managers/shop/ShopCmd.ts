/** The messages of the mall. */
export class ShopCmd {
  static readonly REQ_BUY_ITEM = "4.19";
  static readonly RET_BUY_ITEM = "4.18";
  static readonly MSG_SHOP_LOG = "4.20";
  static readonly REQ_RESET = "4.17";
}
