export class GemCmd {
  // the gem dungeon
  static readonly REQ_OPER = "13.15";
  static readonly RET_INS = "13.16";
  static readonly MSG_INFO = "13.17";

  /** All results have this number; the requests have numbers of their own. */
  static readonly RET_OPER = "3.89";
  static readonly MAG_GEM_BAG = "3.90";
  static readonly REQ_BREAK = "3.91";
  static readonly REQ_REFINE = "3.92";
  static readonly REQ_MELT = "3.93";
  static readonly REQ_RECAST = "3.94";
  static readonly REQ_INLAY = "3.95";
  static readonly REQ_OUTLAY = "3.96";
  static readonly REQ_UP = "3.131";
  static readonly REQ_COM = "3.173";
}
