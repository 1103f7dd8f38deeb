import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What players get for being online. */
export class OnlineTpl extends rowsOf({
  id: int("ID"),
  /** After so many seconds. */
  time: int("领取时间"),
  /** One item: "701001_500". */
  rwd: text("奖励"),
}) {}
