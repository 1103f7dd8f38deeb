/** The command ids of marks, and the program's own notice of a new one. */
export class EquipMarkCmd {
  static readonly REQ_MARK = "3.160";
  static readonly RET_MARK = "3.160";
  static readonly UPDATE_MARK = "updateMark";
}
