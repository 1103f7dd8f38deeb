/** Messages of the hero expedition; some ids serve a request and its answer. */
export class HeroExpdCmd {
  static readonly UPDATE_INFO = "2.29";
  static readonly REQ_MOVE = "2.30";
  static readonly REQ_GOTO_NEXT_LEV = "2.31";
  static readonly REQ_SHOP_ITEMS = "2.32";
  static readonly UPDATE_SHOP_ITEMS = "2.32";
  static readonly UPDATE_HEROS = "2.33";
  static readonly REQ_UPDATE_INFO = "2.34";
  /**
   * Serves two purposes: with goodsID it buys, with giveup it leaves the shop.
   */
  static readonly REQ_BUY_ITEM = "2.35";
  static readonly REQ_STAGE_INFO = "2.36";
  /**
   * The answer to REQ_STAGE_INFO; both names have to keep the same id.
   */
  static readonly INFO_STAGE = "2.36";
  static readonly REQ_GET_BUFF = "2.39";
  static readonly UPDATE_BUFF = "2.40";
  static readonly UPDATE_TAVERN = "2.41";
  static readonly REQ_TAVERN_INFO = "2.41";
  static readonly REQ_USE_RELIVE_ITEM = "2.54";
  /**
   * Carries nModel, which counts the difficulties from 1.
   */
  static readonly REQ_SEL_LEV = "2.118";
}
