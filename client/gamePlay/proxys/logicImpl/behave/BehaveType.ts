/** What a creature of the map can be about to do. */
export class BehaveType {
  static readonly MOVE = 0;
  static readonly VISIT_NPC = 1;
  static readonly ATTACK = 2;
  static readonly USE_SKILL = 3;
  static readonly AUTO_HUNT = 4;
  static readonly DIG_MINE = 5;
  static readonly PICK_STUFF = 6;
  static readonly BREAK_GROUND_ITEM = 7;
  static readonly PICK_GROUND_ITEM = 8;
  static readonly MOVE_BY_CLICK_MAP = 9;
  static readonly MOVE_BY_AUTO_HUTING = 10;
}
