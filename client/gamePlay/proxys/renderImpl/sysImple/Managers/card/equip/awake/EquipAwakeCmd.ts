/** The command ids of awakening equipment. */
export class EquipAwakeCmd {
  static readonly REQ_AWAKE = "3.152";
  static readonly RET_AWAKE = "3.152";
  static readonly REQ_COMB = "3.100";
}
