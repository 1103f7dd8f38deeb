/** Messages of the trials at the end of realms. */
export class CardRiseCmd {
  static readonly REQ_CHLG = "7.22";
  static readonly RET_CHLG = "7.23";
}
