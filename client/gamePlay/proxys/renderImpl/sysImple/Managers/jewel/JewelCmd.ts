/** Messages of treasures. */
export class JewelCmd {
  static readonly REQ_INTENS = "3.106";
  static readonly RET_INTENS = "3.107";
  static readonly REQ_RESOLVE = "3.108";
  static readonly RET_RESOLVE = "3.109";
  /** Back to the first level. */
  static readonly REQ_REDO = "3.137";
  static readonly RET_REDO = "3.138";
}
