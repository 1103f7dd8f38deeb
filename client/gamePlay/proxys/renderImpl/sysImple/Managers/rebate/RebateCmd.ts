/** The messages of the rebates. */
export class RebateCmd {
  static readonly REQ_RWD = "28.132";
  static readonly MSG_INFO = "28.133";
}
