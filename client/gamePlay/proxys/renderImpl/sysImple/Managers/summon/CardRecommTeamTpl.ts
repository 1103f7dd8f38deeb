import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A line-up that is recommended to players. */
export class CardRecommTeamTpl extends rowsOf({
  index: int("主键"),
  name: text("阵容名称"),
  desc: text("阵容说明"),
  /** Where the team is recommended: 0 for all, else with an event. */
  type: int("类型"),
  /** Heroes with their levels, and a 1 for whom it can't do without: "10404_100_1|20305_100". */
  card: text("包含英雄"),
}) {}
