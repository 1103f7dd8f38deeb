export class FantasyBossCmd {
  static readonly RET_SLBOSS_DATA = "28.77";
  static readonly REQ_BATTLE_SLBOSS = "28.78";
  /** Comes only when a fight can't begin. */
  static readonly RET_BATTLE_SLBOSS = "28.78";
}
