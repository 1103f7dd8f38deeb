import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What the player can choose from a box. */
export class SelectBoxTpl extends rowsOf({
  /** The box's item. */
  id: int("宝箱ID"),
  items: text("道具奖励"),
}) {}
