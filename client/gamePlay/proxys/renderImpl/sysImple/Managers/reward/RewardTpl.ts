import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A row of a pass: what players get for so many points. */
export class RewardTpl extends rowsOf({
  index: int("排序"),
  /** The stage to which it belongs. */
  grade: int("轮数"),
  type: int("战令类型"),
  /** Its bit among the claimed ones. */
  order: int("奖励排序"),
  /** The points that reach it. */
  con: int("领取条件值"),
  /** What opens the paid track, in the recharge table. */
  rechargeid: int("充值类型id"),
  /** What the points are called. */
  name: text("积分名称"),
  bg: text("背景资源图"),
  free: text("免费奖励"),
  rmb: text("付费奖励"),
  /** What the purchase brings at once, and all that it will bring. */
  actRwd: text("战令激活奖励"),
  showRwd: text("前端展示奖励"),
  isFashion: int("是否皮肤"),
}) {}
