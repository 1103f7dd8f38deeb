/** Messages that belong to no single feature. */
export class OthersCmd {
  /** Items that the player has got. */
  static readonly TIP_GOT_ITEM = "28.43";
  /** How a request ended that has no answer of its own. */
  static readonly TIP_OPER_RET = "2.6";
  /** Whether a player exists on the cross server. */
  static readonly REQ_VALID_GUID = "16.69";
  static readonly RET_VALID_GUID = "16.70";
  /** Long ids there and back. */
  static readonly I64_TEST = "6.55";
}
