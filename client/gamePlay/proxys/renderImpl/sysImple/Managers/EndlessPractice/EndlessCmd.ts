/** Messages of the endless trial. */
export class EndlessCmd {
  static readonly REQ_SETFORMAT = "7.4";
  static readonly MSG_FORMAT = "7.5";
  static readonly RESULT = "13.3";
  static readonly MSG_FIGHTTEAM = "13.4";
  static readonly RET_BUFF_LIST = "13.5";
  /**
   * BuffPanel sends this with the status as `buffid`, whether picked by the player or by chance;
   * with an empty offer nothing is sent.
   */
  static readonly CHOOSE_BUFF = "13.6";
  static readonly RET_BUFF = "13.7";
  static readonly REQ_CHALLENGE = "13.8";
  static readonly REQ_FIRST_RWD = "13.9";
  static readonly REQ_ENTER = "13.10";
  static readonly MSG_FIGHT_CONTINUE = "13.49";
}
