/** Messages of the bag: melting, hero fragments and selling. */
export class BagCmd {
  static readonly REQ_MELT = "3.30";
  static readonly RET_MELT = "3.31";
  /** Items that were melted. */
  static readonly MSG_MELT_RESULT = "3.40";
  /** All fragments, and one that has changed. */
  static readonly FRAG_REFRESH = "3.41";
  static readonly FRAG_UPDATE = "3.42";
  /** Makes heroes of fragments. */
  static readonly REQ_FRAG_COMP = "3.43";
  static readonly RET_FRAG_COMP = "3.44";
  static readonly REQ_SELL_ITEM = "3.105";
}
