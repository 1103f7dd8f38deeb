/** Messages of a rift for teams. */
export class GemRiftCmd {
  /**
   * A REQ_ and the RET_ of the same name hold neighbouring numbers, such as 2.61 and 2.62.
   */
  static readonly UPDATE_INFO = "2.60";
  static readonly REQ_CREATE_TEAM = "2.61";
  static readonly RET_CREATE_TEAM = "2.62";
  static readonly UPDATE_TEAM_INFO = "2.63";
  static readonly INFO_SRV_MSG = "2.64";
  static readonly REQ_RIFT_TEAMS = "2.65";
  static readonly RET_RIFT_TEAMS = "2.66";
  static readonly REQ_OBSERVE_ROLE = "2.68";
  /**
   * The numbers must stay strings: as a numeric literal, 2.70 would be the same as 2.7.
   */
  static readonly REQ_RECRUIT_MEM = "2.70";
  static readonly RET_RECRUIT_MEM = "2.71";
  static readonly REQ_JOIN_TEAM = "2.72";
  static readonly RET_JOIN_TEAM = "2.73";
  static readonly REQ_KICK_ROLE = "2.74";
  static readonly RET_KICK_ROLE = "2.75";
  static readonly REQ_CHLG = "2.77";
  static readonly RET_CHLG = "2.78";
  static readonly INFO_CHLG = "2.81";
  static readonly REQ_WIPE_ALL = "2.82";
  static readonly RET_WIPE_ALL = "2.83";
}
