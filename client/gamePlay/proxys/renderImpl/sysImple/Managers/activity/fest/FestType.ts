/** The kinds of tabs in the hubs of festivals. */
export class FestType {
  static readonly AFK_RWD = 2;
  static readonly AFK_SHOP = 3;
  static readonly SEVEN_DAY = 4;
  static readonly SHOP = 5;
  static readonly SUMMON_ACT = 6;
  static readonly CARD_TABLE = 8;
  static readonly TOMB = 57;
  static readonly HUNTTASK = 63;
  static readonly ADVENTURE = 65;
  static readonly WHEEL_PRIZES = 86;
  static readonly WHEEL = 87;
  static readonly WHEEL_SHOP = 88;
  static readonly RAFFLE = 96;
}
