/** Messages of divine gear. */
export class SZCmd {
  static readonly REQ_OPER = "3.184";
  static readonly MSG_ROLL = "3.185";
}
