import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What the server can announce to all. */
export class NoticeTpl extends rowsOf({
  id: int("编号"),
  /** 1 chat and banner, 2 banner, 3 chat, 4 chat without a banner, among the game's lines. */
  type: int("公告位置"),
  /** Names and numbers stand where it says [kind|place], links are written {text|action}. */
  content: text("公告文字"),
  deleted: int("deleted"),
}) {}
