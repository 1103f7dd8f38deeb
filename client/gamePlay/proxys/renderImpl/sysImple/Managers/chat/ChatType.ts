/** The channels of the chat. */
export class ChatType {
  /**
   * ChatWriter starts out on this number, until show() gives it another.
   */
  static readonly SHOW_ALL = 0;
  /**
   * ChatWriter refuses to send here without a chosen conversation.
   */
  static readonly PRIVATE = 1;
  static readonly NEARBY = 2;
  static readonly SYSTEM_SINGLE = 3;
  static readonly TEAM = 4;
  static readonly GUILD = 5;
  static readonly SYSTEM_ALL = 6;
  static readonly WORLD = 7;
  static readonly HORN = 8;
  static readonly NOTICE = 9;
  static readonly LIGHT = 10;
  static readonly SYSTEM_FLY = 11;
  static readonly OPER_FLY = 12;
  /**
   * The player can't write here: ChatWriter hides the input and shows the ban picture.
   */
  static readonly SYS_BOX = 13;
  static readonly REDCOLOR_MIDDLE = 14;
  static readonly GM_CMD = 15;
  static readonly BARRAGE = 16;
  static readonly CLAN_MAIL = 17;
  static readonly CITY = 18;
  /** All servers. */
  static readonly CS = 19;
  static readonly BULLET = 20;
  static readonly CHAPION_BULLET = 21;
  static readonly MAX = 99;
  static readonly NOTICE_HAND_WRITE = 200;
  /**
   * Takes announcements whose row has type 4, and the reports of duels.
   */
  static readonly SYS_BOX_2 = 991;
}
