/** Messages of fusion. */
export class DivineFuseCmd {
  static readonly REQ_MERAGE_FATE = "3.171";
  static readonly MSG_FATE_RET = "3.172";
}
