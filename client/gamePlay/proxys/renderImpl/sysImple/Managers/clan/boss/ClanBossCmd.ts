/** Messages of the guild's boss. */
export class ClanBossCmd {
  /**
   * The only message the manager both asks nothing for and redraws the whole page on.
   */
  static readonly MSG_INFO = "6.45";
  static readonly REQ_CHLG = "6.46";
  static readonly REQ_ADD_BUFF = "6.58";
  static readonly REQ_DMG_RANK = "6.80";
  static readonly RET_DMG_RANK = "6.84";
  static readonly REQ_BUY_TIME = "6.85";
}
