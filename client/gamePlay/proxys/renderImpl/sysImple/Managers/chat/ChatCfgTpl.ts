import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What each channel asks of those who speak there. */
export class ChatCfgTpl extends rowsOf({
  id: int("聊天id"),
  type: int("聊天类型"),
  reqLev: int("聊天需要等级"),
  reqGold: int("聊天需要金币"),
  reqZq: int("聊天需要真气"),
  /** Seconds from one line to the next. */
  reqTime: int("聊天间隔时间"),
  /** Characters of a line. */
  limit: int("字符限制"),
  chatID: int("ID"),
  reqProop: int("聊天需要道具"),
  typeName: text("类型名称"),
  reqVip: int("vip限制"),
}) {}
