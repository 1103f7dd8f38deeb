/** What goods are: the column 付费类型 of the recharge table. */
export class RechargeType {
  static readonly RECHARGE = 1;
  static readonly MONTHCARD_L = 2;
  static readonly MONTHCARD_S = 3;
  static readonly CLAN_RED_BAG = 5;
  static readonly HIT_GIFT = 18;
  static readonly OPT_BOX = 20;
  static readonly WEEK_CARD = 24;
}
