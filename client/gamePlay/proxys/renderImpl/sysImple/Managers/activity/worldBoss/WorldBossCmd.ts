export class WorldBossCmd {
  static readonly UPDATE_INFO = "28.66";
  static readonly REQ_CHLG = "28.67";
  static readonly REQ_BUY_CHANCE = "28.68";
  /** Under this id come the results of both. */
  static readonly RET_OPER = "28.66";
}
