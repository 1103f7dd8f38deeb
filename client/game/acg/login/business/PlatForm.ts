/** The publisher's builds of the program, one for each kind of host. */
export class PlatForm {
  /** The native app shell. */
  static readonly QMJ = "QMJ";
  static readonly QMJ_H5 = "QMJ_H5";
  static readonly QMJ_WX = "QMJ_WX";
  static readonly QMJ_QQ = "QMJ_QQ";
  static readonly QMJ_HW = "QMJ_HW";
  static readonly QMJ_OPPO = "QMJ_OPPO";

  /** The build that runs. */
  static curPF = "NONE";
}
