/** The command ids of the supply carts, and what "31.119" asks for. */
export class EscortCmd {
  static readonly REQ_CLANMEMBER = "6.26";
  static readonly RET_CLANMEMBER = "6.27";
  /**
   * Request and answer share one id; the numbers below go into opttype and tell the requests
   * apart.
   */
  static readonly REQ_ESCORT = "31.119";
  static readonly RET_ESCORT = "31.119";
  static readonly RET_ESCORTSIMPLEINFO = "31.120";
  static readonly RET_ESCORTDETAIINFO = "31.121";
  static readonly MSG_ESCORTPLAYERINFO = "31.122";
  static readonly MSG_ESCORTNEWREC = "31.125";
  static readonly MSG_ESCORTREC = "31.126";
  static readonly MSG_ESCORTBUFF = "31.127";

  /**
   * This is 0, so a test for truth would miss it; the manager compares opttype with ===.
   */
  static readonly REFRESH = 0;
  static readonly ESCORT = 1;
  static readonly ROB = 2;
  static readonly QUICKDONE = 3;
  static readonly DETAIL = 4;
  static readonly SIMPLEINFOS = 5;
  static readonly RECS = 6;
  static readonly GETPRIZE = 7;
}
