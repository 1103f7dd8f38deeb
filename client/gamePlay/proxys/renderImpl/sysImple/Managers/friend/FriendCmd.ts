/** Messages of friends and of friendly duels. */
export class FriendCmd {
  static readonly REQ_RELATION_LIST = "10.1";
  static readonly UPDATE_RELATION_LIST = "10.2";
  static readonly REQ_ADD_RELATION = "10.3";
  static readonly REQ_GIVE_GIFT = "10.4";
  static readonly REQ_GET_GIFT = "10.5";
  /** Today's gifts. */
  static readonly INFO_GIFT_LOG = "10.7";
  /** Somebody is new in a list, or has changed. */
  static readonly INFO_ADD_RELATION = "10.8";
  static readonly INFO_DEL_RELATION = "10.9";
  static readonly REQ_SEARCH_AND_ADD = "10.12";
  static readonly REQ_DEL_RELATION = "10.23";
  /** Something has happened between the player and somebody else. */
  static readonly INFO_FRIEND_OL = "10.27";
  static readonly REQ_REFRESH_REC = "10.28";
  static readonly UPDATE_REC_LIST = "10.29";
  static readonly REQ_ADD_FROM_REC = "10.30";
  /** Answers all applicants. */
  static readonly REQ_ALLDISPOSE = "10.32";
  static readonly REQ_FIGHT = "29.21";
  static readonly RET_FIGHT = "29.22";
  static readonly MSG_FIGHT = "29.23";
}
