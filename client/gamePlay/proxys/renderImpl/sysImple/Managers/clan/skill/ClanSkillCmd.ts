/** Messages about guild skills. */
export class ClanSkillCmd {
  static readonly MSG_INFO = "6.113";
  static readonly REQ_UP = "6.114";
}
