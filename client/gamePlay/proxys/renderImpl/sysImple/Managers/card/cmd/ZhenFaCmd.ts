/** Messages of formation arrays. */
export class ZhenFaCmd {
  static readonly REQ_OPER = "2.81";
  static readonly RET_OPER = "2.82";
  static readonly MSG_INFO = "2.83";
}
