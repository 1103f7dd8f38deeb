/** The messages of the shop beside the daily selection. */
export class JingXuanShopCmd {
  static readonly REQ_JINGXUANSHOP_BUY = "28.144";
  static readonly RET_JINGXUANSHOP_BUY = "28.144";
  static readonly MSG_JINGXUANSHOP_SYNC = "28.145";
}
