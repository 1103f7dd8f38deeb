import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What the altar takes to convert a hero of a camp and a star. */
export class FellowTransTpl extends rowsOf({
  id: int("索引"),
  camp: int("阵营"),
  star: int("星级"),
  /** An item and how many. */
  cost: text("消耗道具"),
}) {}
