import { int, text } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** What a won guild war brings, from a day of the server on. */
export class ClanWarWinTpl extends rowsOf({
  index: int("索引"),
  daysOpen: int("开服天数"),
  rwd: text("固定奖励"),
  randomRwd: text("随机奖励"),
}) {}
