/** The messages of the gifts for recharge days. */
export class WealLeapCmd {
  static readonly REQ_GET = "13.23";
  static readonly MSG_INFO = "13.22";
}
