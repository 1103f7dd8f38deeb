import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What some places of the ladder bring at the end of a season. */
export class LadderRwdTpl extends rowsOf({
  /** The last of these places, from 0. */
  rank: int("排名"),
  rwd: text("赛季奖励显示"),
  weekRwd: text("特殊奖励显示"),
}) {}
