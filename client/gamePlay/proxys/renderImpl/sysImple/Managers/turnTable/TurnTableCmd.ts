/** Command ids of the lucky wheels. */
export class TurnTableCmd {
  static readonly MSG_TABLE = "2.42";
  static readonly MSG_CHANGE = "2.43";
  static readonly REQ_MSG = "2.44";
  static readonly RET_MSG = "2.45";
  static readonly MSG_SCORE = "2.46";
  static readonly MSG_RECORD = "2.50";
}
