/** The messages of the orders on which heroes are sent. */
export class OrderCmd {
  static readonly MSG_ORDER_INFO = "9.14";
  static readonly REQ_REFRESH_INFO = "9.15";
  static readonly REQ_SEND = "9.16";
  static readonly REQ_GET_PRIZE = "9.17";
  /** Brings heroes back at once. */
  static readonly REQ_FINISH = "9.18";
  /** The results of all these. */
  static readonly RET_ERROR = "9.15";
  static readonly REQ_AUTO = "9.47";
  static readonly RET_AUTO = "9.47";
}
