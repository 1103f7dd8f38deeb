/** What a VIP level gives: the keys of `privDic` in its row. */
export class PrivilegeType {
  static readonly CIRCLE_TIME = 1;
  /** Attempts at the trial tower that can be bought. */
  static readonly PRACTICE_BUYTIME = 2;
  /** Donations to the guild in a day. */
  static readonly DONATE = 3;
  static readonly REDPACKET = 4;
  static readonly DAILY_INS = 5;
  static readonly ALL_PLAYER = 6;
  static readonly QUICK_BATTLE = 7;
  static readonly DIVINE = 8;
  /** Refreshes of the mystery shop that can be bought. */
  static readonly MYTH_SHOP_PAY_T = 9;
}
