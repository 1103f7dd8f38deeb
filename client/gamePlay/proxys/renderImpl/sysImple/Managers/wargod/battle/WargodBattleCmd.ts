/** The command ids of the war gods' battlefield. */
export class WargodBattleCmd {
  /** How far the season has come. */
  static readonly MSG_STAGE = "31.105";
  static readonly MSG_GROUP = "31.106";
  static readonly MSG_FIGHT = "31.107";
  static readonly REQ_BET = "31.108";
  static readonly MSG_RES = "31.109";
  /** The player's bets. */
  static readonly MSG_BET_INFO = "31.110";
  /** The player's matches. */
  static readonly REQ_REC = "31.111";
  /** The matches of a stage. */
  static readonly REQ_SCHEDULE = "31.112";
  static readonly MSG_PRIZE = "31.113";
  static readonly MSG_NOTICE = "31.114";
}
