/** The command ids of the kings' road. */
export class KingsRoadCmd {
  static readonly REQ_OPER = "31.71";
  static readonly RET_OPER = "31.72";
  /**
   * Has the same id as RET_OPER. The search panel uses that name to handle the code of an answer,
   * and this one to hear the summary with its season.
   */
  static readonly UPDATE_SUM_INFO = "31.72";
  static readonly INFO_CHLG_TARGET = "31.73";
  static readonly RET_CHLG = "31.74";
  static readonly INFO_SEASON_RWD = "31.75";
  static readonly RET_GET_LEV_RWD = "31.76";
  static readonly INFO_SEASON_RST = "31.77";
  static readonly INFO_CHLG_RCD = "31.78";
  static readonly INFO_CHLG_SUM = "31.79";
  static readonly INFO_TOP_PLAYER = "31.80";
  static readonly INFO_SHARE_RST = "2.75";
}
