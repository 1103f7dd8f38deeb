/** Numbers and texts that the logic side agrees on with the server. */
export class Constant {
  /** The zero 64-bit id as a byte list, the form in which the map's movement messages carry ids. */
  static readonly I64_ZERO = "_0_0_0_0_0_0_0_0";
  /** The time left of a status that lasts for ever. */
  static readonly IFINIT_STATE_TIME = 4294967294;
  // from these values on a player-killer's name is white, yellow, red
  static readonly MIN_WHITE_NAME_PK_VALUE = 60;
  static readonly MIN_YELLOW_NAME_PK_VALUE = 600;
  static readonly MIN_RED_NAME_PK_VALUE = 1200;
  static readonly MAX_INT = 2147483647;
}
