import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What a season of the contest of kings brings. */
export class ZhuwangRwdTpl extends rowsOf({
  index: int("索引"),
  /** Up to so many percent of all places. */
  rank: int("排名"),
  rwdDesc: text("奖励描述"),
  /** "item,count;item,count". */
  rwd: text("奖励内容"),
}) {}
