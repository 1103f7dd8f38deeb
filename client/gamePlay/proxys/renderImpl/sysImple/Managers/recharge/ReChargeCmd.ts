/** The messages and the call that tell of payments. */
export class ReChargeCmd {
  static readonly MSG_RECHARGE_LOG = "2.14";
  static readonly MSG_CHARGE_INFO = "9.10";
  static readonly UPDATE_CHARGE_DATA = "updateChargeData";
}
