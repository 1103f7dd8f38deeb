import { int, ints, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What a rank of a battlefield group brings. */
export class WargodBattleTpl extends rowsOf({
  id: int("主键"),
  /** The battlefield group. */
  bType: int("战场类型"),
  /** The list: 0 heaven, 1 earth. */
  gType: int("分组类型"),
  /** 6 is the champion. */
  rank: int("排名"),
  desc: text("奖励描述"),
  rwd: text("奖励内容"),
}) {}

/** A stage of the season. */
export class WargodBattleStageTpl extends rowsOf({
  id: int("主键"),
  stage: int("比赛阶段"),
  name: text("阶段名称"),
  time: text("比赛时间"),
  desc: text("阶段说明"),
  round: int("轮数"),
}) {}

/** A battlefield group with the lowest and the highest level of its players. */
export class WargodBattleGroupTpl extends rowsOf({
  id: int("主键"),
  levs: ints("等级区间", "_"),
  name: text("分组名称"),
  type: int("分组类型"),
}) {}
