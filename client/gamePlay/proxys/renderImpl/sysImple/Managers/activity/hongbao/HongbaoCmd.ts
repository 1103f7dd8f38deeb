/** Command ids of the packet rain. */
export class HongbaoCmd {
  /** A rain begins, and later the player takes what he has caught. */
  static readonly REQ_HONGBAO = "28.137";
  static readonly RET_HONGBAO = "28.137";
  static readonly MSG_HONGBAO = "28.138";
}
