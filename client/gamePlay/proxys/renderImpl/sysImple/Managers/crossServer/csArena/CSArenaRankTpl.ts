import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What the places up to this one bring at the end of a season. */
export class CSArenaRankTpl extends rowsOf({
  id: int("排名索引"),
  range: text("对手区间"),
  srwds: text("赛季奖励"),
  drwds: text("每日奖励"),
}) {}
