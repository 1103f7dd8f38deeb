import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** A level of Chiyou. */
export class BossTpl extends rowsOf({
  index: int("主键"),
  lev: int("蚩尤等级"),
  /** The skills that he has, with their levels. */
  skill: text("展示技能"),
  /** What each fight brings, and a victory besides. */
  rwd: text("挑战奖励"),
  killRwd: text("击杀奖励"),
  chaseRwd: text("追击奖励预览"),
  cp: int("蚩尤战力"),
}) {}
