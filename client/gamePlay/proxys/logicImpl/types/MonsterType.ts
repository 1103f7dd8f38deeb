/** Kinds of monsters: the monster row's `type`. */
export class MonsterType {
  static readonly BOSS = 0;
  static readonly NORMAL = 1;
  /**
   * Has the same number as NORMAL, so a row's `type` of 1 can't tell the two apart.
   */
  static readonly SP_GUARD_ANGEL = 1;
  static readonly GUARD = 2;
  static readonly ELITE = 3;
  static readonly PET = 4;
  static readonly NORMAL_ACTIVE = 5;
  static readonly ASSISTANT = 6;
  static readonly ASS_MONSTER = 7;
  /** Something to gather; nobody attacks it. */
  static readonly STUFF = 9;
  static readonly EAT_RICE = 10;
  static readonly ASIDE_1 = 11;
  static readonly TREASURE = 12;
  static readonly ASIDE_2 = 13;
  static readonly ASIDE_3 = 14;
  static readonly ASIDE_4 = 15;
  /**
   * When `MapCrets` adds a figure of this kind or of MIR_ROLE_FRIEND, it replaces the creature's
   * name with its master's.
   */
  static readonly MIR_ROLE_FOE = 20;
  static readonly MIR_ROLE_FRIEND = 21;
  static readonly BOXES = 24;
  static readonly BOXES_HP = 27;
  static readonly GROUND_SKILL = 101;
}
