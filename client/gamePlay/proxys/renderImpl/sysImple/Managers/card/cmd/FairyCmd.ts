/** The command ids of fairy artifacts. */
export class FairyCmd {
  static readonly REQ_OPER = "3.174";
  static readonly RET_OPER = "3.175";
  static readonly REQ_MELT = "2.104";
  static readonly RET_MELT = "2.105";
}
