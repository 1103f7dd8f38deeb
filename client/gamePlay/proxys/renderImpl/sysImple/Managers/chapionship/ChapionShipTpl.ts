import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What some places of the championship bring. */
export class ChapionShipTpl extends rowsOf({
  id: int("id"),
  /** Its place in the list of rewards. */
  rank: int("顺序"),
  rwd: text("奖励内容"),
  showRwd: text("显示奖励"),
  desc: text("奖励描述"),
  /** The last place that gets it. */
  index: int("排名"),
}) {}
