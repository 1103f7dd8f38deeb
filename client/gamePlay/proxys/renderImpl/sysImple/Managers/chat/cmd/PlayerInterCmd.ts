/** Messages about other players. */
export class PlayerInterCmd {
  /** Asks for a player's record. */
  static readonly EQUIP_INOF = "2.16";
  static readonly INOF_BACK = "2.17";
}
