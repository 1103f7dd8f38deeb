/** Messages of items and bags. */
export class ItemNotice {
  static readonly ITEM_DELETE = "3.1";
  static readonly ITEM_UPDATE = "3.2";
  static readonly BAG_REFRESH = "3.3";
  static readonly REQ_DISDROY = "3.9";
  static readonly REQ_ITEM_USE = "2.21";
  static readonly REQ_ITEM_SELL = "4.13";
  static readonly BAG_SLOTS_CHANGE = "3.14";
  static readonly RET_ITEM_USE = "3.15";
  static readonly REQ_BATCH_USE = "3.26x";
  static readonly REQ_GET_SELECT_BOX = "3.39";
  /**
   * The codes are strings, and this one shows why they must stay so: as a number it would equal
   * 3.8 and lose the zero that is part of the code.
   */
  static readonly REQ_USE_GOLDTICKET = "3.80";
  static readonly REQ_USE_RECAST = "3.81";
  static readonly RET_USE_RECAST = "3.82";
}
