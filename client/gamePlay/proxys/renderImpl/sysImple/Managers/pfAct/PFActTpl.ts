import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A perk of the platform: what players get once for something that they do there. */
export class PFActTpl extends rowsOf({
  id: int("序号"),
  /** Its kind, and its stage within that. */
  fun: int("功能"),
  index: int("类型"),
  title: text("奖励名称"),
  /** How many players have to be invited. */
  param: int("累计邀请次数"),
  rwd: text("对应奖励"),
}) {}
