/** Command ids of the draws. */
export class SummonCmd {
  static readonly REQ_SUM = "3.62";
  static readonly RET_SUM = "3.63";
  static readonly MSG_SUM = "3.64";
  static readonly INFO_AD = "3.176";
  static readonly REQ_GET_AD_RWD = "3.177";
}
