import { int, rowsOf, text } from "#client/game/resource/pattern/resource/templates/columns";

/** What a seed of a quality brings on land of a grade: to everybody, and to owners of the card. */
export class FarmRwdTpl extends rowsOf({
  ii: int("索引"),
  index: int("土地编号"),
  id: int("种子编号"),
  quality: int("种子品质"),
  rwd: text("奖励物品"),
  preRwd: text("月卡奖励物品"),
  desc: text("收益描述"),
  preDesc: text("月卡收益描述"),
}) {}
