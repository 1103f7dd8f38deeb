/** Command ids of battles and of the adventure. */
export class CombatCmd {
  static readonly INFO_COMBAT = "7.11";
  static readonly REQ_CHLG_RET = "7.12";
  static readonly INFO_CHLG_RET = "7.13";
  static readonly REQ_CHLG_OPER = "7.14";
  static readonly RET_CHLG_OPER = "7.15";
  static readonly UPDATE_HUNT_INFO = "7.16";
  static readonly REQ_RWD_PREVIEW = "7.19";
  /**
   * The answer bears the same id as its request, unlike 7.12 and 7.13, so the id alone doesn't
   * tell the two apart.
   */
  static readonly RET_RWD_PREVIEW = "7.19";
  static readonly REQ_STAGE_AD_RWD = "2.120";
  static readonly RET_STAGE_AD_RWD = "2.121";
}
