/** Messages of heroes, their equipment and their skins, and the calls that tell of changes. */
export class CardCmd {
  static readonly MSG_BAG_INFO = "3.45";
  static readonly MSG_CARD_UPDATE = "3.46";
  static readonly MSG_DEL_CARD = "3.21";
  static readonly MSG_EXTRA_INFO = "3.123";
  static readonly REQ_BUY_BAG = "3.36";
  static readonly RET_BUY_BAG = "3.37";

  // growth
  static readonly REQ_UPGRADE = "3.32";
  static readonly RET_UPGRADE = "3.32";
  static readonly REQ_UPSTAR = "3.56";
  static readonly REQ_STAR_TASK = "3.55";
  static readonly REQ_SKILL_LEARN = "3.97";
  static readonly REQ_SKILL_RESET = "3.98";
  static readonly REQ_SKILL_UP = "3.99";

  /** Locks, unlocks and shares; `CardOper` names what it can do. */
  static readonly REQ_CARD_OPER = "3.122";
  /** Sacrifice. */
  static readonly REQ_BACK = "3.79";
  static readonly REQ_CARD_REBORN = "3.129";
  static readonly REQ_CARD_RECOVERY = "3.130";
  static readonly REQ_CARD_RESOLVE = "3.187";

  // equipment
  static readonly MSG_EQUIP_CARD = "3.24";
  static readonly MSG_EQUIP_BAG = "3.25";
  static readonly REQ_TAKE_ON = "3.6";
  static readonly RET_TAKE_ON = "3.19";
  static readonly REQ_TAKE_OFF = "3.7";
  static readonly RET_TAKE_OFF = "3.16";
  static readonly REQ_TAKE_ALL = "3.17";
  static readonly RET_TAKE_ALL = "3.18";

  // skins and portrait frames
  static readonly MSG_FASHION = "2.62";
  static readonly REQ_ACT_FASHION = "2.63";
  static readonly RET_ACT_FASHION = "2.64";
  static readonly REQ_TAKE_FASHION = "2.65";
  static readonly RET_TAKE_FASHION = "2.66";
  static readonly REQ_TAKE_OFF_FASHION = "2.67";
  static readonly RET_TAKE_OFF_FASHION = "2.68";
  static readonly UPDATE_PORT_BORDER = "2.69";
  static readonly REQ_UP_FASHION = "2.122";
  static readonly RET_UP_FASHION = "2.123";

  /** A hero has changed, `{ onlyid }`; all of them without a body. */
  static readonly CARD_REFRESH = "cardrefresh";
  /** Line-ups have changed. */
  static readonly FORMAT_REFRESH = "formatrefresh";
  /** Heroes have come or gone; `{ type: "add", card }` for a single new one. */
  static readonly BAG_REFRESH = "bagRefresh";
}
