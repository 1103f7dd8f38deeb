/** Command ids of the daily blind box. */
export class LuckBoxCmd {
  static readonly MSG_TONG_ZI = "2.84";
  static readonly REQ_TONG_ZI = "2.85";
  static readonly RET_TONG_ZI = "2.86";
}
