/** The messages of the growth packs. */
export class GrowthGiftCmd {
  static readonly REQ_HEROPACKS_PRIZE = "13.45";
  static readonly RET_HEROPACKS_INFOS = "13.46";
  static readonly CUS_UPDATE_INFO = "28.72";
  static readonly CUS_REQ_LOCK_HERO = "28.73";
  static readonly CUS_RET_LOCK_HERO = "28.74";
}
