import { int, text } from "#client/game/resource/format/columns";
import { rowsOf } from "#client/game/resource/pattern/resource/templates/columns";

/** What some places among those bring who have wounded a boss. */
export class ClanBossRwdTpl extends rowsOf({
  id: int("id"),
  /** The chapter of the boss. */
  bossID: int("章节"),
  /** The last place; the first is the one behind the row before. */
  rank: int("名次"),
  rwds: text("奖励内容"),
}) {}
