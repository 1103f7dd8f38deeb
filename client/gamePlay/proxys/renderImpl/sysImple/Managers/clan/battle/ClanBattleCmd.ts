/** Messages of the guild war. */
export class ClanBattleCmd {
  static readonly UPDATE_BF_RWD = "6.68";
  static readonly REQ_GET_BF_RWD = "6.69";
  static readonly RET_GET_BF_RWD = "6.69";
  static readonly REQ_UI_INFO = "31.42";
  static readonly RET_SUMMARY_INFO = "31.43";
  static readonly UPDATE_CLAN_RANK = "31.44";
  static readonly UPDATE_PLAYER_RANK = "31.45";
  static readonly RET_BATTLE_INFO = "31.46";
  static readonly RET_FOE_PLAYER_INFO = "31.49";
  /** Why something that was asked for can't be. */
  static readonly RET_CODE = "31.50";
  static readonly REQ_CHLG = "31.51";
  static readonly RET_CHLG = "31.53";
  static readonly UPDATE_TOP_LIST = "31.56";
  static readonly INFO_CHLG_RCD = "31.89";
}
