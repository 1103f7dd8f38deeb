import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A plot, and what tells why it isn't open yet. */
export class FarmOpenTpl extends rowsOf({
  index: int("区块编号"),
  /** The land that it has at first. */
  id: int("初始土地编号"),
  tip: text("解锁提示"),
}) {}
