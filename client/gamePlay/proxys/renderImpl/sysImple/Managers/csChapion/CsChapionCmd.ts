/** The command ids of the championship across servers. */
export class CsChapionCmd {
  static readonly MSG_INFO = "31.92";
  static readonly MSG_RECORD = "31.93";
  static readonly MSG_TOP64 = "31.94";
  /** Asks for any of the screens, by `CsChapionOperType`. */
  static readonly REQ_OPER = "31.95";
  static readonly MSG_TOP = "31.96";
  static readonly RET_WORSHIP = "31.97";
  static readonly MSG_RACE = "31.99";
  static readonly MSG_QUIZ = "31.100";
  static readonly QUIZ_RECORD = "31.101";
  /** The coins on both sides of the pair that is offered. */
  static readonly MSG_QUIZ_VAL = "31.102";
  static readonly REQ_QUIZ = "31.103";
  static readonly MSG_RANK = "31.104";
  static readonly MSG_OPEN_TIP = "31.117";
}
