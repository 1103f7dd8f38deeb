/** Kinds of draws, as their rows in `mydb_lotterycontrol_tbl` call them. */
export class SummonType {
  static readonly INTEGRAL = 0;
  static readonly FRIENDSHIP = 1;
  static readonly BASE = 2;
  static readonly ADVANCE = 3;
  static readonly WISH_FIRE = 13;
  static readonly WISH_WATER = 14;
  static readonly WISH_WIND = 15;
  static readonly WISH_THUNDER = 16;
  static readonly WISH_YINYANG = 17;
  static readonly BOUND_FIRE = 18;
  static readonly BOUND_WATER = 19;
  static readonly BOUND_WIND = 20;
  static readonly BOUND_THUNDER = 21;
  static readonly BOUND_YIN = 22;
  static readonly BOUND_YANG = 23;
  /** All draws of events in which some heroes come more often. */
  static readonly FEATURED = 29;
  static readonly FIRE_SUMMON = 44;
  static readonly WATER_SUMMON = 45;
  static readonly WIND_SUMMON = 46;
  static readonly THUNDER_SUMMON = 47;
  static readonly WISH_HERO = 49;
  static readonly TREASUREUP = 57;
  static readonly TREASUREUP1 = 58;
  static readonly TREASUREUP2 = 59;
  static readonly TREASUREUP3 = 60;
  static readonly TREASUREUP4 = 61;
  static readonly TREASUREUP5 = 62;
  static readonly YIN_YANG = 93;
}
