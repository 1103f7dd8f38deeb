/** Messages of the developers' command panel. */
export class GMCmd {
  static readonly UPDATE_FUN_LIST = "9.8";
  static readonly REQ_CALL_SRV_FUNC = "9.9";
}
