/** The messages of the packs for VIP levels. */
export class VipGiftCmd {
  static readonly REQ_BUY = "13.30";
  static readonly MSG_INFO = "13.31";
}
