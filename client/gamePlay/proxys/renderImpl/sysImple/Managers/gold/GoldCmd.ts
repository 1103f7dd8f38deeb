/** The messages of the golden touch, and those of the chests that adverts open on the home screen. */
export class GoldCmd {
  static readonly REQ_GET_GOLD = "28.41";
  static readonly MSG_GOLD_INFO = "28.42";
  static readonly REQ_AD = "28.112";
  static readonly MSG_AD_CNT = "28.113";
  static readonly REQ_ACT_AD = "28.114";
  static readonly MSG_ACT_CNT = "28.115";
}
