import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A tab of the hall: the kind of its fights, and by what they can be filtered. */
export class VideoTpl extends rowsOf({
  index: int("索引"),
  desc: text("页签"),
  /** "0|1_10|50": all, a range, and everything from a number on. */
  con: text("筛选条件"),
  type: int("战斗类型"),
}) {}
