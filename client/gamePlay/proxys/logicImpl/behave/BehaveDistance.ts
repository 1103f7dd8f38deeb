/** How near a creature has to be, in cells on each axis. */
export class BehaveDistance {
  static readonly PICK_STUFF = 1;
  static readonly DIG_MINE = 1;
  static readonly VISIT_NPC = 2;
  static readonly PICK_ITEM = 0;
  static readonly AUTO_HUNT = 8;
  /** Hunting all along the way. */
  static readonly AUTO_HUNT_A = 100000000;
}
