/** Messages of the star wheel's event. */
export class AstrologyCmd {
  static readonly REQ_ZHANXING_OPERATE = "28.139";
  static readonly RET_ZHANXING_OPERATE = "28.139";
  static readonly MSG_ZHANXING_SYNC = "28.140";
}
