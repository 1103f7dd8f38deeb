/**
 * Message codes of the event; request and result share 28.142.
 */
export class QQNewYearCmd {
  static readonly UPDATE_INFO = "28.141";
  static readonly REQ_GET_RWD = "28.142";
  static readonly RET_GET_RWD = "28.142";
  static readonly INFO_HONG_BAO = "28.143";
}
