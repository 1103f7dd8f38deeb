/** The kinds of tabs that only the hub of limited-time activities has. */
export class LimitType {
  /**
   * These numbers are compared with the subType of activity templates and serve as keys in
   * LimitManager, so they must match the data and stay distinct: of two equal keys only the later
   * page would remain.
   */
  static readonly AFK = 2;
  static readonly AFK_SHOP = 3;
  static readonly SUMMON = 44;
  static readonly OPT_BOX = 19;
  static readonly UPSTAR = 18;
  static readonly JEW_TRANS = 46;
  static readonly RESETCHARGE = 48;
  static readonly TREASUREUP = 49;
  /**
   * Opens the same page class as TREASUREUP, under a number of its own.
   */
  static readonly TREASUREUP2 = 78;
  static readonly YYTRANS = 62;
  static readonly LIMIT_JEW_TRANS = 66;
  static readonly WEEKEND_WELFARE = 70;
  static readonly XQ_LOTTERY_MAIN = 71;
  static readonly XQ_LOTTERY_TARGET = 72;
  static readonly XQ_LOTTERY_GIFT = 73;
  static readonly DOMAIN_RETURN = 74;
  static readonly CARDTABLE = 76;
  static readonly MORE_SUMMON = 80;
  static readonly GRAPH_UP = 81;
  static readonly ZHENFA_UP = 82;
  static readonly CARD_CONVERT = 95;
  static readonly CHIP_CONVERT = 97;
  static readonly TREA_RETURN = 99;
  static readonly QIANKUN_UP = 100;
}
