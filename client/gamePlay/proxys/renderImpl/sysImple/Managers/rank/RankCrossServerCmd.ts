/** Messages of the rankings across servers. */
export class RankCrossServerCmd {
  static readonly REQ_RANK_CS_INFO = "31.84";
  static readonly RET_CLAN_CS = "31.83";
  static readonly RET_SCROE_INFO_CS = "31.85";
  static readonly RET_LADDER_CS_INFO = "31.86";
}
