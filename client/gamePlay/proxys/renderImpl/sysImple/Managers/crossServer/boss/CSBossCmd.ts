/** The command ids of the bosses whom all servers fight, and what "16.76" asks for. */
export class CSBossCmd {
  static readonly REQ_OPER = "16.76";
  static readonly RET_OPER = "16.77";
  static readonly RET_CHLG = "16.78";
  static readonly MSG_TIME = "16.79";

  static readonly OPER_UI = 0;
  static readonly OPER_KILL = 1;
  static readonly OPER_RANK = 2;
  static readonly OPER_MAX = 3;
}
