import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What can be won somewhere, as players are shown it beforehand. */
export class PrizeTpl extends rowsOf({
  id: int("通关奖励索引"),
  /** "701001_100|702001_5" */
  prevPrize: text("奖励预览"),
}) {}
