/** The command ids of the arena of all servers, and what "31.3" asks for. */
export class CSArenaCmd {
  static readonly REQ_MSG = "31.3";
  static readonly RET_UI_MSG = "31.4";
  static readonly MSG_WORLD_LEV = "31.5";
  static readonly RET_TARGETS = "31.6";
  static readonly RET_CHLG = "31.7";
  static readonly MSG_CHLG_INFO = "31.8";
  static readonly RET_OBS = "31.9";
  static readonly REQ_OBS = "31.10";
  static readonly MSG_REC = "31.11";
  static readonly MSG_DOT = "31.12";
  static readonly MSG_CARDROLL = "31.13";
  static readonly RET_CARDROLL = "31.14";
  static readonly MSG_HIDE_FMT = "31.15";
  static readonly MSG_TIMES = "31.16";
  static readonly RET_RANKS = "31.17";
  static readonly RET_DAILY_RWD = "31.18";
  static readonly RET_THUMB = "31.19";
  /** A call within the program: another world level opens functions. */
  static readonly WORLD_LEV_CHANGED = "worldlevchanged";

  static readonly TYPE_UI = 0;
  static readonly TYPE_REFRESH = 1;
  static readonly TYPE_FIGHT = 2;
  static readonly TYPE_THUMB = 3;
  static readonly TYPE_RANK = 4;
  static readonly TYPE_PRIZE = 5;
  static readonly TYPE_DAYBOX = 6;
}
