/** What the player asks of the team arena. */
export class TeamArenaQueryType {
  static readonly ET_MAIN = 0;
  static readonly ET_TOP = 1;
  static readonly ET_RECORD = 2;
  static readonly ET_RANK = 3;
  static readonly ET_TEAM = 4;
  static readonly ET_AGREE = 5;
  static readonly ET_REJECT = 6;
  static readonly ET_REJECTALL = 7;
  static readonly ET_INVITE = 8;
  static readonly ET_REFRESH = 9;
  static readonly ET_MATCH = 10;
  static readonly ET_FIGHT = 11;
  /**
   * TeamArenaRecordBox sends this as eType, with the fight's teamId and nIndex as parm1 and parm2.
   * The number itself goes out in the request, so changing it here alone would ask for something
   * else.
   */
  static readonly ET_DETAIL = 12;
  static readonly ET_QUIT = 13;
  static readonly ET_APPOINT = 14;
  static readonly ET_LOCK = 15;
  static readonly ET_RMATCH = 16;
  static readonly ET_PRIZE = 17;
  static readonly ET_CAMP = 18;
  static readonly ET_FRIEND = 19;
}
