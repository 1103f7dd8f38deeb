import { int, pairs, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The chests of a season, and how many fights they take. */
export class ArenaRwdTpl extends rowsOf({
  id: int("ID"),
  rwd: pairs("奖励"),
  resID: text("宝箱图标"),
  cnt: int("次数"),
}) {}
