/** Messages of the packs of the week and of the month. */
export class LoopBagCmd {
  static readonly MSG_INFO = "2.58";
  static readonly REQ_GET_RWD = "2.59";
  static readonly RET_GET_RWD = "2.59";
}
