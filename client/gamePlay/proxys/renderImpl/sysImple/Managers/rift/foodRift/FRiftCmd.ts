/** Messages of the dreamland. */
export class FRiftCmd {
  static readonly INFO_RIFT = "9.25";
  static readonly REQ_CHLG = "9.26";
  static readonly REQ_USE_HEAL_POT = "9.27";
  static readonly REQ_EXPEL = "9.28";
  static readonly REQ_BUY_EXPEL = "9.29";
  /**
   * The numbers are strings because 9.30 as a number would lose its last zero and become 9.3.
   */
  static readonly REQ_MERCHANT = "9.30";
  static readonly REQ_MYTH_EVENT = "9.31";
  static readonly INFO_FLOOR_RWDS = "9.32";
  static readonly REQ_GO2_NEXT_FLOOR = "9.33";
  static readonly RET_CODE = "9.34";
  static readonly REQ_GET_KILLING_RWD = "9.35";
  /**
   * Has the same value as REQ_GET_KILLING_RWD, so the value alone doesn't tell the two apart.
   */
  static readonly RET_OPER = "9.35";
}
