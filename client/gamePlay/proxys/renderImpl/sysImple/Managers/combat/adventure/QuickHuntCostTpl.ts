import { int, rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** What each quick hunt costs that is bought on a day. */
export class QuickHuntCostTpl extends rowsOf({
  id: int("ID"),
  /** In ingots. */
  reqYB: int("快速战斗次数购买价格"),
}) {}
