/** What is counted for a player during an activity, as "13.50" numbers it. */
export class MainIdType {
  static readonly CLIMBING_PLAN = 1;
  static readonly DIANJIANGTAI = 2;
  static readonly OA_MIDAS = 3;
  static readonly OA_HERO_STAR_LEV = 4;
  static readonly CIVILIAN_GIFT = 5;
  static readonly OA_ADVENTURE = 6;
  static readonly QUICK = 7;
  static readonly TAKEAWAY = 8;
  static readonly EXPEDITION = 9;
  static readonly HORN_LIMITED = 10;
  static readonly XIANSHI_ROLLBACK = 11;
  /**
   * The numbers jump here from 11 to 18, and further down from 24 to 41, so a new name needs its
   * own number and can't take it from its place in the list.
   */
  static readonly FEST_SUMMON = 18;
  static readonly TAKEAWAY_REFRESH = 21;
  static readonly RACE = 22;
  static readonly DAILY_INS = 23;
  static readonly DIVINE = 24;
  static readonly FANTASY_BOSS = 41;
}
