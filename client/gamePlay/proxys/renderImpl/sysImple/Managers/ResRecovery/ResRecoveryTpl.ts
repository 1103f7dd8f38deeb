import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** Something that is played every day, and can be taken back on the next one. */
export class ResRecoveryTpl extends rowsOf({
  index: int("索引"),
  recoveryType: int("找回类型"),
  /** The table with what was missed. */
  recoveryItemTpl: text("对应表格"),
  name: text("名称"),
  ybConsume: int("元宝消耗"),
  /** What was missed, where that is always the same. */
  recoveryReward: text("找回奖励"),
}) {}
