/** The messages of the lucky bags. */
export class LuckyWelfareBagCmd {
  static readonly RET_DEZHOU_DATA = "28.61";
  static readonly REQ_DEZHOU_CHOOSE = "28.62";
  static readonly REQ_DEZHOU_PRIZE = "28.63";
  static readonly RET_DEZHO_SVRPOINT = "28.46";
}
