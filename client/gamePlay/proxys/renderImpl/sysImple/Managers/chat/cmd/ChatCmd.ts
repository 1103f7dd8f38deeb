/** Messages of the chat and of the announcements. */
export class ChatCmd {
  static readonly MSG_CHAT_INFO = "2.9";
  static readonly MSG_NOTICE = "2.28";
  /** What was said before the player came. */
  static readonly MSG_CS_CACHE = "2.76";
  static readonly INFO_GM_NOTICE = "26.5";
  /** A call: puts a line of the game's own into the chat. */
  static readonly ADD_NOTICE_CHAT = "addNotice2Chat";
  static readonly REQ_ITEM = "2.25";
  static readonly RET_ITEM = "2.26";
  static readonly INFO_NPC_BUBBLE = "cpp_0x0245";
  static readonly INFO_CRET_TALK = "cpp_0x0274";
}
