/** The messages of the first charges. */
export class FChargeCmd {
  static readonly REQ_LUX_RWD = "13.42";
  static readonly MSG_LUX_RWD = "13.43";
  static readonly REQ_DAY_RWD = "13.44";
}
