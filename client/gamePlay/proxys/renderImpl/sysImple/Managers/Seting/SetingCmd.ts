/** Messages of the player's settings and of the role's name. */
export class SetingCmd {
  static readonly REQ_CHANGE_CFG = "2.27";
  static readonly MSG_CFG = "2.27";
  static readonly REQ_RENAME = "2.55";
  static readonly RET_RENAME = "2.56";
}
