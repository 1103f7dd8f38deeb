/** Messages of what the platform offers: perks, live streams, rewards for recharging there. */
export class PFActCmd {
  /** Claims a perk. */
  static readonly REQ_OPER = "28.95";
  static readonly RET_OPER = "28.95";
  static readonly UPDATE_RWD = "28.96";
  /** A direct call: the perks' state is known anew. */
  static readonly RWD_UPDATED = "perksUpdated";
  static readonly UPDATE_ZSHL = "28.102";
  static readonly REQ_GET_ZSHL_RWD = "28.103";
  static readonly RET_GET_ZSHL_RWD = "28.103";
  static readonly REQ_CHANGE_LIVE_STATE = "2.126";
}
