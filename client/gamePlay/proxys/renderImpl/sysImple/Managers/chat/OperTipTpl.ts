import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What players read when the server has answered: a text for each result of each command. */
export class OperTipTpl extends rowsOf({
  /** The command's id, a point and the result code. */
  id: text("消息号"),
  /** Parameters stand where it says [1] to [6]; "0" shows nothing. */
  desc: text("提示文字"),
  mode: int("提示位置"),
}) {}
