/** Messages of the exchange of treasures. */
export class JewTransCmd {
  static readonly MSG_INFO = "28.69";
  static readonly REQ_TRANS = "28.70";
  static readonly REQ_CANCEL = "28.71";
  static readonly REQ_TRANS_TARGET = "28.93";
}
