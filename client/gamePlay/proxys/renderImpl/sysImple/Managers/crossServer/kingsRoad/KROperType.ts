/** What "31.71" asks for. */
export class KROperType {
  /**
   * These numbers go to the server as eType, so a changed value would ask for something else. The
   * number 11 has no name here.
   */
  static readonly SUM_INFO = 0;
  static readonly FIND_TARGET = 1;
  static readonly CHLG_TARGET = 2;
  static readonly BUY_CHLG_T = 3;
  static readonly GET_LEV_RWD = 4;
  static readonly SEASON_RST = 5;
  static readonly MY_CHLG_RCD = 6;
  static readonly MASTER_CHLG_RCD = 7;
  static readonly CHLG_SUM_INFO = 8;
  static readonly TOP_PLAYER = 9;
  static readonly GET_SHARE_RST = 10;
  static readonly SHARE_SEASON_RST = 12;
}
