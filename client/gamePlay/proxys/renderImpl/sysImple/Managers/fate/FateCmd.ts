/** Messages of the fate bag and of what heroes wear. */
export class FateCmd {
  static readonly MSG_BAG_INFO = "3.68";
  /** Wearing, taking off and devouring are answered under this id. */
  static readonly RET_FATE_ERROR = "3.69";
  static readonly REQ_TAKE_ON_FATE = "3.70";
  static readonly REQ_TAKE_OFF_FATE = "3.71";
  static readonly REQ_DEVOUR_FATE = "3.72";
}
