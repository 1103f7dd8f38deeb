/** The kinds of tabs that the hubs of the new server and of limited-time activities share. */
export class NewSerType {
  /**
   * AfkRwdActManager finds its shop as its own subtype plus one, so this number and AFK_SHOP must
   * stay neighbours: 2 and 3.
   */
  static readonly AFK_RWD = 2;
  static readonly AFK_SHOP = 3;
  /**
   * Together with the main type NEWSER this number leads to the tab of SuperCharge.
   */
  static readonly SUPER_CHARGE = 4;
  static readonly CARD_TABLE_1 = 13;
  static readonly CARD_TABLE_2 = 14;
  static readonly CARD_TABLE_3 = 15;
  static readonly POINT_GOLD = 16;
  static readonly POINT_GOLD_RANK = 17;
  static readonly UPSTAR = 18;
  static readonly LOOP_ADVENTURE = 21;
  static readonly LOOP_ADVENTURE_RANK = 22;
  static readonly LOOP_QUICK = 23;
  static readonly LOOP_QUICK_RANK = 24;
  static readonly LOOP_TAKEAWAY = 25;
  static readonly LOOP_TAKEAWAY_RANK = 26;
  static readonly LOOP_EXPEDITION = 27;
  static readonly LOOP_RECOVERY = 29;
  /**
   * Tabs are also opened by bare numbers, as in openByType(4, 32), so a changed value here would
   * no longer fit such calls.
   */
  static readonly QUICK_CHLG = 32;
  static readonly LOOP_TAKEAWAY_REFRESH = 33;
  static readonly LOOP_TAKEAWAY_REFRESH_RANK = 34;
  static readonly LOOP_RACE = 35;
  static readonly LOOP_RACE_RANK = 36;
  static readonly LOOP_DAILY_INS = 37;
  static readonly LOOP_DAILY_INS_RANK = 38;
  static readonly LOOP_DIVINE = 39;
  static readonly LOOP_DIVINE_RANK = 40;
  static readonly FANTASY_BOSS = 55;
  static readonly FANTASY_BOSS_EXCHANGE = 56;
  static readonly YYTRANS = 62;
  static readonly FIVE_CARDTABLE = 76;
  static readonly OPTION_FANPAI = 89;
  static readonly LUCKY_BAG_SVR_POINT = 98;
}
