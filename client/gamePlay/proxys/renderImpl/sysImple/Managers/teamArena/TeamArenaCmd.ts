/** The command ids of the team arena. */
export class TeamArenaCmd {
  /**
   * One request for several purposes: `eType` tells what is wanted, and `parm1` and `parm2` name
   * the person where one is meant.
   */
  static readonly REQ_TEAMARENA_INFO = "31.140";
  /**
   * The same id as the request.
   */
  static readonly RET_TEAMARENA_INFO = "31.140";
  static readonly RET_TEAMARENA_MAINUI = "31.141";
  static readonly RET_TEAMARENA_TOPRANK = "31.142";
  static readonly RET_TEAMARENA_RANK = "31.143";
  static readonly RET_TEAMARENA_RECORDS = "31.144";
  static readonly RET_TEAMARENA_RECORDDETAIL = "31.145";
  static readonly RET_TEAMARENA_RECONANDINVITE = "31.146";
  static readonly RET_TEAMARENA_MATCH = "31.147";
  static readonly RET_TEAMARENA_TEAMORDERDETAIL = "31.148";
  static readonly REQ_TEAMARENA_TEAMORDER = "31.149";
  static readonly RET_TEAMARENA_FIGHTRESULT = "31.150";
  static readonly RET_TEAMARENA_NEWINVITE = "31.156";
  /**
   * Carries the typed name as `szName`, so it has an id of its own instead of an `eType`.
   */
  static readonly REQ_TEAMARENA_SEARCH = "31.157";
}
