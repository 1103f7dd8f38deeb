/** Where an item is: the `btPosition` of item messages. */
export class BagType {
  /** Worn by a role. */
  static readonly EQUIP = 1;
  /** The warehouse. */
  static readonly VAULT = 2;
  /** The bag. */
  static readonly BACKPACK = 3;
  static readonly COOKER_SOR = 4;
  static readonly COOKER_WAR = 5;
  static readonly COOKER_ROLE = 6;
  static readonly COOKER_TANK = 7;
  static readonly COOKER_PRIEST = 8;
  static readonly COOKER_SIN = 9;
  static readonly WING_EQUIP = 10;
  static readonly WAR_BEAM_EQUIP = 11;
  static readonly TREASURE = 99;
}
