/** Whose fights a replay is asked for. */
export class FightType {
  static readonly HOT = -1;
  static readonly ARENA = 2;
  static readonly CLAN_BATTLE = 8;
  /**
   * `VideoBox` hides the marks of attacker and attacked for this kind.
   */
  static readonly CHAPION = 9;
  static readonly CS_ARENA = 15;
  /**
   * `ShareMenu` shows its third channel button for this kind alone.
   */
  static readonly LADDER = 16;
  static readonly FIGHT = 18;
  static readonly KINGS_ROAD = 19;
  static readonly CHLG_BOOK = 20;
  static readonly CS_CHAPION = 27;
  static readonly WARGOD_BATTLE = 28;
  static readonly KINGS_CONTEST = 33;
  static readonly TEAM_ARENA = 34;
}
