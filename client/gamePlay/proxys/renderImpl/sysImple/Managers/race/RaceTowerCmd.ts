/** Messages of the faction towers. */
export class RaceTowerCmd {
  static readonly MSG_TOWER = "16.62";
  static readonly REQ_OPER = "16.63";
  static readonly RET_CHA = "16.64";
  static readonly RET_WIPE = "16.65";
  static readonly RET_BUY = "16.66";
}
