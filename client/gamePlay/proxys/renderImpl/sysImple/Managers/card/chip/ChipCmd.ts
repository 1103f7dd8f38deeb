/** The commands of curios. */
export class ChipCmd {
  static readonly MSG_INFO = "3.178";
  /**
   * One command for wearing, moving, raising and resolving; `opttype` tells which is meant.
   */
  static readonly REQ_OPER = "3.179";
  static readonly REQ_TAKE_ALL = "3.183";
  static readonly REQ_COLLECT = "3.188";
  static readonly REQ_UNCOLLECT = "3.189";
}
