import { readPairs } from "#client/game/resource/format/lists";
import { column, int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** The reward for whoever stands among the first so many percent. */
export class TeamArenaRankTpl extends rowsOf({
  id: int("编号"),
  rank: int("排名"),
  rankDec: text("排名显示"),
  rwd: column("奖励", list => readPairs(list, ";", ",")),
}) {}
