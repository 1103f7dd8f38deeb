/** The moments that bring packs. */
export class HitRwdType {
  static readonly LEVEL = 1;
  static readonly PRACTICE = 2;
  static readonly CHLG = 3;
  static readonly CARD = 4;
  static readonly UPSTAR = 5;
  static readonly CHLGBOOK = 6;
  static readonly HERO_EXPD = 7;
  static readonly EQUIP_COM = 8;
  static readonly RUNE = 9;
  static readonly OFFER_TASK = 10;
  static readonly TALENT = 11;
  /**
   * The names ending in _CON repeat earlier ones, but at no fixed distance: CHLG 3 goes with 14,
   * EQUIP_COM 8 with 22. Neither can be computed from the other.
   */
  static readonly LEV_CON = 12;
  static readonly PRACTICE_CON = 13;
  static readonly CHLG_CON = 14;
  static readonly HERO_EXPD_CON = 15;
  static readonly OFFER_TASK_CON = 16;
  static readonly GEM_OPEN = 17;
  static readonly GEM_UP = 18;
  static readonly FATE = 19;
  static readonly DRAGON_SUMMON = 20;
  static readonly SUMMON = 21;
  static readonly EQUIP_COM_CON = 22;
  static readonly FIRST_FATE = 23;
  static readonly FIRST_SUMMON = 24;
  static readonly GEM_INS = 25;
  /**
   * Not the last value in use: the highest above is 25, and 26 to 29 are free here.
   */
  static readonly MAX = 30;
}
