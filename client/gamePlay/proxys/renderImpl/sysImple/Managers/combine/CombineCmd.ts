/** Messages of the kinds of synthesis. */
export class CombineCmd {
  // divine stones
  static readonly REQ_COM = "3.34";
  static readonly RET_COM = "3.35";

  static readonly REQ_EQUIP_COM = "3.100";
  static readonly RET_EQUIP_COM = "3.101";
  /** The answer is the generic result. */
  static readonly REQ_AWAKE_COM = "3.153";
}
