import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What the ranks in an activity of several servers get. */
export class CrossActRwdTpl extends rowsOf({
  id: int("序号"),
  actType: int("跨服活动类型"),
  /** The ranking. */
  type: int("榜类型"),
  /** The last rank that gets it. */
  rank: int("排行榜排名"),
  rwds: text("排行奖励"),
}) {}
