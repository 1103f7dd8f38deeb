/** The messages of the growth funds. */
export class FundCmd {
  static readonly REQ_FUND = "13.32";
  static readonly MSG_FUND = "13.33";
}
