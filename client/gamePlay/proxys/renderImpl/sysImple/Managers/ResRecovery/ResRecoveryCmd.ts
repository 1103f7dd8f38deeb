/** The messages of what players take back. */
export class ResRecoveryCmd {
  static readonly MSG_ZIYUANZHAOHUI = "2.124";
  static readonly REQ_ZIYUANZHAOHUI = "2.125";
  static readonly RET_ZIYUANZHAOHUI = "2.125";
}
