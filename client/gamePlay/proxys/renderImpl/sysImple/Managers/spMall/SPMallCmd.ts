/** The messages of the privilege mall. */
export class SPMallCmd {
  static readonly MSG_MALL_INFO = "28.56";
  static readonly REQ_MALL_GET = "13.48";
  /** The packs that the player has, of all kinds. */
  static readonly MSG_PACKS = "13.35";
}
