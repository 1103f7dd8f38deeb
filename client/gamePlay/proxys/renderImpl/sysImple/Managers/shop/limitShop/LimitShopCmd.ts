/** The messages of packs that are limited by the calendar. */
export class LimitShopCmd {
  static readonly RET_LIMITSHOP_INFO = "13.36";
  static readonly REQ_LIMITSHOP_REWARD = "13.37";
}
